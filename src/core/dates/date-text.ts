/** A date and a time, in parts or whole, with or without fractions of a second; everything but the year may be missing. */
const DATE = /^(\d{4})[-/]?(\d{1,2})?[-/]?(\d{0,2})[T\s]*(\d{1,2})?:?(\d{1,2})?:?(\d{1,2})?[.:]?(\d+)?$/i;
const ISO_DATE = /(.+)-(.+)-(.+)T(.+):(.+):(.+)\.(.+)Z/;

const MONTHS: Partial<Record<string, string>> = {
  en: 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec',
  de: 'Jan. Feb. März Apr. Mai Juni Juli Aug. Sept. Okt. Nov. Dez.',
};
let months = MONTHS.en;

/** Language of the month names that patterns write. */
export function setDateLocale(language: string): void {
  months = MONTHS[language] ?? months;
}

/**
 * Writes what a UTC clock shows at a time, by a pattern of YYYY, MM, MMM (the month's name), DD, HH, mm, ss and SSS. An
 * invalid time gives the empty text.
 */
export function writeDate(time: number, pattern: string): string {
  if (Number.isNaN(time)) return '';
  const [, YYYY, MM, DD, HH, mm, ss, SSS] = ISO_DATE.exec(new Date(time).toISOString()) ?? [];
  const parts: Partial<Record<string, string>> = { YYYY, MM, DD, HH, mm, ss, SSS };
  parts.MMM = months?.split(' ')[Number(MM) - 1];
  return pattern.replace(/YYYY|MMM?|DD|HH|mm|ss|SSS/g, token => parts[token] ?? '');
}

/** Reads a text without a zone as UTC, or as this device's clock means it. */
export function readDate(text: string, isUtc: boolean): Date {
  const [, year, month = 1, day, hour = 0, minute = 0, second = 0, fraction = ''] = DATE.exec(text) ?? [];
  if (!year) return new Date(text);
  const parts = [
    year,
    Number(month) - 1,
    day || 1,
    hour,
    minute,
    second,
    fraction.slice(0, 3).padEnd(3, '0'),
  ];
  const [y = NaN, m = 0, ...rest] = parts.map(Number);
  return isUtc ? new Date(Date.UTC(y, m, ...rest)) : new Date(y, m, ...rest);
}
