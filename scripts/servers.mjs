import { spawn, spawnSync } from 'node:child_process';
import { createServer } from 'node:net';

/** A server may take its port many seconds after it was chosen. Holding this much higher one keeps other runs off it. */
const CLAIM = 20_000;

/** The first free port from `first` on, so that several runs can stand side by side. */
export async function freePort(first) {
  for (let port = first; port < first + 200; port++) {
    const claim = await listen((port + CLAIM) % 65_536, '127.0.0.1');
    if (!claim) continue;
    if (await isFree(port)) return port;
    claim.close();
  }
  throw new Error(`No free port between ${first} and ${first + 200}`);
}

/** On some systems all addresses of a port can be taken although a server has "localhost" already. */
async function isFree(port) {
  for (const host of ['127.0.0.1', '::1', undefined]) {
    const server = await listen(port, host);
    if (!server) return false;
    await new Promise(resolve => server.close(resolve));
  }
  return true;
}

/** Null when another server listens there. An address that this machine lacks is taken by nobody. */
function listen(port, host) {
  return new Promise(resolve => {
    const server = createServer().unref();
    server.once('error', ({ code }) => resolve(code === 'EADDRINUSE' ? null : server));
    server.listen({ port, host }, () => resolve(server));
  });
}

/** Starts node with these arguments; it ends with this process, however this one ends. */
export function startNode(args, { env = {}, stdio = 'inherit' } = {}) {
  const child = spawn(process.execPath, args, { env: { ...process.env, ...env }, stdio });
  const end = () => child.kill('SIGTERM');
  process.once('exit', end);
  child.once('exit', () => process.off('exit', end));
  return child;
}

/** Waits until the address answers at all. */
export async function answers(url, seconds = 120) {
  const end = Date.now() + seconds * 1000;
  while (Date.now() < end) {
    try {
      await fetch(url);
      return;
    } catch {
      await new Promise(resolve => setTimeout(resolve, 150));
    }
  }
  throw new Error(`${url} did not answer within ${seconds} s`);
}

/** Ends this process on a signal, and when whoever started it is gone: npm forwards no signal when it is killed. */
export function endWithParent() {
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, () => process.exit(0));
  // Between npm and this process stands a shell, which outlives npm.
  const { stdout } = spawnSync('ps', ['-o', 'ppid=', '-p', String(process.ppid)], { encoding: 'utf8' });
  const ancestors = [process.ppid, Number(stdout)].filter(pid => pid > 1);
  setInterval(() => {
    if (!ancestors.every(isRunning)) process.exit(0);
  }, 1000).unref();
}

function isRunning(pid) {
  try {
    return process.kill(pid, 0);
  } catch (error) {
    return error.code === 'EPERM';
  }
}
