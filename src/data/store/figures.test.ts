import { TestBed } from '@angular/core/testing';
import { flattenIntegrations } from '@core/integrations/integration-type';
import { roundTo } from '@core/numbers/numbers';
import { SortingDirection } from '@core/vocabulary/sorting';
import { BalanceDataService } from '@data/balances/balance-data.service';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardDataService } from '@data/dashboard/dashboard-data.service';
import { IntegrationDataService } from '@data/integrations/list/integration-data.service';
import { connectTo, createLocalBackEnd } from '@data/local-back-end.fixture';
import { TaxOptimizationDataService } from '@data/tax/optimization/tax-optimization-data.service';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import { LedgerDataService } from '@data/transactions/ledger/ledger-data.service';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { firstValueFrom } from 'rxjs';

const everything = { pagination: { page: 1, size: 1000, items: 0 } };
const list = { meta: { page: 1, pageSize: 1000, sortDir: SortingDirection.ASCENDING }, filter: {} };

const sum = <Row>(rows: readonly Row[], pick: (row: Row) => number | undefined): number =>
  roundTo(
    rows.reduce((total, row) => total + (pick(row) ?? 0), 0),
    2,
  );

/** The demo user counts in euros, which neither gain nor lose. */
describe('figures of different domains', () => {
  let balances: BalanceDataService;
  let dashboard: DashboardDataService;
  let integrations: IntegrationDataService;

  beforeEach(async () => {
    await connectTo(await createLocalBackEnd());
    balances = TestBed.inject(BalanceDataService);
    dashboard = TestBed.inject(DashboardDataService);
    integrations = TestBed.inject(IntegrationDataService);
  });

  afterEach(() => void vi.unstubAllGlobals());

  it('come to one total', async () => {
    const { overallByBaseBasket: total } = await firstValueFrom(balances.getOverallBalance());
    const holdings = await firstValueFrom(balances.getGroupedBalances(everything));
    const allocation = await firstValueFrom(balances.getBalanceAllocation(7));
    const chart = await firstValueFrom(dashboard.getDashboardChart({ days: TimeScale.ALL }));
    const { data } = await firstValueFrom(integrations.getIntegrations(everything));
    expect({
      holdings: holdings.totalBalanceSynced.valueByBaseBasket,
      rows: sum(holdings.data, row => row.synced.value),
      allocation: allocation.total,
      shares: sum(
        [...allocation.balances.map(row => row.fiatBalance), allocation.otherBalance!.value],
        Number,
      ),
      chart: chart.series[0]!.data.at(-1)!.value,
      integrations: sum(flattenIntegrations(data), integration => integration.balance),
    }).toEqual({
      holdings: total,
      rows: total,
      allocation: total,
      shares: total,
      chart: total,
      integrations: total,
    });
  });

  it('know the same gains, those that are realised and those that are not', async () => {
    const performance = await firstValueFrom(dashboard.getPerformance());
    const holdings = await firstValueFrom(balances.getGroupedBalances(everything));
    const unrealized = await firstValueFrom(
      TestBed.inject(TaxOptimizationDataService).loadUnrealizedAssets({
        page: 1,
        pageSize: 1000,
        filter: {},
      }),
    );
    expect(sum(holdings.data, row => row.gain)).toBe(performance.unrealizedReturns);
    expect(sum(unrealized.data, row => row.gainLoss)).toBe(performance.unrealizedReturns);

    const reports = TestBed.inject(ReportDataService);
    const years = await Promise.all(
      [2023, 2024, 2025, 2026].map(year => firstValueFrom(reports.getTaxResults(year))),
    );
    const results = years.flatMap(year => year.taxationStatementSummaries);
    expect(sum(results, result => result.totalGain)).toBe(performance.realizedReturns);

    const { transactions } = await firstValueFrom(
      TestBed.inject(TransactionDataService).getTransactions(list),
    );
    const sales = results.filter(result => result.taxationStatementType.key !== 'income');
    // Both halves of a pair carry the figures of the pair.
    const figures = transactions.map(({ single, linked }) => single ?? linked.out);
    expect(sum(figures, ({ taxOutGain = 0, taxFeeGain = 0 }) => taxOutGain + taxFeeGain)).toBe(
      sum(sales, sale => sale.totalGain),
    );
  });

  /** With the gains of a whole list right, two swapped figures of each row would still pass. */
  it.each<[string, () => Promise<[number | undefined, number | undefined, number | undefined][]>]>([
    [
      'market value, cost and gain of holdings',
      async () =>
        (await firstValueFrom(balances.getGroupedBalances(everything))).data
          .flatMap(row => ('groupId' in row ? row.balances : row))
          .map(({ calculated, overallCost, gain }) => [calculated.value, overallCost, gain]),
    ],
    [
      'market value, cost and gain of unrealized gains',
      async () =>
        (
          await firstValueFrom(
            TestBed.inject(TaxOptimizationDataService).loadUnrealizedAssets({
              page: 1,
              pageSize: 1000,
              filter: {},
            }),
          )
        ).data.map(({ marketValue, costBase, gainLoss }) => [marketValue, costBase, gainLoss]),
    ],
    [
      'proceeds, cost basis and gain of what was sold',
      async () => {
        const transactions = TestBed.inject(TransactionDataService);
        const trades = await getTrades();
        const items = await Promise.all(
          trades.map(({ id }) => firstValueFrom(transactions.getCostBasisForTransaction(id))),
        );
        return items
          .flat()
          .filter(({ gain }) => gain)
          .map(({ proceeds, costBasis, gain }) => [proceeds, costBasis, gain]);
      },
    ],
    [
      'value in, value out and gain of trades',
      async () =>
        (await getTrades()).map(({ taxInValue, taxOutValue, taxOutGain }) => [
          taxInValue,
          taxOutValue,
          taxOutGain,
        ]),
    ],
  ])('%s fit together in each row', async (_, getRows) => {
    const rows = await getRows();
    expect(rows.length).toBeGreaterThan(3);
    const differences = rows.map(([value = NaN, cost = NaN]) => roundTo(value - cost, 2));
    expect(rows.map(([, , gain]) => gain && roundTo(gain, 2))).toEqual(differences);
  });

  async function getTrades() {
    const { transactions } = await firstValueFrom(
      TestBed.inject(TransactionDataService).getTransactions({ ...list, filter: { label: 'trade' } }),
    );
    return transactions.flatMap(({ single }) => single ?? []);
  }

  it('hold in each integration what its ledger leaves there', async () => {
    const { data } = await firstValueFrom(integrations.getIntegrations(everything));
    const ledger = TestBed.inject(LedgerDataService);
    for (const { id, name, balance, transactionCount } of flattenIntegrations(data)) {
      const page = await firstValueFrom(balances.getAssetBalances({ ...everything, widgetId: id }));
      const { items } = await firstValueFrom(
        ledger.getLedgerItems({ ...list, filter: { integration: String(id) } }),
      );
      const left = new Map(items.map(item => [item.asset.ticker, item.balance]));
      expect({
        name,
        balance: sum(page.balances, row => row.synced.value),
        amounts: page.balances.map(row => [row.asset.ticker, row.calculated.amount]),
        transactionCount: new Set(items.map(item => item.transactionId)).size,
      }).toEqual({
        name,
        balance,
        amounts: page.balances.map(row => [row.asset.ticker, left.get(row.asset.ticker)]),
        transactionCount,
      });
    }
  });
});
