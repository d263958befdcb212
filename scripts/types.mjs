// Types of everything: the client with its templates and tests, then the local back end with the browser tests.
import { spawnSync } from 'node:child_process';

const checks = [
  ['node_modules/@angular/compiler-cli/bundles/src/bin/ngc.js', '-p', 'tsconfig.test.json', '--noEmit'],
  ['node_modules/typescript/bin/tsc', '-p', 'backend/tsconfig.json', '--noEmit'],
];
const results = checks.map(args => spawnSync(process.execPath, args, { stdio: 'inherit' }).status);
process.exit(results.some(status => status !== 0) ? 1 : 0);
