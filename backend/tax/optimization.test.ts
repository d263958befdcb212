import { beforeEach, describe, expect, it } from 'vitest';
import type { OverallBalanceAnswer } from '../../src/data/balances/balances.wire';
import type {
  OptimizationSummary,
  RecalculationStatusAnswer,
  SaleSelection,
  SimulatedSaleAnswer,
  TaxAsset,
  Unrealized,
  UnrealizedAssetsAnswer,
  UnrealizedIntegrationsAnswer,
  UnrealizedTranchesAnswer,
} from '../../src/data/tax/tax.wire';
import type { CallName } from '../http/calls';
import { TestClient } from '../http/test-client';
import { DEMO_EMAIL, MANY_EMAIL, TRADER_EMAIL, UNCALCULATED_EMAIL } from '../users/demo-users';

const client = new TestClient();
let token: string;

const read = <T>(name: CallName, query: Record<string, string> = {}) =>
  client.read<T>(name, { token, query });
const send = <T>(name: CallName, body: unknown = {}) => client.read<T>(name, { token, body });

type SentAsset = Pick<TaxAsset, 'assetId' | 'basketId'>;

const pagination = { page: 1, pageSize: 100, sortKey: 'gainLoss', sortDir: 'DESC' };
const assets = async (filter: object = {}) =>
  (await send<UnrealizedAssetsAnswer>('POST TAX /v3/tax-optimization/assets', { pagination, filter })).data;
const integrations = async ({ assetId, basketId }: SentAsset, filter: object = {}) => {
  const body = { pagination, assetId, basketId, filter };
  return (await send<UnrealizedIntegrationsAnswer>('POST TAX /v3/tax-optimization/integrations', body)).data;
};
const tranches = async (integrationId: number, { assetId, basketId }: SentAsset, filter: object = {}) => {
  const name = `POST TAX /v3/tax-optimization/${integrationId}/tranches` as const;
  return (await send<UnrealizedTranchesAnswer>(name, { pagination, assetId, basketId, filter })).data;
};
const suggest = (mode: string) =>
  read<SaleSelection>('GET TAX /v3/tax-optimization/quick-optimizer', { mode });
const simulate = (selection: SaleSelection) =>
  send<SimulatedSaleAnswer>('POST TAX /v3/tax-optimization/simulate-sale', selection);

/** The figures of a row as its parts give them. */
function sumOf(rows: (Unrealized & { totalTranches?: number })[]) {
  const sum = (pick: (row: (typeof rows)[number]) => number) =>
    expect.closeTo(
      rows.reduce((whole, row) => whole + pick(row), 0),
      5,
    ) as number;
  return {
    balance: sum(row => row.balance),
    costBase: sum(row => row.costBase),
    marketValue: sum(row => row.marketValue),
    gainLoss: sum(row => row.gainLoss),
    totalTranches: sum(row => row.totalTranches ?? 1),
  };
}

describe.each([DEMO_EMAIL, MANY_EMAIL])('the unrealized gains of %s', email => {
  beforeEach(async () => {
    token = await client.signIn(email);
  });

  it('add up from tranches to integrations to assets, also within a tax category', async () => {
    const filter = { taxCategories: ['short'] };
    const rows = await assets(filter);
    expect(rows.length).toBeGreaterThan(5);
    for (const row of rows) {
      const places = await integrations(row.asset, filter);
      expect(row).toMatchObject(sumOf(places));
      for (const place of places) {
        const parts = await tranches(place.integration.integrationId, row.asset, filter);
        expect(place).toMatchObject(sumOf(parts));
      }
    }
  });

  it('change by what is left of a suggestion after a part of it was unticked', async () => {
    const suggestion = await suggest('maximumLosses');
    const parts = (suggestion.assets ?? []).flatMap(asset => asset.integrations ?? []);
    const unticked = parts.find(({ trancheIds }) => (trancheIds?.length ?? 0) > 1);
    unticked?.trancheIds?.pop();
    const { soldTranches, soldAssets, salesValue, postSalesPortfolioValue } = (await simulate(suggestion))
      .simulatedSaleDetails;

    expect(soldTranches.totalTranchesSold).toBe(suggestion.totalTranchesSold - 1);
    const { overallByBaseBasket } = await read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall');
    expect(salesValue + postSalesPortfolioValue).toBeCloseTo(overallByBaseBasket, 5);
    // The client then lists what was sold: coins by their basket, tokens by their id.
    const sold = soldAssets?.assets ?? [];
    const isToken = ({ type }: TaxAsset) => type === 'nft';
    const listed = await assets({
      assetIds: sold.filter(isToken).map(asset => asset.assetId),
      basketIds: sold.filter(asset => !isToken(asset)).map(asset => asset.basketId),
    });
    expect(listed.map(row => row.asset.assetId).sort()).toEqual(sold.map(asset => asset.assetId).sort());
  });
});

// Pages are tried out with these rarities: whoever changes data must not lose one.
it('has more assets than fit a page, one of them in 14 integrations, and tranches without a date', async () => {
  token = await client.signIn(MANY_EMAIL);
  expect((await assets()).length).toBeGreaterThan(50);
  expect(await integrations({ assetId: 'sol' })).toHaveLength(14);

  const time = expect.any(String) as string;
  const known: [string, object][] = [
    ['dot', { costBasisMethod: 'AVERAGE_COST', acquisitionTimeStart: time, acquisitionTimeEnd: time }],
    ['link', { costBasisMethod: 'FIFO', acquisitionTimeStart: time, acquisitionTimeEnd: null }],
    ['atom', { costBasisMethod: null, acquisitionTimeStart: null, acquisitionTimeEnd: null }],
  ];
  for (const [assetId, acquisition] of known) {
    expect(await tranches(1001, { assetId })).toMatchObject([{ acquisitionDate: null, ...acquisition }]);
  }
});

it('suggests whole assets and integrations with null as well as with an empty list', async () => {
  token = await client.signIn(MANY_EMAIL);
  const wholes = async (mode: string) => {
    const { assets: suggested } = await suggest(mode);
    const places = (suggested ?? []).map(asset => asset.integrations);
    const parts = places.flatMap(each => each ?? []).map(({ trancheIds }) => trancheIds);
    return [places, parts].map(level => [...new Set(level.filter(each => !each?.length).map(String))]);
  };
  expect(await wholes('taxFree')).toEqual([['null'], ['null']]);
  expect(await wholes('maximumLosses')).toEqual([[''], ['']]);
});

it('suggests nothing where nothing is tax-free', async () => {
  token = await client.signIn(TRADER_EMAIL);
  expect(await suggest('taxFree')).toEqual({ totalTranchesSold: 0, assets: null });
  expect(await read('GET TAX /v3/tax-optimization/summary')).toMatchObject({ nonOptimizableReturn: null });
});

it('knows no unrealized gains before the first calculation that succeeds', async () => {
  token = await client.signIn(UNCALCULATED_EMAIL);
  const calculate = async () => {
    await send('POST TAX /v3/recalculation');
    const { status } = await read<RecalculationStatusAnswer>('GET TAX /v3/recalculation/status');
    const { shouldCalculate } = await read<OptimizationSummary>('GET TAX /v3/tax-optimization/summary');
    return { status, shouldCalculate, rows: (await assets()).length };
  };
  expect(await assets()).toEqual([]);
  await client.control({ endCalculation: 'ERROR' });
  expect(await calculate()).toEqual({ status: 'ERROR', shouldCalculate: true, rows: 0 });
  expect(await calculate()).toEqual({ status: 'COMPLETED', shouldCalculate: false, rows: 3 });
});
