// The optimised build: the phone's release, or with `--configuration=local` the same for the local back end.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { joinFiles } from './join-files.mjs';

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
await joinFiles((configurations[configuration].outputPath ?? options.outputPath).base);
