// What the oldest browsers that we name in `.browserslistrc` can't read in a finished build: the page would stay blank
// there, or its fields would have no height.
import { readFileSync, readdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

// The build tool brings both along.
const require = createRequire(createRequire(import.meta.url).resolve('@angular/build'));
const { transform } = require('esbuild');
const browserslist = require('browserslist');

const NAMES = { ios_saf: 'ios', safari: 'safari', chrome: 'chrome', firefox: 'firefox' };
/** Behind this sign a pattern looks back. One that is made from a text stays as it is. */
const LOOK_BEHIND = /.{0,40}\(\?<[=!].{0,20}/;
/** A class with a size in lines: `--line` of `src/styles.css` stands for the unit. */
const LINES = /[^{}]*\\[^{}]*\dlh\b[^{}]*/;

/** Gives a line for each file: its name and the place. */
export async function findUnreadable(folder) {
  const target = browserslist()
    .map(browser => browser.split(' '))
    .filter(([name]) => name in NAMES)
    .map(([name, version]) => NAMES[name] + version.split('-')[0]);
  const names = readdirSync(folder).filter(name => /\.(js|css)$/.test(name));
  const findings = await Promise.all(
    names.map(async name => {
      const text = readFileSync(join(folder, name), 'utf8');
      const place = name.endsWith('.js') ? await findInScript(text, target) : LINES.exec(text)?.[0];
      return place && `${name}: ${place.trim().slice(0, 200)}`;
    }),
  );
  return findings.filter(Boolean);
}

/** Whatever has to be written otherwise for them is something that they can't read. */
async function findInScript(text, target) {
  const [own, forOld] = await Promise.all(
    ['esnext', target].map(async target => (await transform(text, { target })).code.split('\n')),
  );
  return own.find((line, index) => line !== forOld[index]) ?? LOOK_BEHIND.exec(text)?.[0];
}
