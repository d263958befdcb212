/** A day of the calendar, "2024-03-05": the same for every clock. The later of two is the greater text. */
export type CalendarDay = string;
/** "2024-03". */
export type CalendarMonth = string;

/** Writes a date as its `CalendarDay`. */
export const CALENDAR_DAY_FORMAT = 'YYYY-MM-DD';

export function monthOf(day: CalendarDay): CalendarMonth {
  return day.slice(0, 7);
}

export function addDays(day: CalendarDay, count: number): CalendarDay {
  const date = new Date(day);
  date.setUTCDate(date.getUTCDate() + count);
  return date.toISOString().slice(0, 10);
}

export function addMonths(month: CalendarMonth, count: number): CalendarMonth {
  const date = new Date(month);
  date.setUTCMonth(date.getUTCMonth() + count);
  return monthOf(date.toISOString());
}

export function daysOfMonth(month: CalendarMonth): CalendarDay[] {
  const count = Number(addDays(`${addMonths(month, 1)}-01`, -1).slice(-2));
  return Array.from({ length: count }, (_, index) => `${month}-${String(index + 1).padStart(2, '0')}`);
}

/** 0 for Monday. */
export function weekdayOf(day: CalendarDay): number {
  return (new Date(day).getUTCDay() + 6) % 7;
}

/** The nearest day, month or time stamp within the limits. */
export function clampText(text: string, earliest: string, latest: string): string {
  if (text < earliest) return earliest;
  return text > latest ? latest : text;
}
