/*
 * Tests the computed figures in two ways. The first suite takes generated portfolios and checks
 * that totals, charts, lots and tax reports agree with each other, without naming any expected
 * amount. The second starts from an empty portfolio, writes a few transactions and compares gains,
 * costs and issues with numbers worked out by hand. Both run on the same fixed time, so ages and
 * tax periods do not drift.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type { Label } from '../../src/data/transactions/transactions.wire';
import { DAY } from './days';
import { groupBy } from './grouping';
import { Portfolio } from './portfolio';
import { sumUp } from './positions';
import type { TransactionRecord } from './records';
import { sumCents, units } from './rounding';
import { realized, reportFigures, taxYear } from './tax-years';

/**
 * Months count from 0 in `Date.UTC`, so this is noon on 20 May 2026.
 */
const NOW = Date.UTC(2026, 4, 20, 12);

describe.each([
  ['demo', 'eur'],
  ['demo', 'gbp'],
  ['many', 'eur'],
] as const)('the figures of the %s data in %s', (kind, currency) => {
  // Built once per row and shared by its tests, which only read from it.
  const { figures } = new Portfolio({ kind, now: () => new Date(NOW), seconds: 5, currency });

  it('add up to one total, which is the last point of every chart', () => {
    // Each integration is summed and rounded by itself first, so this also catches cents that get
    // lost between the parts and the total.
    const byIntegration = [...groupBy(figures.positions, position => position.widgetId).values()];
    const { history, total } = figures;
    expect(sumCents(byIntegration, positions => sumUp(positions).syncedValue)).toBe(total);
    expect(
      [history.daily(NOW), history.daily(NOW, 30), history.hourly(NOW, 1)].map(all => all.at(-1)),
    ).toEqual(Array.from({ length: 3 }, () => ({ time: NOW, value: total })));
  });

  it('have charts that agree where they show the same moment', () => {
    const [week, all] = [figures.history.hourly(NOW, 7), figures.history.daily(NOW)];
    const shared = week.filter(point => all.some(other => other.time === point.time));
    // Seven days by the hour reach back 168 steps, and every 24th of them is also a daily point: 0
    // to 7 days ago makes eight.
    expect(shared).toHaveLength(8);
    expect(all).toEqual(expect.arrayContaining(shared));
  });

  it('have lots that add up to the balances, in amount and in value', () => {
    for (const { amount, value, lots } of figures.positions) {
      // The sum of fractions is rounded like the balance before comparing, as floating point
      // addition leaves tiny remainders.
      expect(units(lots.reduce((sum, lot) => sum + lot.amount, 0))).toBe(amount);
      expect(sumCents(lots, lot => lot.value)).toBe(value);
    }
  });

  it('realize over all years what the reports of the years say', () => {
    // The years have to cover all the data. `realizedGain` knows no range, so a booking outside
    // them would make the two sides differ.
    const years = [2023, 2024, 2025, 2026].map(year => taxYear(year));
    const categories = ['short', 'long', 'income'] as const;
    const parts = years.flatMap(range => categories.map(key => realized(figures, range, key).gain));
    expect(sumCents(parts, part => part)).toBe(figures.realizedGain);
  });

  it('know that a British tax year begins in April', () => {
    const counts = (country: string) =>
      [2022, 2023, 2024, 2025, 2026].map(year => reportFigures(figures, year, country).transactionCount);
    expect(counts('gb')).not.toEqual(counts('de'));
    // Another start of the year moves entries from one year to another, but all years together
    // must still hold every counted entry exactly once.
    expect(sumCents(counts('gb'), count => count)).toBe(figures.countedEntries().length);
  });
});

describe('first in, first out', () => {
  const WALLET = 501;
  let portfolio: Portfolio;

  beforeEach(() => {
    portfolio = new Portfolio({ kind: 'empty', now: () => new Date(NOW), seconds: 5 });
    // The second wallet is there for the transfer test, which needs somewhere to send to.
    for (const id of [WALLET, WALLET + 1]) {
      portfolio.integrations.add({ id, name: 'Wallet', type: 'manual', createdAt: NOW });
    }
  });

  function write(daysAgo: number, type: Label, legs: Partial<TransactionRecord>): TransactionRecord {
    // `legs` is spread last, so a test can replace any default, such as the wallet or the time.
    // The record is returned for tests that link or change it afterwards.
    const record: TransactionRecord = {
      id: portfolio.transactions.nextId(),
      widgetId: WALLET,
      type,
      time: NOW - daysAgo * DAY,
      txId: '',
      notes: '',
      source: 'manual',
      importedAt: NOW,
      ...legs,
    };
    portfolio.change(() => portfolio.transactions.add(record));
    return record;
  }

  const btc = (amount: number) => ({ assetId: 'btc', amount });
  const eur = (amount: number) => ({ assetId: 'eur', amount });
  // A function, because the figures have to be read after the test has written its transactions.
  const gains = () => {
    const range = { start: 0, end: NOW };
    return {
      short: realized(portfolio.figures, range, 'short').gain,
      long: realized(portfolio.figures, range, 'long').gain,
    };
  };

  it('sells the oldest lots and splits the gain by how long each was held', () => {
    write(800, 'deposit', { in: eur(3000) });
    write(700, 'trade', { out: eur(1000), in: btc(1) });
    write(100, 'trade', { out: eur(2000), in: btc(1) });
    // The first lot has been held for 690 days and counts as long, the second for 90 days and
    // counts as short.
    write(10, 'trade', { out: btc(1.5), in: eur(4500) });
    // A whole lot for 3000 that cost 1000, and half a lot for 1500 that cost 1000.
    expect(gains()).toEqual({ short: 500, long: 2000 });
    // Half of the second lot is left, with half of its cost of 2000.
    expect(sumUp(portfolio.figures.positions.filter(({ asset }) => asset.id === 'btc')).cost).toBe(1000);
  });

  it('takes day and cost along in a transfer', () => {
    write(800, 'deposit', { in: eur(1000) });
    write(700, 'trade', { out: eur(1000), in: btc(1) });
    const out = write(20, 'withdrawal', { out: btc(1) });
    const incoming = write(19, 'deposit', { in: btc(1), widgetId: WALLET + 1 });
    portfolio.change(() => portfolio.transactions.link('transfer', out.id, incoming.id));
    // The coin came into this wallet only 9 days before the sale. The gain is long, and 4000,
    // because the transfer keeps the purchase 690 days earlier and its cost of 1000.
    write(10, 'trade', { out: btc(1), in: eur(5000), widgetId: WALLET + 1 });
    expect(gains()).toEqual({ short: 0, long: 4000 });
  });

  it('asks for the history that is missing and lets a later inflow make up for it', () => {
    // Nothing was bought before, so both the 0.5 sold and the fee of 0.1 are missing, together
    // 0.6.
    const sale = write(30, 'trade', { out: btc(0.5), in: eur(100), fee: btc(0.1) });
    const issues = () => portfolio.figures.entries.flatMap(entry => portfolio.figures.issuesOf(entry));
    expect(issues()[0]?.data).toEqual({ assetPosition: 'out', assetId: 'btc', missingAmount: 0.6 });
    // Of this later inflow, 0.6 fills the gap and 0.4 stays as a lot.
    write(5, 'nonTaxableIn', { in: btc(1) });
    expect(portfolio.figures.positions.find(({ asset }) => asset.id === 'btc')?.lots[0]?.amount).toBe(0.4);
    // The explicit time overrides the 30 days and puts the inflow one second before the sale, so
    // the missing 0.6 is there when it is needed.
    write(30, 'autoBalancingIn', { in: btc(0.6), time: sale.time - 1000 });
    expect(issues()).toEqual([]);
  });

  it('takes what a user says over the price of the market', () => {
    const reward = write(10, 'staking', { in: btc(2) });
    // Two btc at the user's rate of 50 make an income of 100, whatever the market price of that
    // day is.
    portfolio.change(() => (reward.rates = { in: 50 }));
    expect(realized(portfolio.figures, { start: 0, end: NOW }, 'income').gain).toBe(100);
  });
});
