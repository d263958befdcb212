import { readDate, writeDate } from './date-text';

declare const carriesWallClock: unique symbol;

/** A moment. Every `new Date()` is one. */
export type Instant = Date & { readonly [carriesWallClock]?: never };

/**
 * What date inputs show and give back: a date whose reading on this device (`getHours()` and so on) is what the
 * user's clock shows. It stands for another moment than its own time, unless device and user share a time zone:
 * send it on with `userTimezoneToUtcIsoString` only.
 */
export type WallClockDate = Date & { readonly [carriesWallClock]: true };

/** Milliseconds since 1970 are a moment, and so is a text with a zone; one without is read on the user's clock. */
export type DateInput = Instant | number | string;

type ClockPart = 'year' | 'month' | 'day' | 'hour' | 'minute' | 'second';

export const DAY_MS = 86_400_000;
const HOUR_MS = 3_600_000;
const MINUTE_MS = 60_000;
const TEXT_WITH_ZONE = /[T ].*(Z|[+-]\d\d:?\d\d)$/i;

let userTimezone = 'UTC';

/** Only `LocalizationService` calls this: it also tells the views. */
export function setUserTimezone(zone: string): void {
  userTimezone = zone;
}

/** Writes a date as the user's clock shows it; no date and no valid date give the empty text. */
export function formatInUserTimezone(date: DateInput | null | undefined, pattern: string): string {
  const time = toTime(date);
  // Shifted and written as UTC: the device's clock has no part in it.
  return writeDate(time + getOffset(time, userTimezone), pattern);
}

/** Writes a date as this device's clock shows it: the way to show a `WallClockDate`. */
export function formatOnDevice(date: Date | number, pattern: string): string {
  const time = new Date(date);
  return writeDate(time.getTime() - time.getTimezoneOffset() * MINUTE_MS, pattern);
}

/** Reads a date as this device's clock means it: a text without a zone is device time. */
export function readOnDevice(date: Date | string): Date {
  return typeof date === 'string' ? readDate(date, false) : date;
}

/** Milliseconds since 1970, NaN for no date and no valid date. */
export function toTime(date: DateInput | null | undefined): number {
  if (date == null) return NaN;
  if (typeof date !== 'string') return Number(date);
  const time = parseServerTime(date).getTime();
  return TEXT_WITH_ZONE.test(date) ? time : fromUserClock(time);
}

/** Reads a time that a back end sent; without a zone it is UTC. */
export function parseServerTime(text: string): Instant {
  return readDate(text, true);
}

/** The same for a field that an answer may leave out or empty. */
export const parseOptionalServerTime = (text?: string | null): Instant | undefined =>
  text ? parseServerTime(text) : undefined;

// A reading alone tells neither the two passes through an hour that autumn repeats nor an hour that this device's
// clock skips, so the moment behind a shown date is remembered until the date is changed.
const shownMoments = new WeakMap<WallClockDate, { moment: number; time: number }>();
const wallClockDates = new WeakSet<WallClockDate>();

/** The date to put into a date input for a moment; `userTimezoneToUtcIsoString` gives exactly that moment back. */
export function toWallClockDate(date: DateInput): WallClockDate {
  const moment = toTime(date);
  const clock = new Date(moment + getOffset(moment, userTimezone));
  const wallClockDate = createWallClockDate(
    clock.getUTCFullYear(),
    clock.getUTCMonth(),
    clock.getUTCDate(),
    clock.getUTCHours(),
    clock.getUTCMinutes(),
    clock.getUTCSeconds(),
    clock.getUTCMilliseconds(),
  );
  shownMoments.set(wallClockDate, { moment, time: wallClockDate.getTime() });
  return wallClockDate;
}

/** What the user chose on a calendar and a clock; months count from 0, as in `Date`. */
export function createWallClockDate(
  year: number,
  month: number,
  day: number,
  hours = 0,
  minutes = 0,
  seconds = 0,
  milliseconds = 0,
): WallClockDate {
  const date = new Date(year, month, day, hours, minutes, seconds, milliseconds) as WallClockDate;
  wallClockDates.add(date);
  return date;
}

/**
 * Whether a date comes from a date input. Forms hold the moment that they loaded until an input replaces it, so this
 * also tells whether the user has changed the date.
 */
export function isWallClockDate(value: unknown): value is WallClockDate {
  return wallClockDates.has(value as WallClockDate);
}

/** The moment at which the user's clock shows this date, as the servers take it. */
export function userTimezoneToUtcIsoString(date: WallClockDate): string {
  return new Date(readWallClock(date)).toISOString();
}

/** The moment behind a form's value of either kind in milliseconds since 1970, NaN for no date and no valid date. */
export function toMoment(value: WallClockDate | DateInput | null | undefined): number {
  return isWallClockDate(value) ? readWallClock(value) : toTime(value);
}

function readWallClock(date: WallClockDate): number {
  const time = date.getTime();
  const shown = shownMoments.get(date);
  return shown?.time === time ? shown.moment : fromUserClock(time - date.getTimezoneOffset() * MINUTE_MS);
}

/** A device knows the zones of its own system; asked for the clock of another one, it throws. */
export function isKnownTimezone(zone: string): boolean {
  try {
    return !!getClock(zone);
  } catch {
    return false;
  }
}

/** The zone's present offset from UTC, daylight saving included: 5.5 for India. */
export function getTimezoneOffsetHours(zone: string): number {
  return getOffset(Date.now(), zone) / HOUR_MS;
}

/** The moment at which the user's clock shows what a UTC clock shows at the given time. */
function fromUserClock(reading: number): number {
  const before = reading - getOffset(reading - DAY_MS, userTimezone);
  const after = reading - getOffset(reading + DAY_MS, userTimezone);
  const isShownAt = (time: number) => time + getOffset(time, userTimezone) === reading;
  // Where the clock jumps: an hour that autumn repeats is the first one, an hour that spring skips moves on by one.
  return isShownAt(after) && !isShownAt(before) ? after : before;
}

// Creating one takes far longer than using it, and lists show hundreds of dates.
const clocks = new Map<string, Intl.DateTimeFormat>();

function getClock(zone: string): Intl.DateTimeFormat {
  const clock =
    clocks.get(zone) ??
    new Intl.DateTimeFormat('en-US', {
      timeZone: zone,
      hourCycle: 'h23',
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
    });
  clocks.set(zone, clock);
  return clock;
}

/** Date and time of a moment are often written one after the other, and asking the platform takes long. */
let lastOffset = { time: NaN, zone: '', offset: NaN };

function getOffset(time: number, zone: string): number {
  if (lastOffset.time !== time || lastOffset.zone !== zone) {
    lastOffset = { time, zone, offset: readOffset(time, zone) };
  }
  return lastOffset.offset;
}

function readOffset(time: number, zone: string): number {
  if (Number.isNaN(time)) return NaN;
  const parts = Object.fromEntries(
    getClock(zone)
      .formatToParts(time)
      .map(({ type, value }) => [type, Number(value)]),
  );
  const { year, month, day, hour, minute, second } = parts as Record<ClockPart, number>;
  return Date.UTC(year, month - 1, day, hour, minute, second) - Math.floor(time / 1000) * 1000;
}
