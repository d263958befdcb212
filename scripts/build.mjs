// The optimised build: the phone's release, or with `--configuration=web` that for browsers. The configurations "local"
// and "web-local" are the same for the local back end.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { gzipSync } from 'node:zlib';
import { ensureDependencies } from './dependencies.mjs';

/**
 * What a phone may have to fetch before the first picture: compressed script, in kB. Keys and hosts add to it, so only the
 * builds for the local back end are held to it.
 */
const BUDGETS = { 'signed-out': 175, 'signed-in': 305 };
const LOCAL = ['local', 'web-local'];

ensureDependencies();
// These look for the build tool while they load.
const { joinFiles } = await import('./join-files.mjs');
const { findUnreadable } = await import('./old-browsers.mjs');

const args = process.argv.slice(2);
const { status } = spawnSync(
  process.execPath,
  // With names, by which the files are joined.
  ['node_modules/@angular/cli/bin/ng.js', 'build', '--named-chunks', ...args],
  { stdio: 'inherit' },
);
if (status !== 0) process.exit(status ?? 1);

const { options, configurations } = JSON.parse(readFileSync('angular.json', 'utf8')).projects.quillory
  .architect.build;
const { configuration = 'production' } = parseArgs({
  args,
  strict: false,
  options: { configuration: { type: 'string' } },
}).values;
const folder = (configurations[configuration].outputPath ?? options.outputPath).base;
for (const [side, files] of Object.entries(await joinFiles(folder))) {
  const sizes = files.map(file => gzipSync(readFileSync(join(folder, file))).length);
  const size = Math.round(sizes.reduce((sum, size) => sum + size) / 1000);
  const budget = LOCAL.includes(configuration) ? BUDGETS[side] : null;
  console.log(`The ${side} side starts with ${size} kB${budget ? ` of ${budget}` : ''}.`);
  if (budget && size > budget) process.exitCode = 1;
}
for (const place of await findUnreadable(folder)) {
  console.error(`The oldest browsers of .browserslistrc can't read ${place}`);
  process.exitCode = 1;
}
