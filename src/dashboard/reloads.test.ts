/*
 * Checks which data the dashboard requests, and when, by opening the real page through the router.
 * An interceptor answers HTTP requests from memory and writes a short name for known ones into a
 * shared log; the holdings tab writes into the same log. Each test acts on the page, lets it
 * settle and compares the names gathered since the last look. Unexpected and doubled loads
 * therefore fail a test just as missing ones do.
 */
import type { HttpRequest } from '@angular/common/http';
import { HttpErrorResponse, HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { DEFAULT_META } from '@core/paging/page-meta';
import { DashboardStateService } from '@data/dashboard/dashboard-state.service';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { SyncWatchService } from '@data/integrations/syncs/sync-watch.service';
import { GlobalStore } from '@data/store/global-store';
import { parts, single } from '@data/transactions/transactions.fixture';
import { fakeCanvas } from '@design-system/charts/fake-canvas';
import { provideTranslateService } from '@ngx-translate/core';
import { PullToRefreshComponent } from '@ui/pull-to-refresh/pull-to-refresh.component';
import { NEVER, Subject, of, throwError } from 'rxjs';
import { DASHBOARD_TABS } from './dashboard-tabs';
// Loaded on demand, which would take the time of a test.
import './insights/insights-grid.component';
import { InsightsTabComponent } from './insights/insights-tab.component';
import { DashboardComponent } from './page/dashboard.component';
import type { DashboardTab } from './page/dashboard-tab';

/**
 * Has no list of its own and merely projects the tabs, since the tests watch holdings through
 * `connectList`.
 */
@Component({ selector: 'app-holdings-tab', template: '<ng-content select="[tabsContent]" />' })
class HoldingsTab {}

const row = { id: 1, flow: 'in', diff: 1, balance: 1, timestamp: '2024-05-01T10:00:00Z', assetId: 'btc' };
/**
 * One ledger page with a single row, which carries its transaction with it.
 */
const ledger = {
  ...parts,
  data: [{ ...row, widgetId: 7, transactionId: 't1', transaction: { single: single() } }],
};

/** By the end of the address: what is loaded, and the answer. */
const ANSWERS: Readonly<Partial<Record<string, [string, object]>>> = {
  '/integrations/counts': ['', { overall: 1 }],
  '/v1/ledger': ['latest transactions', ledger],
  '/chart/performance': ['performance', { data: {} }],
  '/balances/overall': ['total', { overallByBtc: 1, overallByBaseBasket: 2 }],
  '/v1/insights': ['insights', {}],
};

describe('dashboard', () => {
  // Emptied by every `settle`, so it holds what was loaded since the previous one.
  let log: string[];
  /** How far the server is with the history. */
  let history: { isCalculating: boolean; points: number };

  // Serves as an interceptor but does not call the next handler, so no request leaves the test.
  function answer({ url, params }: HttpRequest<unknown>) {
    // Handled apart from the table, because the answer depends on `history` and the name on the
    // requested range.
    if (url.endsWith('/chart/dashboard')) {
      // Two points give the values 0 and 1 at the times 0 and 1; zero points give an empty series.
      const data = Array.from({ length: history.points }, (_, time) => ({ time, value: time }));
      log.push(`chart of ${params.get('days')}`);
      return of(new HttpResponse({ body: { data: { ...history, series: [{ data }] } } }));
    }
    // The first matching ending wins. No match leaves both undefined through the empty array.
    const [name, body] = Object.entries(ANSWERS).find(([end]) => url.endsWith(end))?.[1] ?? [];
    // The integration counts have an empty name: they are answered but kept out of the log.
    if (name) log.push(name);
    // An address that is not in the table fails with 500, so the page has to work without those
    // answers.
    return body ? of(new HttpResponse({ body })) : throwError(() => new HttpErrorResponse({ status: 500 }));
  }

  async function open() {
    // Log and history are set before the page is created, because the interceptor uses both from
    // the first request on.
    log = [];
    history = { isCalculating: false, points: 2 };
    fakeCanvas(600, 200);
    // Keeps the output quiet about the failures that the interceptor produces on purpose.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    window.innerWidth = 1400;
    const holdings: DashboardTab = {
      id: DashboardHoldingTab.HOLDINGS,
      component: HoldingsTab,
      // Neither stream ever emits, so no filter or place starts a load; what gets logged comes
      // from calls to `load` and `renew`.
      connectList: () => ({
        filter$: NEVER,
        place$: NEVER,
        filterChangeEvent$: new Subject(),
        getDefaultMeta: () => DEFAULT_META,
        getStoredSettings: () => ({}),
        // Logs the page too, which tells a fresh load from a renewal of what is shown.
        load: ({ meta }) => log.push(`holdings, page ${meta.page}`),
        renew: () => log.push('holdings'),
      }),
    };
    const insights = { id: DashboardHoldingTab.INSIGHTS, component: InsightsTabComponent };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([answer])),
        provideRouter([{ path: 'dashboard', component: DashboardComponent }]),
        provideTranslateService(),
        provideDevice(),
        { provide: environment, useValue: environmentRecord },
        { provide: DASHBOARD_TABS, useValue: [holdings, insights] },
      ],
    });
    const store = TestBed.inject(GlobalStore);
    store.loadIntegrationsAvailabilityEvent$.next();
    // Uses the same name as `renew`, so the tests accept either way of renewing the holdings.
    TestBed.inject(DashboardStateService).reloadHoldingsTab$.subscribe(() => log.push('holdings'));
    // Opens on the insights tab, which is why the first load has insights but no holdings.
    const harness = await RouterTestingHarness.create('/dashboard?tabId=insights');
    // The chart waits a moment to see whether more changes.
    const settle = async (pause = 5) => {
      // Stable once for the requests under way, then a pause for timers, then stable again for
      // what those timers started.
      await harness.fixture.whenStable();
      await new Promise(resolve => setTimeout(resolve, pause));
      await harness.fixture.whenStable();
      // Returns all names and empties the log in one step.
      return log.splice(0);
    };
    const host = harness.fixture.nativeElement as HTMLElement;
    return {
      store,
      settle,
      // Throws when nothing matches, so a renamed id fails the test instead of passing as a click
      // without effect.
      click: (selector: string) => host.querySelector<HTMLElement>(selector)!.click(),
      pull() {
        const pull = harness.fixture.debugElement.query(By.directive(PullToRefreshComponent))
          .componentInstance as PullToRefreshComponent;
        // Does by hand both things the tests need from a pull: the event to the page and the
        // component's own refresh.
        pull.handleRefresh.emit();
        pull.refresh();
      },
    };
  }

  type Page = Awaited<ReturnType<typeof open>>;
  const figures = ['performance', 'total'];
  // The order counts, since most expectations compare it as it is. No chart is included; cases
  // that expect one add it.
  const all = ['holdings', 'insights', ...figures, 'latest transactions'];

  // Both ranges of the chart are requested on opening, the whole history and the last 7 days, each
  // exactly once.
  it('loads everything once when it opens', async () => {
    const { settle } = await open();
    expect(await settle()).toEqual([
      'latest transactions',
      'performance',
      'chart of all',
      'total',
      'chart of 7',
      'insights',
    ]);
  });

  // Each case names the trigger, performs it and lists the exact loads. A tap on the tab already
  // shown expects an empty list, so it must not load insights again.
  it.each<[string, (page: Page) => void, string[]]>([
    ['a pull', page => page.pull(), [...all, 'chart of 7']],
    ['a calculation', ({ store }) => store.calculationFinishedSuccessfullyEvent$.next(), all],
    ['a tap on another tab', page => page.click('#app_holdings'), ['holdings, page 1']],
    ['a tap on the shown insights', page => page.click('#app_insights'), []],
  ])('loads again after %s what it can have changed', async (_name, act, expected) => {
    const page = await open();
    // Drops the loads of opening, so that only those of the action are compared.
    await page.settle();
    act(page);
    expect(await page.settle()).toEqual(expected);
  });

  it('renews all that is shown, once, after changes that alter figures', async () => {
    const { settle, click, store } = await open();
    await settle();
    const shown = ['chart of 7', 'chart of all', ...figures, 'latest transactions'];
    // Waits 350 ms instead of 5, long enough for the chart's delay to pass. Sorted, because the
    // order does not matter here.
    const settleAll = async () => (await settle(350)).sort();
    store.transactionExcludedEvent$.next(['t1']);
    // Comes straight after the first event with no settling between, so both changes together may
    // load each thing just once.
    TestBed.inject(IntegrationChangesService).changed$.next();
    expect(await settleAll()).toEqual([...shown, 'insights'].sort());
    click('#app_holdings');
    await settle();
    TestBed.inject(SyncWatchService).syncEndedEvent$.next();
    // With the holdings tab open the same renewal brings holdings in place of insights.
    expect(await settleAll()).toEqual([...shown, 'holdings'].sort());
  });

  it('loads insights only while they are shown, and no chart of all times when it is there', async () => {
    const { settle, click, pull } = await open();
    click('#app_holdings');
    // Chooses the last range of the chart. A pull after that is expected to load no chart, unlike
    // the pull in the table above, which reloads the 7 days.
    click('ds-button-radio button:last-child');
    await settle();
    click('#app_holdings');
    expect(await settle()).toEqual(['holdings, page 1']);
    pull();
    // Everything but insights, because their tab is not open.
    expect(await settle()).toEqual(all.filter(name => name !== 'insights'));
    click('#app_insights');
    // They are fetched when their tab is opened again.
    expect(await settle()).toEqual(['insights']);
  });

  it('loads newer performance figures when somebody looks at them again', async () => {
    const { settle, click } = await open();
    // Moves away from the performance slide first; coming back is what triggers the load.
    click('#app_latestTransactions');
    await settle();
    click('#app_performance');
    expect(await settle()).toEqual(['performance']);
  });

  it('shows more when the history has its first points, and when it has all', async () => {
    const { settle, store } = await open();
    await settle();
    const seen = [];
    // Calculating without points, calculating with the first point, and finished with two points.
    for (const [isCalculating, points] of [
      [true, 0],
      [true, 1],
      [false, 2],
    ] as const) {
      // Must be set before the event, since the answer is built from it.
      history = { isCalculating, points };
      store.getAllDashboardChartEvent$.next();
      // The event itself asks for the whole history each time, so that name is removed to leave
      // what follows from the answer.
      seen.push((await settle()).filter(name => name !== 'chart of all'));
    }
    const shown = ['chart of 7', ...figures];
    // An empty history triggers nothing more; the first point and the end of the calculation each
    // load the short chart and the figures.
    expect(seen).toEqual([[], shown, shown]);
  });
});
