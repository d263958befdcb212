import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { IS_INITIAL_IMPORT_FINISHED, IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardStateService } from '@data/dashboard/dashboard-state.service';
import { GlobalStore } from '@data/store/global-store';
import { ledgerItem, parts } from '@data/transactions/transactions.fixture';
import { provideTranslateService } from '@ngx-translate/core';
import type { DashboardPageState } from './dashboard-page-state.service';
import { DashboardPageStateService } from './dashboard-page-state.service';

describe('DashboardPageStateService', () => {
  let http: HttpTestingController;
  let store: GlobalStore;
  let state: DashboardPageStateService;
  let vm: DashboardPageState;

  beforeEach(() => {
    localStorage.clear();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        provideDevice(),
        { provide: environment, useValue: environmentRecord },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    store = TestBed.inject(GlobalStore);
  });

  function start() {
    state = TestBed.inject(DashboardPageStateService);
    state.vm$.subscribe(value => (vm = value));
    TestBed.tick();
    http.match(() => true);
  }
  const take = () =>
    http
      .match(({ url }) => /ledger|performance/.test(url))
      .map(answer => {
        const { url, params } = answer.request;
        const flows = params.has('flows') ? ` of ${params.get('pageSize')}, ${params.get('flows')}` : '';
        return { request: answer, name: url.split('/').at(-1)! + flows };
      });
  const answerLedger = (...ids: number[]) =>
    take()
      .find(({ name }) => name.startsWith('ledger'))!
      .request.flush({ ...parts, data: ids.map(id => ({ ...ledgerItem, id })) });
  const getIds = () => vm.ledgerItems.map(({ id }) => id);

  const ledger = 'ledger of 4, in,out';
  it.each<[string, () => void, string[], string[]]>([
    [
      'a calculation',
      () => store.calculationFinishedSuccessfullyEvent$.next(),
      ['holdings', 'insights', 'performance', ledger],
      ['holdings', 'insights', 'performance'],
    ],
    [
      'a refresh',
      () => state.refreshDashboardEvent$.next(),
      ['holdings', 'insights', 'performance', ledger],
      ['holdings', 'insights', 'performance'],
    ],
  ])('%s loads what has changed, and no rows for the transactions page', (_name, act, open, closed) => {
    start();
    const log: string[] = [];
    const { reloadHoldingsTab$, reloadInsightsTab$ } = TestBed.inject(DashboardStateService);
    reloadHoldingsTab$.subscribe(() => log.push('holdings'));
    reloadInsightsTab$.subscribe(() => log.push('insights'));
    const loaded = () => [...log.splice(0), ...take().map(({ name }) => name)];

    state.loadDashboardDataEvent$.next();
    expect(loaded()).toEqual([ledger, 'performance']);
    act();
    expect(loaded()).toEqual(open);
    state.clearDashboardStateEvent$.next();
    act();
    expect(loaded()).toEqual(closed);
  });

  it('never shows the rows of the transactions page as the latest transactions', () => {
    store.loadLedgerItemsEvent$.next({ meta: { page: 9, pageSize: 50 }, filter: {} });
    answerLedger(1, 2, 3);
    start();
    state.loadDashboardDataEvent$.next();
    expect([getIds(), vm.isLedgerLoading]).toEqual([[], true]);
    answerLedger(9);
    state.clearDashboardStateEvent$.next();

    store.loadLedgerItemsEvent$.next({ meta: { page: 9, pageSize: 50 }, filter: {} });
    answerLedger(1, 2, 3);
    state.loadDashboardDataEvent$.next();
    take()[0]!.request.flush({}, { status: 500, statusText: 'Down' });
    expect([getIds(), vm.hasLedgerFailed]).toEqual([[9], true]);
  });

  it('keeps the figures when newer ones fail to load, until the session ends', () => {
    start();
    const loadPerformance = (body: object, status: number) => {
      state.loadPerformanceEvent$.next();
      expect(vm.isPerformanceLoading).toBe(true);
      take()[0]!.request.flush(body, { status, statusText: '' });
      return [vm.performance?.costBasis, vm.isPerformanceLoading];
    };
    state.timeSelectionChangeEvent$.next(TimeScale.ONE_YEAR);
    expect(loadPerformance({ data: { costBasis: 5 } }, 200)).toEqual([5, false]);
    expect(loadPerformance({}, 500)).toEqual([5, false]);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(vm).toMatchObject({ performance: null, timeSelection: TimeScale.ONE_WEEK });
  });

  it('greets new people during their first import, and tells once when it has ended', () => {
    const storage = TestBed.inject(LocalStorageService);
    const getNews = () => {
      TestBed.tick();
      return [vm.hideWelcomeCard, vm.isInitialImportRunning, vm.showFinishedInitialImport];
    };
    start();
    expect(getNews()).toEqual([true, false, false]);
    TestBed.inject(IS_INITIAL_IMPORT_RUNNING).set(true);
    expect(getNews()).toEqual([false, true, false]);
    storage.hideWelcomeCardWriteEvent$.next({ hideWelcomeCard: true });
    TestBed.inject(IS_INITIAL_IMPORT_RUNNING).set(false);
    TestBed.inject(IS_INITIAL_IMPORT_FINISHED).set(true);
    expect(getNews()).toEqual([true, false, true]);
    state.closeInitialImportFinishedEvent$.next();
    expect(getNews()).toEqual([true, false, false]);
  });
});
