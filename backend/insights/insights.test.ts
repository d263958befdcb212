import { beforeEach, describe, expect, it } from 'vitest';
import type { OverallBalanceAnswer } from '../../src/data/balances/balances.wire';
import type {
  ActivityAnswer,
  ActivityDetailAnswer,
  DashboardChartAnswer,
  InsightsAnswer,
  PerformanceAnswer,
} from '../../src/data/dashboard/dashboard.wire';
import type { TransactionsAnswer } from '../../src/data/transactions/transactions.wire';
import type { CallName } from '../http/calls';
import { TestClient } from '../http/test-client';

let client: TestClient;
let token: string;

beforeEach(async () => {
  client = new TestClient();
  token = await client.signIn();
});

const read = <T>(name: CallName, query: Record<string, string | number | boolean> = {}) =>
  client.read<T>(name, { token, query });
const chart = async (days: string) => {
  const { data } = await read<DashboardChartAnswer>('GET MAIN /v1/chart/dashboard', { days });
  return data.series[0]?.data ?? [];
};

describe('the chart', () => {
  it.each([
    ['1', 25],
    ['7', 169],
    ['30', 31],
    ['182', 183],
    ['365', 366],
    ['all', 1097],
  ])('of %s days ends with the total', async (days, length) => {
    const points = await chart(days);
    const { overallByBaseBasket } = await read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall');
    expect(points).toHaveLength(length);
    expect(points.at(-1)).toEqual({ time: Date.UTC(2026, 4, 20, 12) / 1000, value: overallByBaseBasket });
    expect(points.every((point, index) => point.time > (points[index - 1]?.time ?? 0))).toBe(true);
  });

  it('is empty for a new user', async () => {
    token = await client.signIn('new@example.com');
    expect(await chart('all')).toEqual([]);
    expect(await read<InsightsAnswer>('GET MAIN /v1/insights')).toMatchObject({ investorSince: null });
  });
});

it('has one all-time high in chart, performance and insights', async () => {
  const { data } = await read<PerformanceAnswer>('GET MAIN /v1/chart/performance');
  const { portfolioAllTimeHigh } = await read<InsightsAnswer>('GET MAIN /v1/insights');
  const highest = Math.max(...(await chart('all')).map(point => point.value ?? 0));
  expect([data.portfolioAllTimeHigh, portfolioAllTimeHigh?.value]).toEqual([highest, highest]);
});

it('gains what the portfolio is worth above its cost, apart from the reported difference', async () => {
  const { data } = await read<PerformanceAnswer>('GET MAIN /v1/chart/performance');
  const integrations = await read<{ data: { valueDifference?: number }[] }>('GET MAIN /v2/integrations', {
    page: 1,
    pageSize: 100,
  });
  const { overallByBaseBasket } = await read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall');
  const difference = integrations.data.reduce((sum, item) => sum + (item.valueDifference ?? 0), 0);
  const worth = overallByBaseBasket - difference;
  expect((data.unrealizedReturns ?? 0) + (data.costBasis ?? 0)).toBeCloseTo(worth, 5);
});

describe('activity', () => {
  const range = { dateStart: '2025-06-01T00:00:00.000', dateEnd: '2026-03-31T23:59:59.999' };

  it('counts what the transactions list shows', async () => {
    const { data, otherTypes } = await read<ActivityAnswer>('GET MAIN /v1/activity', range);
    const count = (query: object) =>
      read<TransactionsAnswer>('GET MAIN /v1/transactions', {
        page: 1,
        pageSize: 1,
        isSpam: false,
        ...range,
        ...query,
      });
    const shown = Object.values(data).reduce((sum, share) => sum + share.count, otherTypes?.count ?? 0);
    expect(shown).toBe((await count({})).meta.total);
    expect(data.staking?.count).toBe((await count({ types: 'staking' })).meta.total);
  });

  it('splits trades into gains, losses, purchases, sales and fees', async () => {
    const details = await read<ActivityDetailAnswer>('GET MAIN /v1/activity/trade', { page: 1, pageSize: 5 });
    expect(details.data.map(row => row.type)).toEqual(['gain', 'loss', 'buy', 'sell', 'fee']);
    expect(details.data[1]?.value).toBeLessThan(0);
  });

  it('adds the assets of other types up to the whole', async () => {
    const query = { page: 1, pageSize: 100, ...range };
    const details = await read<ActivityDetailAnswer>('GET MAIN /v1/activity/staking', query);
    const sum = (pick: (row: (typeof details.data)[number]) => number) =>
      details.data.reduce((whole, row) => whole + pick(row), 0);
    expect(sum(row => row.transactions)).toBe(details.totalTransactions);
    expect(sum(row => row.value)).toBeCloseTo(details.totalValue, 5);
  });
});
