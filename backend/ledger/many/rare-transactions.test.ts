/*
 * Checks that the portfolio of kind 'many' really contains the rare cases it is built for. The
 * shape and issue tests read one set of figures, computed once for a fixed day, while the last
 * test builds a new portfolio for each date. Since the ledger is laid out backwards from now, that
 * shows whether it also holds together on other days.
 */
import { describe, expect, it } from 'vitest';
import type { Booking } from '../books';
import { Portfolio } from '../portfolio';
import type { LedgerEntry } from '../records';

const many = (now: string) => new Portfolio({ kind: 'many', now: () => new Date(now), seconds: 5 }).figures;
const figures = many('2026-05-20T12:00:00Z');

/** An entry as the cases below look at it: its sides, the outgoing one first, and what it used up. */
type IsCase = (entry: LedgerEntry, bookings: Booking[]) => boolean;

/**
 * Ignores the bookings, so the case with two fees can call it with an empty list.
 */
const isPair: IsCase = ({ link }) => link !== undefined;

describe('among the transactions of many@example.com is', () => {
  it.each<[string, IsCase]>([
    ['a sale that uses up 12 purchases', (_, bookings) => bookings.some(({ parts }) => parts.length === 12)],
    [
      'a sale of coins whose purchases are known by method and period alone',
      (_, bookings) =>
        bookings.some(({ parts }) => parts.some(part => part.summary?.method && part.summary.end)),
    ],
    [
      'a pair merged by hand',
      ({ link, records }) => link?.isAutoLinked === false && !records[0].linkedOnCreate,
    ],
    ['a pair entered as one', ({ link, records }) => Boolean(link && records[0].linkedOnCreate)],
    [
      'a pair with one side excluded',
      ({ link, records }) => Boolean(link && !records[0].isExcluded && records[1].isExcluded),
    ],
    ['a pair with two fees', entry => isPair(entry, []) && entry.records.every(({ fee }) => fee)],
    ['a pair with a fee on arrival', ({ records: [out, incoming] }) => Boolean(!out.fee && incoming?.fee)],
    [
      'a pair with nothing as its outgoing value',
      ({ link, records }) => Boolean(link && records[0].rates?.out === 0),
    ],
    ['a linked trade', ({ link }) => link?.type === 'trade'],
    [
      'a single token migration',
      ({ link, type, records: [own] }) => Boolean(!link && type === 'tokenMigration' && own.in && own.out),
    ],
    ['a swap', ({ type, records: [own] }) => Boolean(type === 'swap' && own.in && own.out)],
    ['a fee without a price', ({ records: [own] }) => own.unpricedFlow === 'fee'],
    ['a trade that gave something without a price', ({ records: [own] }) => own.unpricedFlow === 'out'],
    [
      'a loop whose halves are not named',
      entry =>
        figures.issuesOf(entry).some(({ type, data }) => type === 'transactionLoop' && !data.transactionIds),
    ],
  ])('%s', (_, isCase) => {
    // One matching entry is enough; how many there are is not checked.
    expect(figures.entries.some(entry => isCase(entry, figures.bookingsOf(entry)))).toBe(true);
  });
});

it('every kind of issue is there, also one that no client knows', () => {
  const types = figures.entries.flatMap(entry => figures.issuesOf(entry).map(({ type }) => type));
  // Duplicates are dropped and the rest sorted, so the comparison is exact: a kind that disappears
  // fails the test, and so does an additional one.
  expect([...new Set<string>(types)].sort()).toEqual([
    'implausibleTime',
    'missingHardforkHistory',
    'missingHistory',
    'missingValue',
    'transactionLoop',
    'unknownHardforkAsset',
    'unlinkedInflow',
    'unlinkedOutflow',
    'unsupportedLabel',
  ]);
});

// The first moment of a year, a leap day and a date years ahead, where counting in months, days
// and tax years could shift the order of transactions.
it.each(['2026-01-01T00:00:00Z', '2028-02-29T08:00:00Z', '2033-10-15T12:00:00Z'])(
  'never spends on %s what is not there, but for the missing history',
  now => {
    const data = many(now);
    // Balances run per integration and asset in order of time, so coins held elsewhere do not
    // cover a spending.
    const overdrawn = data.movements.filter(({ balance }) => balance < 0);
    // The two are the ether spent on day 996 and the fee in usdc on day 995 from
    // writeMissingHistory, both before the first purchase of the coin. An entry without issues
    // gives undefined here and fails the comparison.
    expect(overdrawn.map(({ entry }) => data.issuesOf(entry)[0]?.type)).toEqual([
      'missingHistory',
      'missingHistory',
    ]);
  },
);
