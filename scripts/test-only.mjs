// Runs the unit tests of some folders, whatever state the rest of the project is in:
//   npm run test:only -- src/core/cache src/core/dates
import { spawnSync } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';

const folders = process.argv.slice(2).map(folder => folder.replace(/\/+$/, ''));
if (!folders.length) {
  console.error('Name the folders or test files to run: npm run test:only -- src/core/cache');
  process.exit(1);
}

// A type error anywhere in a compilation stops all its tests, so this one holds the named tests and what they import.
const tests = folders.map(folder => (folder.endsWith('.ts') ? folder : `${folder}/**/*.test.ts`));
const tsConfig = `.cache/tsconfig.only-${process.pid}.json`;
mkdirSync('.cache', { recursive: true });
writeFileSync(
  tsConfig,
  JSON.stringify({
    extends: '../tsconfig.test.json',
    include: ['../src/test-setup.ts', ...tests.map(test => `../${test}`)],
  }),
);
const { status } = spawnSync(
  'npx',
  ['ng', 'test', '--ts-config', tsConfig, ...tests.flatMap(test => ['--include', test])],
  { stdio: 'inherit' },
);
rmSync(tsConfig, { force: true });
process.exit(status ?? 1);
