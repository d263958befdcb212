import { describe, expect, it } from 'vitest';
import type { Label } from '../../src/data/transactions/transactions.wire';
import { assetById } from './assets';
import { DAY, dayOf } from './days';
import { groupBy } from './grouping';
import { Portfolio } from './portfolio';
import { priceOn } from './prices';
import type { LedgerEntry } from './records';

function demo(now = '2026-05-20T12:00:00Z'): Portfolio {
  return new Portfolio({ kind: 'demo', now: () => new Date(now), seconds: 5 });
}

const { figures } = demo();
const { entries } = figures;
const isMoney = (assetId: string | undefined) => assetId !== undefined && assetById(assetId).type === 'fiat';
const withIssues = entries.filter(entry => figures.issuesOf(entry).length > 0);
const ordinary = entries.filter(entry => !withIssues.includes(entry));

function countByPlace(selected: LedgerEntry[]): Record<number, number> {
  const groups = groupBy(selected, entry => entry.records[0].widgetId);
  return Object.fromEntries([...groups].map(([widgetId, group]) => [widgetId, group.length]));
}

describe('the demo ledger', () => {
  it('holds 400 entries of three years up to yesterday', () => {
    expect(entries).toHaveLength(400);
    expect(dayOf(entries[0]?.time ?? 0)).toBe(dayOf(Date.UTC(2023, 4, 20)));
    expect(entries.at(-1)?.time).toBeGreaterThan(Date.UTC(2026, 4, 18));
    expect(entries.at(-1)?.time).toBeLessThan(Date.UTC(2026, 4, 20));
  });

  it.each<[string, (entry: LedgerEntry) => boolean, Record<number, number>]>([
    ['deposits of money', ({ type }) => type === 'deposit', { 101: 36, 102: 12, 106: 12, 108: 3 }],
    [
      'purchases',
      ({ type, records: [{ out }] }) => type === 'trade' && isMoney(out?.assetId),
      { 101: 72, 102: 36, 106: 36, 108: 6 },
    ],
    [
      'other trades',
      ({ type, records: [{ out }] }) => type === 'trade' && !isMoney(out?.assetId),
      { 101: 30, 102: 6, 103: 7, 108: 4 },
    ],
    ['transfers', ({ type }) => type === 'transfer', { 101: 29, 103: 1 }],
    ['rewards', ({ type }) => type === 'staking', { 103: 36, 107: 36 }],
    ['fees', ({ type }) => type === 'fee', { 103: 6, 104: 6 }],
    ['spam', ({ type }) => type === 'airdrop', { 104: 3 }],
  ])('spreads %s as planned', (_, isOfKind, places) => {
    expect(countByPlace(ordinary.filter(isOfKind))).toEqual(places);
  });

  it('has one entry each of 14 other labels', () => {
    const common: Label[] = ['deposit', 'trade', 'transfer', 'staking', 'fee', 'airdrop'];
    const others = ordinary.filter(
      entry => !common.includes(entry.type) && entry.records[0].widgetId !== 108,
    );
    expect(others).toHaveLength(14);
    expect(new Set(others.map(entry => entry.type)).size).toBe(14);
  });

  it('has every kind of issue, one of them on a fee that names no asset', () => {
    const issues = withIssues.flatMap(entry => figures.issuesOf(entry));
    expect(withIssues).toHaveLength(8);
    expect([...new Set(issues.map(issue => issue.type))].sort()).toEqual([
      'missingHistory',
      'missingValue',
      'transactionLoop',
      'unlinkedInflow',
      'unlinkedOutflow',
      'unsupportedLabel',
    ]);
    expect(issues).toContainEqual(
      expect.objectContaining({ data: { assetPosition: 'fee', missingAmount: 0.3 } }),
    );
  });

  it('has a transfer between chains that changes the asset id, and a pair with two notes', () => {
    const pairs = entries.filter(entry => entry.type === 'transfer');
    expect(pairs.some(({ records: [out, incoming] }) => out.out?.assetId !== incoming?.in?.assetId)).toBe(
      true,
    );
    expect(pairs.some(({ records }) => records.every(record => record.notes !== ''))).toBe(true);
  });
});

// Months of different length, the leap day and years far ahead shift every date of the plan.
describe.each([
  '2026-01-01T00:00:00Z',
  '2026-03-31T23:59:00Z',
  '2028-02-29T08:00:00Z',
  '2033-10-15T12:00:00Z',
])('the demo data of %s', now => {
  it('never spends what is not there, but for the missing history', () => {
    const data = demo(now).figures;
    const overdrawn = data.movements.filter(movement => movement.balance < 0);
    expect(data.entries).toHaveLength(400);
    expect(new Set(overdrawn.map(({ entry }) => data.issuesOf(entry)[0]?.type))).toEqual(
      new Set(['missingHistory']),
    );
    expect(data.positions.every(position => position.amount > 0)).toBe(true);
    expect(data.positions.some(position => position.widgetId === 108)).toBe(false);
    expect(data.entries.filter(entry => data.issuesOf(entry).length > 0)).toHaveLength(8);
  });
});

it('is the same in every run', () => {
  expect(demo().figures.entries).toEqual(entries);
  // Written down, so that a price can depend neither on the time of the run nor on what was asked before.
  expect(priceOn(dayOf(Date.UTC(2026, 4, 20)), 'btc', 'eur')).toMatchInlineSnapshot(`84575.69`);
  expect(priceOn(dayOf(Date.UTC(2024, 0, 1) + DAY / 2), 'eth', 'usd')).toMatchInlineSnapshot(`2637.46`);
});
