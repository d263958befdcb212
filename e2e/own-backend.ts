import { startServer } from './server';
import { test as base } from './test';

/** What "/control" accepts. Calls are named as in the back end's table: "GET MAIN /v1/insights". */
interface Orders {
  expireTokens?: boolean;
  maintenance?: boolean;
  fail?: { call: string; status?: number; times?: number };
}

/**
 * For tests that disturb everybody (maintenance, expired sessions, failing calls) or change the demo users: each has a
 * back end of its own with fresh data, from which its pages come too.
 */
export const test = base.extend<{ clientDir: string; control: (orders: Orders) => Promise<void> }>({
  /** The build whose pages are served. "dist/development" has the component page, which no release has. */
  clientDir: [process.env.CLIENT_DIR ?? 'dist/local', { option: true }],
  baseURL: async ({ clientDir }, use) => {
    const env = { DEMO_SECONDS: '1', ...process.env, CLIENT_DIR: clientDir, PORT: '0' };
    const server = await startServer(['--import', 'tsx', 'backend/server.ts'], /localhost:(\d+)/, env);
    await use(`http://127.0.0.1:${server.found}`);
    server.end();
  },
  control: async ({ request }, use) => {
    await use(async orders => {
      const answer = await request.post('/control', { data: orders });
      if (!answer.ok()) throw new Error(await answer.text());
    });
  },
});

export { expect } from './test';
