import type { LaunchOptions } from '@playwright/test';

export function findBrowser(): Pick<LaunchOptions, 'executablePath' | 'channel'> & {
  env?: Record<string, string>;
};
