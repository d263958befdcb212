/** Lowest version of each browser in which the web build runs. */
export const SupportedBrowsers = {
  Chrome: 76,
  Firefox: 68,
  Safari: 11,
  Opera: 60,
  Android: 4,
  iPhone: 12,
} as const;
