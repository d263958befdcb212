import { MIN_DATE } from '@core/vocabulary/dates';

/** The ranges that the activity's date picker offers, by the translation keys of their names. */
export function createActivityDateRanges(now: Date): Record<string, readonly [Date, Date]> {
  const year = now.getFullYear();
  return {
    'datepicker.range.all': [MIN_DATE, now],
    'datepicker.range.last7Days': [daysBefore(now, 6), now],
    'datepicker.range.last30Days': [daysBefore(now, 29), now],
    'datepicker.range.thisYear': toYear(year),
    'datepicker.range.lastYear': toYear(year - 1),
  };
}

function daysBefore(date: Date, days: number): Date {
  const earlier = new Date(date);
  earlier.setDate(date.getDate() - days);
  return earlier;
}

const toYear = (year: number): [Date, Date] => [
  new Date(year, 0, 1),
  new Date(year, 11, 31, 23, 59, 59, 999),
];
