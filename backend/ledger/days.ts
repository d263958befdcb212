export const SECOND = 1000;
export const HOUR = 3_600_000;
export const DAY = 24 * HOUR;

/** Number of the calendar day in UTC: prices, lots and reports all count in these days. */
export function dayOf(time: number): number {
  return Math.floor(time / DAY);
}

export function addMonths(time: number, months: number): number {
  const date = new Date(time);
  const day = date.getUTCDate();
  date.setUTCDate(1);
  date.setUTCMonth(date.getUTCMonth() + months);
  const lastDay = new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1, 0)).getUTCDate();
  date.setUTCDate(Math.min(day, lastDay));
  return date.getTime();
}

export function isoTime(time: number): string {
  return new Date(time).toISOString();
}

/** Reads a time of a request; without a zone it is UTC. Undefined for a missing or unreadable one. */
export function parseTime(text: string | null | undefined): number | undefined {
  if (!text) {
    return undefined;
  }
  const hasZone = /(z|[+-]\d\d:?\d\d)$/i.test(text);
  const time = Date.parse(hasZone || !text.includes('T') ? text : `${text}Z`);
  return Number.isNaN(time) ? undefined : time;
}
