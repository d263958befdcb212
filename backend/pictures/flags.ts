import { letters, pick, svg } from './svg';

const COLOURS: Record<string, string> = {
  r: '#d5262f',
  w: '#ffffff',
  b: '#1f4fa8',
  l: '#5aa9e6',
  g: '#12824c',
  y: '#f7c62f',
  k: '#1d2129',
  o: '#f28a2e',
};

/** Stripes from the top ("-") or from the left ("|"), one letter for each equal part; "+" is a Nordic cross. */
const STRIPES: Record<string, string> = {
  argentina: '-lwl',
  armenia: '-rbo',
  austria: '-rwr',
  belgium: '|kyr',
  bolivia: '-ryg',
  bulgaria: '-wgr',
  colombia: '-yybr',
  denmark: '+rw',
  estonia: '-bkw',
  finland: '+wb',
  france: '|bwr',
  gabon: '-gyb',
  germany: '-kry',
  guinea: '|ryg',
  hungary: '-rwg',
  iceland: '+bwr',
  india: '-owg',
  indonesia: '-rw',
  ireland: '|gwo',
  italy: '|gwr',
  ivory_coast: '|owg',
  latvia: '-rrwrr',
  lithuania: '-ygr',
  luxembourg: '-rwl',
  mali: '|gyr',
  monaco: '-rw',
  netherlands: '-rwb',
  nigeria: '|gwg',
  norway: '+rwb',
  peru: '|rwr',
  poland: '-wr',
  romania: '|byr',
  russia: '-wbr',
  sierra_leone: '-gwb',
  spain: '-ryyr',
  sweden: '+by',
  thailand: '-rwbbwr',
  ukraine: '-ly',
  yemen: '-rwk',
};

const UNITED_KINGDOM =
  '<path fill="#1f4fa8" d="M0 0h64v64H0z"/><path stroke="#fff" stroke-width="13" d="M0 0l64 64M64 0L0 64"/>' +
  '<path stroke="#d5262f" stroke-width="5" d="M0 0l64 64M64 0L0 64"/>' +
  '<path stroke="#fff" stroke-width="20" d="M32 0v64M0 32h64"/><path stroke="#d5262f" stroke-width="12" d="M32 0v64M0 32h64"/>';

const OTHERS: Record<string, string> = {
  switzerland:
    '<path fill="#d5262f" d="M0 0h64v64H0z"/><path fill="#fff" d="M27 15h10v12h12v10H37v12H27V37H15V27h12z"/>',
  united_kingdom: UNITED_KINGDOM,
  united_states_of_america:
    stripes('-rwrwrwrwr') +
    '<path fill="#1f4fa8" d="M0 0h34v35.5H0z"/><path stroke="#fff" stroke-width="3.4" stroke-linecap="round" stroke-dasharray="0 8.4" d="M13 12h20M17 20h16M13 28h20"/>',
  japan: '<path fill="#fff" d="M0 0h64v64H0z"/><circle cx="32" cy="32" r="15" fill="#d5262f"/>',
  international:
    '<path fill="#4c6fd8" d="M0 0h64v64H0z"/><g fill="none" stroke="#fff" stroke-width="3.5"><circle cx="32" cy="32" r="18"/><ellipse cx="32" cy="32" rx="8" ry="18"/><path d="M14 32h36"/></g>',
};

function stripes(pattern: string): string {
  const [direction, ...names] = pattern;
  const colours = names.map(name => COLOURS[name]);
  if (direction === '+') {
    const [ground, cross, inner] = colours;
    return (
      `<path fill="${ground}" d="M0 0h64v64H0z"/><path stroke="${cross}" stroke-width="${inner ? 17 : 12}" d="M24 0v64M0 32h64"/>` +
      (inner ? `<path stroke="${inner}" stroke-width="8" d="M24 0v64M0 32h64"/>` : '')
    );
  }
  const part = 64 / colours.length;
  return colours
    .map((colour, index) => {
      const start = (index * part).toFixed(2);
      // A little overlap, else the background shines through between two stripes.
      const length = (part + 0.5).toFixed(2);
      return direction === '|'
        ? `<rect x="${start}" width="${length}" height="64" fill="${colour}"/>`
        : `<rect y="${start}" width="64" height="${length}" fill="${colour}"/>`;
    })
    .join('');
}

/** A round flag. Countries without one here get calm stripes and the first letters of their name. */
export function drawFlag(country: string): string {
  const pattern = STRIPES[country];
  const initials = country.split(/[_-]/).map(word => word.charAt(0));
  const code = (initials.length > 1 ? initials.join('') : country).slice(0, 2);
  const flag =
    OTHERS[country] ??
    (pattern
      ? stripes(pattern)
      : stripes(pick(country, ['-bgb', '-gbg', '|bgb', '|grg'])) + letters(code, '#fff', 22));
  return svg(
    `<clipPath id="round"><circle cx="32" cy="32" r="32"/></clipPath><g clip-path="url(#round)">${flag}</g>` +
      '<circle cx="32" cy="32" r="31.5" fill="none" stroke="#19212f" stroke-opacity=".14"/>',
  );
}
