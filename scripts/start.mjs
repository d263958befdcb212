// `npm start`: the local back end and the client's development server together. One Ctrl+C ends both.
// With `-- --configuration=web` it shows what browsers get, else what phones get.
import { ensureDependencies } from './dependencies.mjs';
import { answers, endWithParent, freePort, startNode } from './servers.mjs';

ensureDependencies();
endWithParent();

const backendPort = await freePort(Number(process.env.BACKEND_PORT ?? 4300));
const clientPort = await freePort(Number(process.env.PORT ?? 4200));

// The back end prints the demo users; they are shown after the client's address.
const backend = startNode(['--import', 'tsx', 'backend/server.ts'], {
  env: { PORT: String(backendPort) },
  stdio: ['ignore', 'pipe', 'inherit'],
});
let printed = '';
const collect = chunk => (printed += chunk);
backend.stdout.on('data', collect);

const client = startNode(
  [
    'node_modules/@angular/cli/bin/ng.js',
    'serve',
    `--port=${clientPort}`,
    '--proxy-config=scripts/proxy.conf.mjs',
    ...process.argv.slice(2),
  ],
  {
    env: { BACKEND_PORT: String(backendPort), BROWSERSLIST_ENV: 'start' },
    stdio: ['ignore', 'pipe', 'inherit'],
  },
);
const log = [];
const collectLog = chunk => log.push(chunk);
client.stdout.on('data', collectLog);

for (const [name, child] of Object.entries({ 'local back end': backend, 'development server': client })) {
  child.once('exit', code => {
    console.error(`${printed}${log.join('')}\nThe ${name} ended with code ${code}.`);
    process.exit(1);
  });
}

console.log('Starting …');
await Promise.all([
  answers(`http://127.0.0.1:${backendPort}/main/v1/maintenance`),
  // Without a limit: after a type error the server answers once that is mended.
  answers(`http://localhost:${clientPort}/`, Infinity),
]);

console.log(`\n  Quillory   http://localhost:${clientPort}/\n\n${printed}`);
backend.stdout.off('data', collect).pipe(process.stdout);
client.stdout.off('data', collectLog).pipe(process.stdout);
