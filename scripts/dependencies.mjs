import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

const packagesOf = lockFile => JSON.parse(readFileSync(lockFile, 'utf8')).packages;

/** Installs the dependencies when they are missing or stale, however they came here. */
export function ensureDependencies() {
  if (areInstalled()) return;
  console.log('Installing the dependencies …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error('The dependencies could not be installed: see above.');
    process.exit(1);
  }
}

/** npm lists what it installed in a lock file of its own, which it writes last. */
function areInstalled() {
  let installed;
  try {
    installed = packagesOf('node_modules/.package-lock.json');
  } catch {
    return false;
  }
  // The entry without a path is this project. Optional packages may belong to another system.
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, optional }]) =>
      !path || (installed[path] ? installed[path].version === version : optional),
  );
}
