// Finds the browser that tests and pictures run in. Users' browsers stand in different places, and a bare machine has none.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** Options for playwright's `launch`: the first of a path in BROWSER_PATH, one on PATH, an installed Chrome, the packaged one. */
export function findBrowser() {
  if (process.env.BROWSER_PATH) return { executablePath: process.env.BROWSER_PATH };
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = names
    .flatMap(name => folders.map(folder => join(folder, name)))
    .find(path => existsSync(path));
  if (onPath) return { executablePath: onPath };
  const hasPackage = process.platform === 'linux' && process.arch === 'x64';
  return hasPackage && !existsSync('/opt/google/chrome/chrome') ? packagedBrowser() : { channel: 'chrome' };
}

function packagedBrowser() {
  const { version } = JSON.parse(
    readFileSync(join(root, 'node_modules/@sparticuz/chromium/package.json'), 'utf8'),
  );
  const folder = join(root, '.cache', `chromium-${version}`);
  if (!existsSync(folder)) unpack(folder);
  const executablePath = join(folder, 'chromium');
  // The package brings the libraries that a bare system lacks; elsewhere the system's own fit better.
  const starts = spawnSync(executablePath, ['--version']).status === 0;
  return starts
    ? { executablePath }
    : { executablePath, env: { LD_LIBRARY_PATH: join(folder, 'al2023/lib') } };
}

/** Two runs may unpack at the same moment and one may be broken off: each works in a folder of its own. */
function unpack(folder) {
  mkdirSync(join(root, '.cache'), { recursive: true });
  const own = mkdtempSync(join(root, '.cache', 'unpack-'));
  const { status, stderr } = spawnSync(
    process.execPath,
    ['--input-type=module', '-e', "await (await import('@sparticuz/chromium')).default.executablePath()"],
    // The package unpacks into the temporary folder, and its libraries only on the system named here.
    {
      cwd: root,
      env: { ...process.env, TMPDIR: own, AWS_EXECUTION_ENV: 'AWS_Lambda_nodejs22.x' },
      encoding: 'utf8',
    },
  );
  if (status !== 0) throw new Error(`The packaged browser could not be unpacked: ${stderr}`);
  try {
    renameSync(own, folder);
  } catch (error) {
    rmSync(own, { recursive: true, force: true });
    if (!existsSync(folder)) throw error;
  }
}
