import type { Booking, TaxCategoryKey } from './books';
import type { ReportFigures } from './calculations';
import type { Figures } from './figures';
import type { LedgerEntry } from './records';
import { sumCents } from './rounding';

interface TimeRange {
  start: number;
  end: number;
}

/** From its first to its last millisecond. In the United Kingdom a tax year begins on 6 April. */
export function taxYear(year: number, country?: string | null): TimeRange {
  const isBritish = country?.toLowerCase() === 'gb';
  const startOf = (each: number) => (isBritish ? Date.UTC(each, 3, 6) : Date.UTC(each, 0, 1));
  return { start: startOf(year), end: startOf(year + 1) - 1 };
}

export function yearOf(time: number): number {
  return new Date(time).getUTCFullYear();
}

/** The tax year that a moment belongs to. */
export function taxYearOf(time: number, country?: string | null): number {
  const year = yearOf(time);
  return time < taxYear(year, country).start ? year - 1 : year;
}

function isWithin({ start, end }: TimeRange, entry: LedgerEntry): boolean {
  return entry.time >= start && entry.time <= end;
}

/** The gains that a category realized in a time, with the bookings that made them. */
export function realized(
  figures: Figures,
  range: TimeRange,
  category: TaxCategoryKey,
): { gain: number; bookings: Booking[] } {
  const bookings = figures
    .taxedBookings()
    .filter(
      ({ entry, shares }) => isWithin(range, entry) && shares.some(share => share.category === category),
    );
  return { gain: sumCents(bookings, booking => categoryGain(booking, category)), bookings };
}

function categoryGain(booking: Booking, category: TaxCategoryKey): number {
  return sumCents(booking.shares, share => (share.category === category ? share.gain : 0));
}

export function reportFigures(figures: Figures, year: number, country?: string | null): ReportFigures {
  const range = taxYear(year, country);
  return {
    transactionCount: figures.countedEntries().filter(entry => isWithin(range, entry)).length,
    gains: {
      short: realized(figures, range, 'short').gain,
      income: realized(figures, range, 'income').gain,
    },
  };
}
