// Writes src/core/countries/country-names.ts: the names of all countries and the file names of their flags.
// Needed again only to take over new names, so its source is no dependency of the project:
//   npm install --no-save cldr-localenames-full@42 && node scripts/countries.mjs
// Mind the version: from 43 on "Turkey" is spelled differently.
import { writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const require = createRequire(import.meta.url);
const territories = language =>
  require(`cldr-localenames-full/main/${language}/territories.json`).main[language].localeDisplayNames
    .territories;

// Territories of the repository that have a code of two letters but are no official country.
const OTHERS = ['AC', 'CP', 'DG', 'EA', 'EU', 'EZ', 'IC', 'QO', 'TA', 'UN', 'XA', 'XB', 'XK', 'ZZ'];

// The picture host names these flags in its own way.
const FLAGS = {
  CV: 'cabo_verde',
  CI: 'ivory_coast',
  HK: 'hongkong',
  MO: 'macao',
  MA: 'marocco',
  SG: 'singapur',
  GS: 'south_georgia_and_the_south_sandwich_islands',
  VC: 'saint_vincent_and_the_grenadines',
  TJ: 'tadjikistan',
  UM: 'american_overseas_islands',
  VI: 'usa_virgin-islands',
  US: 'united_states_of_america',
  VA: 'vatican',
};

const plain = name => name.normalize('NFD').replace(/\p{M}/gu, '');

/** Sorted without regard to accents, so that "Ägypten" stands among the countries with "A". */
const names = language =>
  Object.entries(territories(language))
    .filter(([code]) => /^[A-Z]{2}$/.test(code) && !OTHERS.includes(code))
    .sort(([, a], [, b]) => (plain(a) < plain(b) ? -1 : 1));

const flag = (code, name) =>
  FLAGS[code] ??
  plain(name)
    .toLowerCase()
    .replace(/ \(.*\)/, '')
    .replace(/^st\./, 'saint')
    .replaceAll(' & ', ' and ')
    .replaceAll(' - ', ' ')
    .replace(/[^a-z0-9 -]/g, '')
    .replace(/ +/g, '_');

const german = names('de');
const germanName = Object.fromEntries(german);
const row = ([code, name]) =>
  `  [${[code, name, germanName[code], flag(code, name)].map(text => `'${text}'`).join(', ')}],`;

writeFileSync(
  new URL('../src/core/countries/country-names.ts', import.meta.url),
  `// Written by scripts/countries.mjs: change it there.

/** Code, English name, German name and file name of the flag, in the order of the English names. */
// prettier-ignore
export const COUNTRIES: readonly (readonly [key: string, en: string, de: string, flag: string])[] = [
${names('en').map(row).join('\n')}
];

/** The codes in the order of the German names. */
export const GERMAN_ORDER =
  '${german.map(([code]) => code).join(' ')}';
`,
);
