import type { LaunchOptions } from '@playwright/test';
import { test as base, chromium, expect } from '@playwright/test';

export interface Console {
  /** Console errors that the test provokes on purpose. One entry only: `test.use` misreads a longer list. */
  expectedErrors: RegExp[];
}

/** The browser test of this project: fails on any uncaught error and on any console error it did not expect. */
export const test = base.extend<
  Console & { watchConsole: void },
  { browser: Awaited<ReturnType<typeof chromium.launch>> }
>({
  browser: [
    async ({}, use) => {
      const { env, ...options } = JSON.parse(process.env.E2E_BROWSER ?? '{}') as LaunchOptions;
      const browser = await chromium.launch({
        ...options,
        env: { ...process.env, ...env },
      });
      await use(browser);
      await browser.close();
    },
    { scope: 'worker' },
  ],
  expectedErrors: [[], { option: true }],
  watchConsole: [
    async ({ page, expectedErrors }, use) => {
      const problems: string[] = [];
      const note = (problem: string) => {
        if (!expectedErrors.some(expected => expected.test(problem))) problems.push(problem);
      };
      page.on('pageerror', error => note(`Uncaught: ${error.message}`));
      page.on('console', message => {
        if (message.type() === 'error') note(`${message.text()} (${message.location().url})`);
      });
      await use();
      expect(problems).toEqual([]);
    },
    { auto: true },
  ],
});

export { expect };
