// Pictures of pages as people see them, in both themes and two sizes, and what the console said:
//   npm run pictures -- /dashboard /gallery/button
// Options: --user=new@example.com, --out-of-session (do not sign in), --language=de
import { mkdirSync, rmSync } from 'node:fs';
import { spawnSync } from 'node:child_process';
import { chromium } from '@playwright/test';
import { findBrowser } from './browser.mjs';
import { answers, endWithParent, freePort, startNode } from './servers.mjs';

endWithParent();
const args = process.argv.slice(2);
const option = (name, fallback) => args.find(arg => arg.startsWith(`--${name}=`))?.split('=')[1] ?? fallback;
const paths = args.filter(arg => !arg.startsWith('--'));
const password = process.env.DEMO_PASSWORD ?? 'pictures-only';
const user = option('user', 'demo@example.com');

const build = `dist/pictures-${process.pid}`;
process.once('exit', () => rmSync(build, { recursive: true, force: true }));
const { status, stdout, stderr } = spawnSync(
  process.execPath,
  ['node_modules/@angular/cli/bin/ng.js', 'build', '--configuration=development', `--output-path=${build}`],
  { encoding: 'utf8' },
);
if (status !== 0) {
  console.error(stdout, stderr);
  process.exit(1);
}

const port = await freePort(4700);
const origin = `http://127.0.0.1:${port}`;
startNode(['--import', 'tsx', 'backend/server.ts'], {
  env: { PORT: String(port), CLIENT_DIR: `${build}/browser`, DEMO_PASSWORD: password },
  stdio: ['ignore', 'ignore', 'inherit'],
});
await answers(`${origin}/main/v1/maintenance`);

/** The client's stored session, so that each picture starts signed in, with this theme among the user's settings. */
async function signedIn(theme) {
  const answer = await fetch(`${origin}/main/v1/users/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ email: user, password, loginAsEmail: '', app: 'qy-mobile-app', with2FA: true }),
  });
  const { data } = await answer.json();
  const users = `${origin}/main/v1/users`;
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${data.accessToken}` };
  const { preferences } = (await (await fetch(users, { headers })).json()).data;
  if (preferences) {
    const body = JSON.stringify({ preferences: { ...preferences, theme: theme === 'dark' ? 2 : 1 } });
    await fetch(users, { method: 'PATCH', headers, body });
  }
  return { 'qy-main-app': JSON.stringify({ user: { credentials: { ...data, isAgent: false } } }) };
}

const { env, ...launch } = findBrowser();
const browser = await chromium.launch({ ...launch, env: { ...process.env, ...env } });
mkdirSync('pictures', { recursive: true });
for (const [width, height] of [
  [390, 844],
  [1280, 800],
]) {
  for (const theme of ['light', 'dark']) {
    const stored = args.includes('--out-of-session') ? {} : await signedIn(theme);
    const context = await browser.newContext({
      viewport: { width, height },
      deviceScaleFactor: width < 500 ? 2 : 1,
      hasTouch: width < 500,
      colorScheme: theme,
      locale: option('language', 'en-US'),
      timezoneId: 'Europe/Berlin',
    });
    await context.addInitScript(entries => {
      for (const [key, value] of Object.entries(entries))
        localStorage.getItem(key) ?? localStorage.setItem(key, value);
    }, stored);
    for (const path of paths) {
      const page = await context.newPage();
      page.on('console', message =>
        console.log(`${path} ${width} ${theme} ${message.type()}: ${message.text()}`),
      );
      page.on('pageerror', error => console.log(`${path} ${width} ${theme} uncaught: ${error.message}`));
      await page.goto(origin + path);
      await page.waitForLoadState('networkidle').catch(() => undefined);
      await page.evaluate(dark => document.body.classList.toggle('dark', dark), theme === 'dark');
      await page.waitForTimeout(600);
      const file = `pictures/${path.replace(/[^\w-]+/g, '_').replace(/^_/, '') || 'start'}-${width}-${theme}.png`;
      await page.screenshot({ path: file, fullPage: path.startsWith('/gallery') });
      console.log(file);
      await page.close();
    }
    await context.close();
  }
}
await browser.close();
process.exit(0);
