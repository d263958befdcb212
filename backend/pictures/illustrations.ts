import { svg } from './svg';

const BLUE = '#2457dc';
const PALE = '#b9cdfb';
const GREEN = '#1f9e72';
const AMBER = '#f0ab2e';
const LINE = '#dbe1ea';
const GREY = '#cfd6e1';

const WIDTH = 500;
const HEIGHT = 330;

/** Pictures of the empty and introducing pages: small scenes of the app itself, which need no words. */
export function drawIllustration(name: string): string {
  const scene = SCENES.find(([pattern]) => pattern.test(name))?.[1] ?? chartCard;
  const ground = '<rect width="500" height="330" rx="20" fill="#e6edff"/>';
  return svg(ground + scene(), WIDTH, HEIGHT);
}

const SCENES: [RegExp, () => string][] = [
  [/add-integration|onboarding_1/, connections],
  [/onboarding_2/, checkedRows],
  [/onboarding_3/, report],
  [/maintenance/, maintenance],
  [/fly/, emptyBox],
];

const card = (x: number, y: number, width: number, height: number): string =>
  `<rect x="${x}" y="${y + 5}" width="${width}" height="${height}" rx="14" fill="${BLUE}" fill-opacity=".1"/>` +
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="14" fill="#fff"/>`;

const bar = (x: number, y: number, width: number, colour = LINE, height = 10): string =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${Math.min(width, height) / 2}" fill="${colour}"/>`;

const dot = (x: number, y: number, radius: number, colour: string): string =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`;

const line = (path: string, colour: string, width = 5): string =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

function chartCard(): string {
  return (
    card(110, 55, 280, 220) +
    bar(135, 82, 80) +
    bar(135, 102, 130, '#19212f', 16) +
    '<path d="M135 235l42-26 40 12 44-46 42 14 60-54v100H135z" fill="#e6edff"/>' +
    line('M135 235l42-26 40 12 44-46 42 14 60-54', BLUE)
  );
}

/** Exchanges and wallets that lead into one portfolio. */
function connections(): string {
  const sources: [number, string][] = [
    [75, '#f7931a'],
    [165, '#627eea'],
    [255, '#13b288'],
  ];
  return (
    sources.map(([y]) => line(`M110 ${y}C175 ${y} 165 165 235 165`, PALE, 4)).join('') +
    sources.map(([y, colour]) => dot(85, y, 32, '#fff') + dot(85, y, 22, colour)).join('') +
    card(235, 65, 210, 200) +
    bar(258, 90, 60) +
    bar(258, 108, 104, '#19212f', 14) +
    '<path d="M258 230l30-22 30 10 34-38 28 12 42-40v78H258z" fill="#e6edff"/>' +
    line('M258 230l30-22 30 10 34-38 28 12 42-40', BLUE, 4)
  );
}

function checkedRows(): string {
  const rows = [GREEN, AMBER, GREEN].map((colour, index) => {
    const y = 52 + index * 80;
    const mark = colour === GREEN ? `M382 ${y + 33}l7 7 13-14` : `M392 ${y + 23}v11M392 ${y + 43}v.1`;
    return (
      card(80, y, 340, 66) +
      dot(115, y + 33, 17, [PALE, '#f7c98f', '#a9e0cb'][index] ?? PALE) +
      bar(146, y + 19, 110, GREY) +
      bar(146, y + 38, 70) +
      dot(392, y + 33, 17, colour) +
      line(mark, '#fff', 4)
    );
  });
  return rows.join('');
}

function report(): string {
  return (
    card(155, 30, 190, 262) +
    bar(180, 58, 90, '#19212f', 14) +
    [92, 112, 132].map(y => bar(180, y, 140)).join('') +
    [0, 1, 2, 3]
      .map(index => bar(186 + index * 34, 232 - index * 16, 20, index === 3 ? BLUE : PALE, 32 + index * 16))
      .join('') +
    dot(345, 262, 34, GREEN) +
    line('M330 263l11 11 20-22', '#fff', 6)
  );
}

function maintenance(): string {
  const teeth = [0, 45, 90, 135].map(
    angle =>
      `<rect x="-13" y="-74" width="26" height="148" rx="7" transform="rotate(${angle})" fill="${BLUE}"/>`,
  );
  return (
    card(90, 55, 320, 220) +
    `<g transform="translate(250 165)">${teeth.join('')}<circle r="56" fill="${BLUE}"/><circle r="25" fill="#fff"/></g>` +
    dot(116, 79, 5, GREY) +
    dot(134, 79, 5, GREY) +
    dot(152, 79, 5, GREY)
  );
}

function emptyBox(): string {
  return (
    '<path d="M140 150l110-45 110 45-110 47z" fill="#fff"/>' +
    `<path d="M140 150l110 47v98l-110-48z" fill="${PALE}"/>` +
    '<path d="M360 150l-110 47v98l110-48z" fill="#8fb0f8"/>' +
    line('M250 92c-34-26 8-58 24-34s-30 20-16-12', BLUE, 4) +
    dot(262, 40, 6, AMBER)
  );
}
