/*
 * Draws a token's picture as SVG text from nothing but its name. The start of the name decides
 * between moth and bird, and the number at its end varies the bird's palette, glow and direction.
 * Shapes are strings of flat polygons laid over the background, where later ones cover earlier
 * ones, so their order matters.
 */
import { pick, svg } from './svg';

interface Palette {
  sky: string;
  glow: string;
  light: string;
  middle: string;
  dark: string;
}

/**
 * The tuple type demands at least one palette, so the list can't be emptied unnoticed.
 */
const BIRD_PALETTES: [Palette, ...Palette[]] = [
  { sky: '#ffd9c7', glow: '#fff1e6', light: '#ff8a5c', middle: '#f0643a', dark: '#c8431f' },
  { sky: '#cfe3ff', glow: '#eef5ff', light: '#6ea2ff', middle: '#3f78ea', dark: '#2351b5' },
  { sky: '#d6f2e4', glow: '#effaf4', light: '#4fc99a', middle: '#1f9e72', dark: '#0f7050' },
  { sky: '#eadcff', glow: '#f7f1ff', light: '#a884f0', middle: '#7f55d6', dark: '#5a35a6' },
  { sky: '#ffe9b8', glow: '#fff8e3', light: '#f5b93b', middle: '#dc9512', dark: '#a96c05' },
  { sky: '#ffd6e3', glow: '#fff0f5', light: '#f57aa2', middle: '#dc4a7c', dark: '#a82a58' },
];

const NIGHT: Palette = {
  sky: '#232a4d',
  glow: '#3a4478',
  light: '#d7c9a8',
  middle: '#b39d72',
  dark: '#7d6a49',
};

/** Picture of a token: a folded paper bird, or a moth for the names that start with one. */
export function drawArtwork(name: string): string {
  const isMoth = name.startsWith('moth');
  const number = Number(/\d+$/.exec(name)?.[0] ?? 0);
  // Numbers from 1 up cycle through the palettes: 7 gives (7 - 1) % 6 = 0, the first again. A name
  // without a number counts as 0, whose index of -1 finds nothing, so `pick` chooses by name.
  const palette = isMoth
    ? NIGHT
    : (BIRD_PALETTES[(number - 1) % BIRD_PALETTES.length] ?? pick(name, BIRD_PALETTES));
  // The glow of a bird moves sideways with its number, between 120 and 279: number 3 gives 120 +
  // 111 = 231.
  const background =
    `<path fill="${palette.sky}" d="M0 0h400v400H0z"/>` +
    `<circle cx="${isMoth ? 290 : 120 + ((number * 37) % 160)}" cy="${isMoth ? 100 : 130}" r="86" fill="${palette.glow}"/>`;
  return svg(background + (isMoth ? moth(palette) : bird(palette, number % 2 === 0)), 400, 400);
}

function facet(points: string, colour: string): string {
  // The thin outline in the same colour closes the hairlines between facets.
  return `<polygon points="${points}" fill="${colour}" stroke="${colour}" stroke-width=".8" stroke-linejoin="round"/>`;
}

function bird({ light, middle, dark }: Palette, isMirrored: boolean): string {
  const facets = [
    facet('196,236 262,66 286,214', dark),
    facet('196,236 150,84 262,250', middle),
    facet('150,84 196,236 122,226', light),
    facet('122,226 262,250 206,312', middle),
    facet('262,250 286,214 206,312', dark),
    facet('262,250 286,214 366,188', light),
    facet('122,226 150,262 64,168', dark),
    facet('64,168 82,190 34,186', light),
  ].join('');
  // Scaling by -1 flips the bird to negative x, and the shift by 400 brings it back into view: a
  // point at 366 lands at 34.
  return isMirrored ? `<g transform="translate(400 0) scale(-1 1)">${facets}</g>` : facets;
}

function moth({ light, middle, dark }: Palette): string {
  // Only the left wings are listed; the same string is mirrored around x = 200 for the right ones.
  // The body is drawn after both and covers the seam between them.
  const wing = [
    facet('200,190 60,110 90,226', light),
    facet('200,190 90,226 196,240', middle),
    facet('198,236 108,246 136,316', middle),
    facet('198,236 136,316 196,290', dark),
  ].join('');
  return (
    `${wing}<g transform="translate(400 0) scale(-1 1)">${wing}</g>` +
    `<path stroke="${dark}" stroke-width="13" stroke-linecap="round" d="M200 180v112"/>` +
    `<path fill="none" stroke="${dark}" stroke-width="4" stroke-linecap="round" d="M197 172q-8-34-34-44M203 172q8-34 34-44"/>`
  );
}
