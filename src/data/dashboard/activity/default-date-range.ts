import type { ActivityDateRange } from './activity';

/** The last year, by the days of this device like those that somebody picks; today counts to its end. */
export function createDefaultDateRange(): ActivityDateRange {
  const start = new Date();
  start.setFullYear(start.getFullYear() - 1);
  start.setHours(0, 0, 0, 0);
  const end = new Date();
  end.setHours(23, 59, 59, 999);
  return { start: start.toISOString(), end: end.toISOString() };
}

export const hasEnded = ({ end }: ActivityDateRange): boolean => !!end && Date.parse(end) < Date.now();
