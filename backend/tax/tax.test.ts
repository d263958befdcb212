/*
 * Runs the tax calls through a test client and mostly checks that separate answers agree with each
 * other: reports with results, results with transactions, and the optimizer with the summary. The
 * tests share `client` and `token`, which are renewed before each test, and a test for another
 * account replaces the token before its first call. Time stands on a fake clock that moves only
 * when a test moves it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { OverallBalanceAnswer } from '../../src/data/balances/balances.wire';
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
import { BRITISH_EMAIL, DEMO_EMAIL, MANY_EMAIL, UNCALCULATED_EMAIL } from '../users/demo-users';

let client: TestClient;
let token: string;

beforeEach(async () => {
  // Only `Date` is faked, so real timers and promises still let the calls finish. On this day 2025
  // is over in both the calendar year and the British tax year. The clock is set before the client
  // exists, so sign-in already sees the fake date.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-05-20T12:00:00Z') });
  // Tests that let a calculation end wait the same 5 seconds; change both together.
  client = new TestClient({ seconds: 5 });
  token = await client.signIn();
});

afterEach(() => {
  // Without this the fake date would stay in place after the test.
  vi.useRealTimers();
});

/**
 * Reads `client` and `token` at the time of the call, so assigning a new token is enough to switch
 * the user.
 */
const read = <T>(name: CallName, query: Record<string, string | number | boolean> = {}) =>
  client.read<T>(name, { token, query });
const send = <T>(name: CallName, body: unknown = {}) => client.read<T>(name, { token, body });
/**
 * Moves the fake clock without really waiting: `wait(5)` at 12:00:00 makes it 12:00:05.
 */
const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);
const summary = () => read<OptimizationSummary>('GET TAX /v3/tax-optimization/summary');
const reports = (year: number) => read<CalculatedTaxReportsAnswer>(`GET TAX /calculated-tax-reports/${year}`);

describe('a calculation', () => {
  it('runs for a while and brings the figures up to date', async () => {
    const status = () => read<RecalculationStatusAnswer>('GET TAX /v3/recalculation/status');
    expect(await summary()).toMatchObject({ shouldCalculate: false });
    // Marking an asset as spam changes what the figures rest on, so the summary must ask for a new
    // calculation.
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
    // The account starts with one successful calculation of 2025. The running one must not count
    // yet, nor appear in the list.
    expect(await result()).toMatchObject({ status: 'PROCESSING', totalSuccessfulCalculations: 1 });
    expect((await reports(2025)).reports).toHaveLength(1);
    wait(5);
    expect(await result()).toMatchObject({ status: 'COMPLETED', totalSuccessfulCalculations: 2 });
    // Neither report is a favourite, so the newer one comes first; its number 2 shows in the
    // title.
    expect((await reports(2025)).reports.map(report => report.title)).toEqual([
      'Tax report 2025 (2)',
      'Tax report 2025',
    ]);
    // Calculating 2025 must leave 2026 untouched.
    expect(await read('GET TAX /report/result/2026')).toMatchObject({ status: 'EMPTY' });
  });

  it('of a year ends as ordered, once', async () => {
    // Each pair is an ending and the number of successes after it. The count starts at 1, both
    // errors leave it there, and a fallback counts as a success, which gives 2 and then 3.
    const endings: [string, number][] = [
      ['ERROR', 1],
      ['VALIDATION_ERROR', 1],
      ['COMPLETED_WITH_FALLBACK', 2],
      ['COMPLETED', 3],
    ];
    expect((await client.control({ endCalculation: 'BADLY' })).status).toBe(400);
    for (const [status, totalSuccessfulCalculations] of endings) {
      // Nothing is ordered for the last round. It ends as COMPLETED only if the ending ordered
      // before it was used up by its own calculation.
      if (status !== 'COMPLETED') await client.control({ endCalculation: status });
      await send('POST TAX /report/calculate/2025');
      wait(5);
      expect(await read('GET TAX /report/result/2025')).toMatchObject({
        status,
        totalSuccessfulCalculations,
      });
      // A failed calculation must not leave a report, so the list grows in step with the
      // successes.
      expect((await reports(2025)).reports).toHaveLength(totalSuccessfulCalculations);
    }
  });

  it('removes the oldest of 30 reports of its year', async () => {
    token = await client.signIn(MANY_EMAIL);
    // ISO times sort as text in order of time, so the oldest report comes first here, whatever the
    // favourites are.
    const timesOf = ({ reports: all }: CalculatedTaxReportsAnswer) =>
      all.map(report => report.calculatedAt).sort();
    const before = await reports(2025);
    expect(before).toMatchObject({ favoriteCount: 10, reports: { length: 30 } });
    await send('POST TAX /report/calculate/2025');
    wait(5);
    // Of the 30 old reports the first must be gone: the oldest 29 of the new list are numbers 2 to
    // 30 of the old one, and the new report is the thirtieth.
    expect(timesOf(await reports(2025)).slice(0, 29)).toEqual(timesOf(before).slice(1));
    expect((await reports(2025)).reports).toHaveLength(30);
    // The limit holds for each year, so the report of 2024 has to survive.
    expect((await reports(2024)).reports).toHaveLength(1);
  });

  it('has never run for a new account with data', async () => {
    token = await client.signIn(UNCALCULATED_EMAIL);
    expect(await read('GET TAX /v3/recalculation/status')).toMatchObject({ status: 'EMPTY' });
    // No income category exists in these figures yet, hence null and not a return of zero.
    expect(await summary()).toMatchObject({ shouldCalculate: true, nonOptimizableReturn: null });
    expect((await reports(2025)).reports).toEqual([]);
  });
});

it.each([DEMO_EMAIL, MANY_EMAIL, BRITISH_EMAIL])('reports the results of %s', async email => {
  token = await client.signIn(email);
  const { taxationStatementSummaries } = await read<TaxResultsAnswer>('GET TAX /report/results/2025');
  const totals = (taxationStatementSummaries ?? []).map(summary => {
    // The rows of a category must add up to its total; a category without rows counts as 0.
    const rows = (summary.labelSummary ?? []).reduce((sum, row) => sum + row.gain, 0);
    expect(rows).toBeCloseTo(summary.totalGain ?? 0, 5);
    return [summary.taxationStatementType.shortTitle, summary.totalGain] as const;
  });
  await send('POST TAX /report/calculate/2025');
  wait(5);
  // The list puts favourites first, so the new report has to be found by its time.
  const [newest] = (await reports(2025)).reports.sort((a, b) => b.calculatedAt.localeCompare(a.calculatedAt));
  for (const gain of [newest?.taxableGain1, newest?.taxableGain2]) {
    // The report and the results are made by different code, yet title and value must be the same
    // in both.
    expect(totals).toContainEqual([gain?.title, gain?.value]);
  }
});

it('keeps favourites first, renames, downloads and deletes reports', async () => {
  await send('POST TAX /report/calculate/2024');
  wait(5);
  // There was one report of 2024 before, so index 1 is the older of two. Making it a favourite
  // must move it to the front.
  const id = (await reports(2024)).reports[1]?.taxReportId ?? '';
  await client.read(`PATCH TAX /report/${id}`, { token, body: { isFavorite: true } });
  // A second call is needed, because one change sets either the title or the favourite mark.
  await client.read(`PATCH TAX /report/${id}`, { token, body: { title: 'Final' } });
  expect(await reports(2024)).toMatchObject({ favoriteCount: 1, reports: [{ title: 'Final' }, {}] });

  const { reportParts } = await read<ReportDownloadAnswer>(`GET TAX /report/download/${id}`);
  for (const { downloadUrl } of reportParts ?? []) {
    expect((await client.app.request(downloadUrl)).status).toBe(200);
  }
  await client.read(`DELETE TAX /report/${id}`, { token });
  expect((await reports(2024)).reports).toHaveLength(1);
});

// The British tax year starts on 6 April, so its 2025 reaches into April 2026. The dates must
// match the range that the results use.
it.each([
  [DEMO_EMAIL, '2025-01-01', '2025-12-31'],
  [MANY_EMAIL, '2025-01-01', '2025-12-31'],
  [BRITISH_EMAIL, '2025-04-06', '2026-04-05'],
])('links each row of the results of %s to as many transactions as it counts', async (email, first, last) => {
  token = await client.signIn(email);
  const { taxationStatementSummaries } = await read<TaxResultsAnswer>('GET TAX /report/results/2025');
  const rows = (taxationStatementSummaries ?? []).flatMap(
    ({ taxationStatementType: { key }, labelSummary }) =>
      (labelSummary ?? []).map(({ label, transactions }) => ({ key, label, transactions })),
  );
  // Keeps the loop below from passing with hardly any rows to check.
  expect(rows.length).toBeGreaterThan(5);
  // Rows with these two labels are found among the transactions by their issue, all others by
  // their type.
  const issueOf: Record<string, string> = { deposit: 'unlinkedInflow', withdrawal: 'unlinkedOutflow' };
  for (const { key, label, transactions } of rows) {
    // Only the total in `meta` matters, so a page of one transaction is enough.
    const { meta } = await read<TransactionsAnswer>('GET MAIN /v1/transactions', {
      page: 1,
      pageSize: 1,
      isSpam: false,
      taxCategories: key,
      dateStart: `${first}T00:00:00.000`,
      dateEnd: `${last}T23:59:59.999`,
      ...(issueOf[label] ? { issues: issueOf[label] } : { types: label }),
    });
    // Key and label stand on both sides so that a failure names the row.
    expect({ key, label, transactions: meta.total }).toEqual({ key, label, transactions });
  }
});

describe.each([DEMO_EMAIL, MANY_EMAIL])('the optimiser of %s', email => {
  // Runs after the outer `beforeEach`, so this token replaces the one of the default account.
  beforeEach(async () => {
    token = await client.signIn(email);
  });

  const pagination = { page: 1, pageSize: 50, sortKey: 'gainLoss', sortDir: 'DESC' };
  const assets = (filter: object = {}) =>
    send<UnrealizedAssetsAnswer>('POST TAX /v3/tax-optimization/assets', { pagination, filter });
  const sum = (rows: { gainLoss: number }[]) => rows.reduce((whole, row) => whole + row.gainLoss, 0);

  it('lists the losses and gains that the summary names', async () => {
    const { harvestableLosses, optimizableReturn } = await summary();
    const short = optimizableReturn?.detailsPerTaxCategory[0];
    // One filter is sent as a single value and the other as a list, then the other way round, as
    // the call must take both forms.
    const losses = await assets({ taxCategories: 'short', performanceTypes: ['loss'] });
    const gains = await assets({ taxCategories: ['short'], performanceTypes: 'gain' });
    // Losses are negative numbers, and the summary names the same amount in two places.
    expect(harvestableLosses).toBeLessThan(0);
    expect(short?.unrealizedLosses).toBe(harvestableLosses);
    expect(sum(losses.data)).toBeCloseTo(harvestableLosses, 5);
    expect(sum(gains.data)).toBeCloseTo(short?.unrealizedGains ?? 0, 5);
  });

  it('breaks an asset down into integrations and tranches that add up to it', async () => {
    // The rows are sorted by falling `gainLoss`, so this is the asset with the highest gain.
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
    // The suggestion goes back unchanged, which checks that null and empty lists mean the same
    // when a selection is written and when it is read.
    const after = await send<SimulatedSaleAnswer>('POST TAX /v3/tax-optimization/simulate-sale', selection);
    const { soldTranches, salesValue, postSalesPortfolioValue } = after.simulatedSaleDetails;
    expect(soldTranches.totalTranchesSold).toBe(selection.totalTranchesSold);
    const total = await read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall');
    // A sale only moves value: what is sold and what remains must add up to the whole balance.
    expect(salesValue + postSalesPortfolioValue).toBeCloseTo(total.overallByBaseBasket, 5);
    const [short, long] = after.optimizableReturn?.detailsPerTaxCategory ?? [];
    const realized = before.optimizableReturn?.detailsPerTaxCategory[0]?.total ?? 0;
    // With 100 realized and losses of -30 to harvest, the short-term return must come to 70.
    if (mode === 'maximumLosses') {
      expect(short?.simulatedReturn).toBeCloseTo(realized + before.harvestableLosses, 5);
    } else {
      // Both other modes sell long-term lots, but only `sellEverything` touches short-term ones.
      // For `taxFree` the short-term assets are null.
      expect(long?.soldAssets?.assets.length).toBeGreaterThan(0);
      expect(Boolean(short?.soldAssets)).toBe(mode === 'sellEverything');
    }
  });

  it('sells nothing when nothing is selected', async () => {
    // Null means nothing here; an empty list would sell everything.
    const selection = { totalTranchesSold: 0, assets: null };
    const { simulatedSaleDetails } = await send<SimulatedSaleAnswer>(
      'POST TAX /v3/tax-optimization/simulate-sale',
      selection,
    );
    expect(simulatedSaleDetails).toMatchObject({ soldAssets: null, salesValue: 0 });
  });
});
