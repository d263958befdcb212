// `npm test`: every check and test. Independent steps run side by side; the first group with a failure ends the run.
import { stripVTControlCharacters } from 'node:util';
import { ensureDependencies } from './dependencies.mjs';
import { endWithParent, startNode } from './servers.mjs';

ensureDependencies();
endWithParent();

const bin = path => `node_modules/${path}`;
const groups = [
  [
    ['format', bin('prettier/bin/prettier.cjs'), '--check', '--log-level=warn', '.'],
    ['lint', bin('eslint/bin/eslint.js'), '--max-warnings=0', '.'],
    ['types', 'scripts/types.mjs'],
    ['theme', 'scripts/theme.mjs', '--check'],
    ['component samples', 'scripts/gallery.mjs', '--check'],
    ['icons', 'scripts/icons.mjs', '--check'],
    ['texts', 'scripts/texts.mjs'],
  ],
  [
    ['unit tests', bin('@angular/cli/bin/ng.js'), 'test'],
    ['back end tests', bin('vitest/vitest.mjs'), 'run', '--root', 'backend'],
    ['build and its size', 'scripts/build.mjs', '--configuration=local'],
    ['build for browsers', 'scripts/build.mjs', '--configuration=web-local'],
    ['component page', bin('@angular/cli/bin/ng.js'), 'build', '--configuration=development'],
  ],
  [['browser tests', bin('@playwright/test/cli.js'), 'test']],
];

const total = { passed: 0, failed: 0 };

/** How many tests ended so, in the words of both test runners. */
function countTests(output, end) {
  const lines = output.matchAll(new RegExp(`^\\s*(?:Tests\\s.*?)?(\\d+) ${end}\\b`, 'gm'));
  return [...lines].reduce((sum, [, count]) => sum + Number(count), 0);
}

/** Gives whether the step passed; a step that failed or warned shows what it said. */
function run([name, ...args]) {
  const start = Date.now();
  return new Promise(resolve => {
    let log = '';
    const child = startNode(args, { stdio: ['ignore', 'pipe', 'pipe'] });
    const collect = chunk => (log += chunk);
    child.stdout.setEncoding('utf8').on('data', collect);
    child.stderr.setEncoding('utf8').on('data', collect);
    child.once('close', code => {
      const output = stripVTControlCharacters(log);
      total.passed += countTests(output, 'passed');
      // A check without tests counts as one.
      if (code !== 0) total.failed += countTests(output, 'failed') || 1;
      const seconds = ((Date.now() - start) / 1000).toFixed(1);
      console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`);
      // The build also warns, of a first load that grows for example.
      if (code !== 0 || output.includes('[WARNING]')) console.log(output);
      resolve(code === 0);
    });
  });
}

const failed = [];
for (const group of groups) {
  const results = await Promise.all(group.map(run));
  failed.push(...group.filter((_, index) => !results[index]).map(([name]) => name));
  if (failed.length) break;
}

if (failed.length) console.error(`\nFailed: ${failed.join(', ')}. What each said stands above.`);
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exit(failed.length ? 1 : 0);
