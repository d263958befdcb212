import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type {
  CalculatedTaxReportsAnswer,
  OptimizationSummary,
  RecalculationStatusAnswer,
  ReportDownloadAnswer,
  ReportResultAnswer,
  SaleSelection,
  SimulatedSaleAnswer,
  TaxResultsAnswer,
  UnrealizedAssetsAnswer,
  UnrealizedIntegrationsAnswer,
  UnrealizedTranchesAnswer,
} from '../../src/data/tax/tax.wire';
import type { TransactionsAnswer } from '../../src/data/transactions/transactions.wire';
import type { CallName } from '../http/calls';
import { TestClient } from '../http/test-client';

let client: TestClient;
let token: string;

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-05-20T12:00:00Z') });
  client = new TestClient({ seconds: 5 });
  token = await client.signIn();
});

afterEach(() => {
  vi.useRealTimers();
});

const read = <T>(name: CallName, query: Record<string, string | number | boolean> = {}) =>
  client.read<T>(name, { token, query });
const send = <T>(name: CallName, body: unknown = {}) => client.read<T>(name, { token, body });
const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);
const summary = () => read<OptimizationSummary>('GET TAX /v3/tax-optimization/summary');
const reports = (year: number) => read<CalculatedTaxReportsAnswer>(`GET TAX /calculated-tax-reports/${year}`);

describe('a calculation', () => {
  it('runs for a while and brings the figures up to date', async () => {
    const status = () => read<RecalculationStatusAnswer>('GET TAX /v3/recalculation/status');
    expect(await summary()).toMatchObject({ shouldCalculate: false });
    await send('POST MAIN /v1/assets/spam', { assetIds: ['dot'] });
    expect(await summary()).toMatchObject({ shouldCalculate: true });
    await send('POST TAX /v3/recalculation');
    expect(await status()).toMatchObject({ status: 'PROCESSING' });
    wait(5);
    expect(await status()).toMatchObject({ status: 'COMPLETED' });
    expect(await summary()).toMatchObject({ shouldCalculate: false });
  });

  it('of a year adds a report to its list', async () => {
    const result = () => read<ReportResultAnswer>('GET TAX /report/result/2025');
    await send('POST TAX /report/calculate/2025');
    expect(await result()).toMatchObject({ status: 'PROCESSING', totalSuccessfulCalculations: 1 });
    expect((await reports(2025)).reports).toHaveLength(1);
    wait(5);
    expect(await result()).toMatchObject({ status: 'COMPLETED', totalSuccessfulCalculations: 2 });
    expect((await reports(2025)).reports.map(report => report.title)).toEqual([
      'Tax report 2025 (2)',
      'Tax report 2025',
    ]);
    expect(await read('GET TAX /report/result/2026')).toMatchObject({ status: 'EMPTY' });
  });
});

it('keeps favourites first, renames, downloads and deletes reports', async () => {
  await send('POST TAX /report/calculate/2024');
  wait(5);
  const id = (await reports(2024)).reports[1]?.taxReportId ?? '';
  await client.read(`PATCH TAX /report/${id}`, { token, body: { isFavorite: true } });
  await client.read(`PATCH TAX /report/${id}`, { token, body: { title: 'Final' } });
  expect(await reports(2024)).toMatchObject({ favoriteCount: 1, reports: [{ title: 'Final' }, {}] });

  const { reportParts } = await read<ReportDownloadAnswer>(`GET TAX /report/download/${id}`);
  for (const { downloadUrl } of reportParts ?? []) {
    expect((await client.app.request(downloadUrl)).status).toBe(200);
  }
  await client.read(`DELETE TAX /report/${id}`, { token });
  expect((await reports(2024)).reports).toHaveLength(1);
});

it('links each row of the results to as many transactions as it counts', async () => {
  const { taxationStatementSummaries } = await read<TaxResultsAnswer>('GET TAX /report/results/2025');
  const rows = (taxationStatementSummaries ?? []).flatMap(
    ({ taxationStatementType: { key }, labelSummary }) =>
      (labelSummary ?? []).map(({ label, transactions }) => ({ key, label, transactions })),
  );
  expect(rows.length).toBeGreaterThan(5);
  for (const { key, label, transactions } of rows) {
    const { meta } = await read<TransactionsAnswer>('GET MAIN /v1/transactions', {
      page: 1,
      pageSize: 1,
      isSpam: false,
      taxCategories: key,
      dateStart: '2025-01-01T00:00:00.000',
      dateEnd: '2025-12-31T23:59:59.999',
      ...(label === 'withdrawal' ? { issues: 'unlinkedOutflow' } : { types: label }),
    });
    expect({ key, label, transactions: meta.total }).toEqual({ key, label, transactions });
  }
});

describe('the optimiser', () => {
  const pagination = { page: 1, pageSize: 50, sortKey: 'gainLoss', sortDir: 'DESC' };
  const assets = (filter: object = {}) =>
    send<UnrealizedAssetsAnswer>('POST TAX /v3/tax-optimization/assets', { pagination, filter });
  const sum = (rows: { gainLoss: number }[]) => rows.reduce((whole, row) => whole + row.gainLoss, 0);

  it('lists the losses and gains that the summary names', async () => {
    const { harvestableLosses, optimizableReturn } = await summary();
    const short = optimizableReturn?.detailsPerTaxCategory[0];
    const losses = await assets({ taxCategories: 'short', performanceTypes: ['loss'] });
    const gains = await assets({ taxCategories: ['short'], performanceTypes: 'gain' });
    expect(harvestableLosses).toBeLessThan(0);
    expect(short?.unrealizedLosses).toBe(harvestableLosses);
    expect(sum(losses.data)).toBeCloseTo(harvestableLosses, 5);
    expect(sum(gains.data)).toBeCloseTo(short?.unrealizedGains ?? 0, 5);
  });

  it('breaks an asset down into integrations and tranches that add up to it', async () => {
    const [asset] = (await assets()).data;
    const { assetId = '' } = asset?.asset ?? {};
    const integrations = await send<UnrealizedIntegrationsAnswer>(
      'POST TAX /v3/tax-optimization/integrations',
      {
        pagination,
        assetId,
        filter: {},
      },
    );
    expect(sum(integrations.data)).toBeCloseTo(asset?.gainLoss ?? 0, 5);
    const [integration] = integrations.data;
    const tranches = await send<UnrealizedTranchesAnswer>(
      `POST TAX /v3/tax-optimization/${integration?.integration.integrationId}/tranches`,
      { pagination: { page: 1, pageSize: 1000 }, assetId, filter: {} },
    );
    expect(tranches.meta.total).toBe(integration?.totalTranches);
    expect(sum(tranches.data)).toBeCloseTo(integration?.gainLoss ?? 0, 5);
  });

  it.each(['maximumLosses', 'taxFree', 'sellEverything'])('sells what the mode %s suggests', async mode => {
    const selection = await read<SaleSelection>('GET TAX /v3/tax-optimization/quick-optimizer', { mode });
    const before = await summary();
    const after = await send<SimulatedSaleAnswer>('POST TAX /v3/tax-optimization/simulate-sale', selection);
    expect(after.simulatedSaleDetails.soldTranches.totalTranchesSold).toBe(selection.totalTranchesSold);
    const [short, long] = after.optimizableReturn?.detailsPerTaxCategory ?? [];
    const realized = before.optimizableReturn?.detailsPerTaxCategory[0]?.total ?? 0;
    if (mode === 'maximumLosses') {
      expect(short?.simulatedReturn).toBeCloseTo(realized + before.harvestableLosses, 5);
    } else {
      expect(long?.soldAssets?.assets.length).toBeGreaterThan(0);
      expect(Boolean(short?.soldAssets)).toBe(mode === 'sellEverything');
    }
  });

  it('sells nothing when nothing is selected', async () => {
    const selection = { totalTranchesSold: 0, assets: null };
    const { simulatedSaleDetails } = await send<SimulatedSaleAnswer>(
      'POST TAX /v3/tax-optimization/simulate-sale',
      selection,
    );
    expect(simulatedSaleDetails).toMatchObject({ soldAssets: null, salesValue: 0 });
  });
});
