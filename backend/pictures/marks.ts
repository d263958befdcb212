import { circle, letters, pick, svg } from './svg';

/** Colours by which people know a coin, an exchange or a chain; dark ones are lightened for the dark theme. */
const COLOURS: Record<string, string> = {
  btc: '#f7931a',
  bitcoin: '#f7931a',
  eth: '#627eea',
  ethereum: '#627eea',
  sol: '#13b288',
  solana: '#13b288',
  pol: '#8247e5',
  polygon: '#8247e5',
  ada: '#1c4fd0',
  dot: '#e6007a',
  link: '#2f5fe0',
  atom: '#5b6bb5',
  cosmos: '#5b6bb5',
  usdc: '#2775ca',
  xau: '#c8981e',
  free: '#8a94a6',
  eur: '#2f55b8',
  usd: '#3c8c5a',
  gbp: '#7a4fb5',
  chf: '#d5382f',
  kraken: '#5841d8',
  coinbase: '#1652f0',
  binance: '#e0a800',
  bitpanda: '#0f9f64',
  bitvavo: '#2a6df4',
  metamask: '#e8771c',
  northgate: '#0f766e',
  harborcoin: '#0e7490',
  tidewater: '#1583a8',
  coin_abacus: '#b4543a',
  taxfolio: '#6a5acd',
  tax_authority: '#4a5568',
  excel: '#1f7a4d',
};

const OTHER_COLOURS = ['#4c6fd8', '#0f8a7e', '#b4543a', '#7c5cc4', '#2f86a6', '#a8467f', '#5f7a33'] as const;

const SIGNS: Record<string, string> = { eur: '€', usd: '$', gbp: '£', jpy: '¥' };

/** A coin, an exchange, a chain or a tool: its colour and its first letter or sign. */
export function drawMark(name: string): string {
  const colour = COLOURS[name] ?? pick(name, OTHER_COLOURS);
  return svg(circle(colour) + letters(SIGNS[name] ?? name.replace(/[^a-z0-9]/gi, '').slice(0, 1)));
}

const stroke = (path: string, colour: string): string =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>`;

const SLATE = '#64748b';
const PENCIL = circle(SLATE) + stroke('M39 17l8 8-20 20-10 2 2-10zM34 22l8 8', '#fff');

/** Pictures that stand for a kind of thing rather than for one. */
export const SYMBOLS: Record<string, string> = {
  generic: circle(SLATE) + stroke('M32 17l13 15-13 15-13-15z', '#fff'),
  cash: circle('#3c8c5a') + stroke('M15 22h34v20H15zM32 36a4 4 0 1 0 0-8 4 4 0 0 0 0 8z', '#fff'),
  nft: circle('#7c5cc4') + stroke('M32 14l16 9v18l-16 9-16-9V23zM16 23l16 9 16-9M32 32v18', '#fff'),
  unsynced: PENCIL,
  manual: PENCIL,
  manualGroup:
    circle('#4c6fd8') +
    stroke('M15 22a3 3 0 0 1 3-3h9l4 5h15a3 3 0 0 1 3 3v16a3 3 0 0 1-3 3H18a3 3 0 0 1-3-3z', '#fff'),
  success: circle('#067f62') + stroke('M19 33l9 9 17-19', '#fff'),
  error: circle('#c62c1a') + stroke('M22 22l20 20M42 22L22 42', '#fff'),
};
