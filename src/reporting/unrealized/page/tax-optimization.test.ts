import { TestBed } from '@angular/core/testing';
import { GlobalStore } from '@data/store/global-store';
import { QuickOptimizerMode } from '@data/tax/optimization/quick-optimizer-selection';
import { SummaryTab } from '@data/tax/optimization/tax-summary';
import { UnrealizedSort } from '@data/tax/optimization/unrealized';
import { Subject, defer, of } from 'rxjs';
import { assetsAnswer, down, openUnrealizedPage, saleAnswer, summaryAnswer } from '../unrealized.fixture';
import type { UnrealizedData } from './reloads';
import { RELOADS } from './reloads';

const KINDS: Partial<Record<string, UnrealizedData>> = {
  '/tax-optimization/summary': 'summary',
  '/tax-optimization/assets': 'assets',
  '/tax-optimization/user-assets': 'filterOptions',
};

type Page = Awaited<ReturnType<typeof openUnrealizedPage>>;

const takeLoads = ({ takeAsked }: Page) =>
  takeAsked()
    .map(({ path }) => KINDS[path])
    .filter(Boolean)
    .sort();

const select = ({ assets }: Page, ticker: string, isSelected = true, tranchesCount = 3) =>
  assets.selectAssetEvent$.next({
    asset: { assetId: ticker.toLowerCase(), basketId: ticker.charCodeAt(0) },
    isSelected,
    tranchesCount,
    itemIndex: 0,
  });

const isBarOpen = async ({ settle }: Page) => {
  await settle();
  return !!document.querySelector('optimization-simulate-sell-snackbar');
};

afterEach(() => vi.useRealTimers());

describe('address', () => {
  it.each([
    ['/unrealized?year=3', '/unrealized?sort=gainLossDesc&tab=optimizable-return'],
    [
      '/unrealized?tab=non-optimizable-return&asset=basket_7&asset=asset_x&performanceType=loss',
      '/unrealized?asset=basket_7&asset=asset_x&performanceType=loss&sort=gainLossDesc&tab=non-optimizable-return',
    ],
    ['/unrealized?sort=gainLossAsc&tab=x', '/unrealized?sort=gainLossAsc&tab=optimizable-return'],
    ['/unrealized?sort=x&performanceType=x', '/unrealized?sort=gainLossDesc&tab=optimizable-return'],
  ])('%s leads to what %s tells', async (url, shown) => {
    const { address } = await openUnrealizedPage(url);
    expect(address()).toBe(shown);
  });

  it('asks for the list that it names', async () => {
    const { takeAsked, page } = await openUnrealizedPage(
      '/unrealized?sort=gainLossAsc&asset=basket_7&performanceType=loss',
    );
    const { body } = takeAsked().find(({ path }) => path === '/tax-optimization/assets')!;
    expect(body).toMatchObject({
      pagination: { page: 1, pageSize: 50, sortKey: 'gainLoss', sortDir: 'ASC' },
      filter: { basketIds: [7], performanceTypes: ['loss'] },
    });
    expect(page.prefilledFilter()).toEqual({ asset: ['basket_7'], performanceType: ['loss'] });
  });
});

it('loads when it opens what the table says', async () => {
  expect(takeLoads(await openUnrealizedPage())).toEqual([...RELOADS.pageEntered].sort());
});

// Each starts from a filter, an order and a selection.
const START = '?performanceType=loss&sort=gainLossAsc&tab=optimizable-return';
const BARE = '?sort=gainLossDesc&tab=optimizable-return';

it.each<
  [string, (page: Page) => unknown, readonly UnrealizedData[], string, { count: number; bar: boolean }]
>([
  [
    'another filter',
    ({ page }) => page.filterChangeEvent$.next({ taxCategories: ['short'] }),
    RELOADS.filterOrSortChanged,
    '?taxCategories=short&sort=gainLossAsc&tab=optimizable-return',
    { count: 3, bar: true },
  ],
  [
    'a tapped figure, also the same again',
    ({ page }) => page.filterPrefillEvent$.next({ performanceType: ['loss'] }),
    RELOADS.filterOrSortChanged,
    START,
    { count: 3, bar: true },
  ],
  [
    'another order',
    ({ page }) => page.sortChangeEvent$.next(UnrealizedSort.GAIN_LOSS_DESC),
    RELOADS.filterOrSortChanged,
    '?performanceType=loss&sort=gainLossDesc&tab=optimizable-return',
    { count: 3, bar: true },
  ],
  [
    'another tab',
    ({ page }) => page.tabChangeEvent$.next(SummaryTab.NON_OPTIMIZABLE_RETURN),
    [],
    '?performanceType=loss&sort=gainLossAsc&tab=non-optimizable-return',
    { count: 3, bar: true },
  ],
  [
    'a suggestion',
    ({ simulation }) => simulation.selectQuickOptimizerModeEvent$.next(QuickOptimizerMode.EVERYTHING),
    RELOADS.filterOrSortChanged,
    BARE,
    { count: 9, bar: true },
  ],
  [
    'a simulated sale',
    ({ simulation, page }) => {
      page.tabChangeEvent$.next(SummaryTab.NON_OPTIMIZABLE_RETURN);
      simulation.simulateSellEvent$.next();
    },
    RELOADS.filterOrSortChanged,
    '?asset=basket_65&sort=gainLossAsc&tab=optimizable-return',
    { count: 3, bar: false },
  ],
  ['a reset', ({ page }) => page.resetAllEvent$.next(), RELOADS.reset, BARE, { count: 0, bar: false }],
  [
    'the start of a calculation',
    ({ answers }) => {
      answers['/recalculation/status'] = { status: 'PROCESSING' };
      TestBed.inject(GlobalStore).startCalculationEvent$.next();
    },
    [],
    START,
    { count: 3, bar: false },
  ],
  [
    'a successful calculation',
    () => TestBed.inject(GlobalStore).calculationFinishedSuccessfullyEvent$.next(),
    RELOADS.calculationSucceeded,
    '?sort=gainLossAsc&tab=optimizable-return',
    { count: 0, bar: false },
  ],
])('%s', async (_, act, loads, query, { count, bar }) => {
  const page = await openUnrealizedPage(`/unrealized${START}`);
  select(page, 'A');
  expect([await isBarOpen(page), page.page.filterDisabled()]).toEqual([true, true]);
  takeLoads(page);
  act(page);
  expect(await isBarOpen(page)).toBe(bar);
  expect(takeLoads(page)).toEqual([...loads].sort());
  expect([page.address(), page.simulation.tranchesCount()]).toEqual([`/unrealized${query}`, count]);
});

it('loads all that is shown anew for whoever comes back, unless something is in use', async () => {
  vi.setSystemTime('2026-12-31T12:00');
  let pages = 0;
  const answer$ = defer(() => {
    const isFirst = pages++ % 2 === 0;
    return of(assetsAnswer(isFirst ? 'AB' : 'CD', { page: isFirst ? 1 : 2, totalPages: 2 }));
  });
  const page = await openUnrealizedPage('/unrealized', { '/tax-optimization/assets': answer$ });
  const comeBack = async (minutes: number) => {
    await page.settle();
    takeLoads(page);
    vi.setSystemTime(Date.now() + minutes * 60_000);
    for (const isHere of [false, true]) {
      vi.spyOn(document, 'hasFocus').mockReturnValue(isHere);
      window.dispatchEvent(new Event(isHere ? 'focus' : 'blur'));
    }
    await page.settle();
    return takeLoads(page);
  };
  expect(await comeBack(14)).toEqual([]);
  expect(await comeBack(2)).toEqual(['assets', 'assets', 'summary']);
  expect(page.assets.assets().data.map(({ asset }) => asset.ticker)).toEqual(['A', 'B', 'C', 'D']);
  const header = page.host.querySelector<HTMLElement>('ui-row-header button')!;
  header.click();
  expect(await comeBack(16)).toEqual([]);
  header.click();
  select(page, 'A');
  expect(await comeBack(16)).toEqual([]);
  page.simulation.simulateSellEvent$.next();
  select(page, 'A', false);
  expect(await comeBack(16)).toEqual([]);
  page.page.resetAllEvent$.next();
  expect(page.summary.year()).toBe(2026);
  expect(await comeBack(24 * 60)).toEqual(['assets', 'assets', 'summary']);
  expect(page.summary.year()).toBe(2027);
});

it('unlocks the filters only with a reset', async () => {
  const page = await openUnrealizedPage();
  select(page, 'A');
  select(page, 'A', false);
  expect([await isBarOpen(page), page.page.filterDisabled()]).toEqual([false, true]);
  page.page.resetAllEvent$.next();
  expect(page.page.filterDisabled()).toBe(false);
});

describe('simulated figures', () => {
  it('end with a reset, also when the real ones can not be loaded', async () => {
    const page = await openUnrealizedPage();
    select(page, 'A');
    page.simulation.simulateSellEvent$.next();
    const simulated = page.summary.summary()?.harvestableLosses;
    page.answers['/tax-optimization/summary'] = down();
    page.page.resetAllEvent$.next();
    expect([simulated, page.summary.summary()?.harvestableLosses]).toEqual([99, 10]);
  });

  it('stay when a suggestion fails, and go with the next one', async () => {
    const { simulation, summary, answers } = await openUnrealizedPage();
    const suggest = () => {
      simulation.selectQuickOptimizerModeEvent$.next(QuickOptimizerMode.EVERYTHING);
      return [summary.summary()?.harvestableLosses, simulation.isSellBarShown()];
    };
    suggest();
    simulation.simulateSellEvent$.next();
    const suggestion$ = answers['/tax-optimization/quick-optimizer'];
    answers['/tax-optimization/quick-optimizer'] = down();
    expect(suggest()).toEqual([99, false]);
    answers['/tax-optimization/quick-optimizer'] = suggestion$;
    expect(suggest()).toEqual([10, true]);
  });

  it('do not come back with an answer from before the reset', async () => {
    const page = await openUnrealizedPage();
    const sale$ = new Subject<object>();
    const suggestion$ = new Subject<object>();
    page.answers['/tax-optimization/simulate-sale'] = sale$;
    page.answers['/tax-optimization/quick-optimizer'] = suggestion$;
    select(page, 'A');
    page.simulation.simulateSellEvent$.next();
    page.page.resetAllEvent$.next();
    sale$.next(saleAnswer(99));
    expect([page.summary.summary()?.harvestableLosses, page.simulation.loading()]).toEqual([10, false]);

    page.simulation.selectQuickOptimizerModeEvent$.next(QuickOptimizerMode.EVERYTHING);
    expect(page.simulation.loading()).toBe(true);
    page.page.resetAllEvent$.next();
    suggestion$.next({ totalTranchesSold: 9, assets: [] });
    expect([page.simulation.tranchesCount(), page.simulation.loading()]).toEqual([0, false]);
  });
});

it('offers to simulate what is selected until that has succeeded', async () => {
  const page = await openUnrealizedPage();
  const simulate = () => page.simulation.simulateSellEvent$.next();
  const steps: [() => void, boolean, number][] = [
    [() => select(page, 'A'), true, 3],
    [simulate, true, 3],
    [() => (page.answers['/tax-optimization/simulate-sale'] = saleAnswer(99)), true, 3],
    [simulate, false, 3],
    [() => select(page, 'B'), true, 6],
    [() => select(page, 'B', false), false, 3],
    [() => select(page, 'A', false), false, 0],
  ];
  page.answers['/tax-optimization/simulate-sale'] = down();
  for (const [act, bar, count] of steps) {
    act();
    expect([await isBarOpen(page), page.simulation.tranchesCount()]).toEqual([bar, count]);
  }
});

it('puts a sale under the name of a suggestion only if it is that suggestion', async () => {
  const { simulation, assets, answers } = await openUnrealizedPage();
  const suggest = () => {
    simulation.selectQuickOptimizerModeEvent$.next(QuickOptimizerMode.MAXIMUM_LOSSES);
    return simulation.currentQuickOptimizerMode();
  };
  expect(suggest()).toBe(QuickOptimizerMode.MAXIMUM_LOSSES);
  assets.selectAllEvent$.next({ isSelected: true });
  expect(simulation.currentQuickOptimizerMode()).toBeNull();
  answers['/tax-optimization/quick-optimizer'] = down();
  expect(suggest()).toBeNull();
});

it('counts on from what the simulated sale has sold', async () => {
  const page = await openUnrealizedPage('/unrealized', {
    '/tax-optimization/quick-optimizer': {
      totalTranchesSold: 20,
      assets: ['a', 'b'].map(id => ({
        assetId: id,
        basketId: id.toUpperCase().charCodeAt(0),
        // Nobody knows how many tranches these are.
        integrations: [{ integrationId: 1, trancheIds: null }],
      })),
    },
  });
  page.simulation.selectQuickOptimizerModeEvent$.next(QuickOptimizerMode.MAXIMUM_LOSSES);
  select(page, 'A', false);
  expect(page.simulation.tranchesCount()).toBe(19);
  page.simulation.simulateSellEvent$.next();
  select(page, 'C');
  expect(page.simulation.tranchesCount()).toBe(6);
});

it('takes off what the row tells after a simulated sale, which sells all tax categories', async () => {
  const sale = saleAnswer(99, 'AB');
  sale.simulatedSaleDetails.soldTranches.totalTranchesSold = 20;
  const page = await openUnrealizedPage('/unrealized', { '/tax-optimization/simulate-sale': sale });
  select(page, 'A');
  select(page, 'B');
  page.simulation.simulateSellEvent$.next();
  select(page, 'A', false, 12);
  expect(page.simulation.tranchesCount()).toBe(8);
});

it('keeps one bar, whose number changes', async () => {
  const page = await openUnrealizedPage();
  select(page, 'A');
  await page.settle();
  const bar = document.querySelector('optimization-simulate-sell-snackbar');
  select(page, 'B');
  await page.settle();
  expect([bar?.isConnected, document.querySelectorAll('.bottom-card').length]).toEqual([true, 1]);
});

it('asks for a missing calculation status, and counts no calculation as running when nobody can tell', async () => {
  const { page, host, takeAsked } = await openUnrealizedPage('/unrealized', {
    '/recalculation/status': down(),
  });
  expect(takeAsked().filter(({ path }) => path === '/recalculation/status')).toHaveLength(1);
  expect(page.isCalculationLoading()).toBe(false);
  expect(host.querySelector('optimization-unrealized-asset-item')).not.toBeNull();
});

it('leaves the tab that turns out to be empty, and asks again for figures that could not be loaded', async () => {
  const { page, summary, answers } = await openUnrealizedPage('/unrealized?tab=non-optimizable-return', {
    '/tax-optimization/summary': down(),
  });
  expect([summary.hasFailed(), page.currentTabId()]).toEqual([true, SummaryTab.NON_OPTIMIZABLE_RETURN]);
  answers['/tax-optimization/summary'] = { ...summaryAnswer(10), nonOptimizableReturn: null };
  summary.loadSummaryEvent$.next();
  expect([summary.hasFailed(), page.currentTabId()]).toEqual([false, SummaryTab.OPTIMIZABLE_RETURN]);
});
