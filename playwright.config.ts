import { defineConfig } from '@playwright/test';
import { freePort } from './scripts/servers.mjs';

// Every worker reads this file again, so what was chosen once travels in the environment.
process.env.E2E_PORT ??= String(await freePort(4400));
const baseURL = `http://127.0.0.1:${process.env.E2E_PORT}`;

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.test.ts',
  globalSetup: './e2e/global-setup.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  reporter: 'list',
  timeout: 30_000,
  use: {
    baseURL,
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    timezoneId: 'Europe/Berlin',
    trace: 'retain-on-failure',
  },
  // The local back end also serves the optimised build, so that both stand on one origin.
  webServer: {
    command: 'node --import tsx backend/server.ts',
    url: `${baseURL}/main/v1/maintenance`,
    env: {
      PORT: process.env.E2E_PORT,
      CLIENT_DIR: process.env.CLIENT_DIR ?? 'dist/local',
      DEMO_SECONDS: '1',
    },
    gracefulShutdown: { signal: 'SIGTERM', timeout: 1000 },
  },
});
