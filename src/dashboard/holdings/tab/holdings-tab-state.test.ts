/*
 * Runs the state service of the holdings tab against a fake HTTP backend and checks which requests
 * it sends and what it shows. The tests push values into the service's event subjects, answer the
 * resulting requests by hand and read the latest value of vm$. A call of open() has to come first,
 * since it prepares storage, window width, injectors and the variables that the helpers share.
 * Looking at requests also takes them away, so the order of the looks matters.
 */
import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { provideDevice } from '@core/device/provide-device';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import { balance, balancesAnswer, groupedAnswer } from '@data/balances/balances.fixture';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardInterfaceService } from '@data/store/dashboard-interface.service';
import { provideTranslateService } from '@ngx-translate/core';
import { HoldingsSpamService } from './holdings-spam.service';
import type { HoldingsTabState } from './holdings-tab-state';
import { HoldingsTabStateService } from './holdings-tab-state.service';

const { LABEL_ASC, HIGHEST_CHANGE } = HoldingsSortOption;
const down = { status: 500, statusText: 'Down' };

describe('holdings tab', () => {
  let http: HttpTestingController;
  let state: HoldingsTabStateService;
  let vm: HoldingsTabState;
  let close: () => void;

  function open(windowWidth = 1400) {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.clear();
    // Set before the services are created, so that a width read at creation is already the wanted
    // one.
    window.innerWidth = windowWidth;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideDevice(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    // The two services get an injector of their own, so that close() can destroy them while the
    // HTTP controller and the snackbar service of the TestBed live on.
    const injector = Injector.create({
      providers: [HoldingsSpamService, HoldingsTabStateService],
      parent: TestBed.inject(Injector),
    });
    close = () => injector.destroy();
    state = injector.get(HoldingsTabStateService);
    state.vm$.subscribe(value => (vm = value));
  }

  // match() also removes what it finds from the open requests, so a second look returns just what
  // was sent in between. Paths are compared by their end; new URL() throws on a relative URL.
  const take = (path: string): TestRequest[] => http.match(({ url }) => new URL(url).pathname.endsWith(path));
  const getQuery = ({ request }: TestRequest) => new URL(request.url).searchParams;
  /** The loads of the list since the last look. */
  const lists = () => take('/v3/balances');
  const spamLists = () => take('/v2/balances').filter(load => getQuery(load).get('isSpam') === 'true');
  const queries = () => lists().map(load => getQuery(load).toString());
  const reload = () => TestBed.inject(DashboardInterfaceService).reloadHoldingsTab$.next();

  it('waits for the first filter, then stores each load and reloads the page that was asked for last', () => {
    open();
    reload();
    expect([queries(), state.getStoredSettings()]).toEqual([[], {}]);

    state.filterChangeEvent$.next({ hasError: true, query: 'bit', sortKey: LABEL_ASC });
    const first =
      'page=1&pageSize=10&hasMismatch=true&q=bit&isAboveThreshold=true&sortKey=name&sortDir=ASC&isSpam=false';
    const [load] = lists();
    expect(getQuery(load!).toString()).toBe(first);
    expect(spamLists()).toHaveLength(1);
    load!.flush({ ...groupedAnswer([balance()]), meta: { page: 1, pageSize: 10, total: 50 } });

    state.changeHoldingsPaginationEvent$.next({ meta: { page: 2, pageSize: 20, total: 50 } });
    reload();
    const second = first.replace('page=1&pageSize=10', 'page=2&pageSize=20');
    expect(queries()).toEqual([second, second]);
    // Neither load of page 2 is answered yet, so the row and the page number of the first answer
    // stay while loading is true.
    expect([vm.holdings.length, vm.meta.page, vm.loading]).toEqual([1, 1, true]);
    // The page size, the mismatch filter and the sorting are stored; the search text and the page
    // number are not.
    expect(state.getStoredSettings()).toEqual({ tablePageSize: 20, hasMismatch: true, sortKey: LABEL_ASC });

    // A new filter goes back to page 1 but keeps the size of 20. Without a sort key the list is
    // sorted by value, descending.
    state.filterChangeEvent$.next({});
    expect(queries()).toEqual([expect.stringMatching(/^page=1&pageSize=20&.*sortKey=value&sortDir=DESC/)]);
  });

  it('follows the time scale only while it sorts by price changes', () => {
    open();
    const sortKeys = () => lists().map(load => getQuery(load).get('sortKey'));
    state.filterChangeEvent$.next({});
    state.setTimeSelectionEvent$.next(TimeScale.ONE_MONTH);
    expect(sortKeys()).toEqual(['value']);
    state.filterChangeEvent$.next({ sortKey: HIGHEST_CHANGE });
    [TimeScale.ONE_MONTH, TimeScale.ONE_YEAR, TimeScale.ALL].forEach(scale =>
      state.setTimeSelectionEvent$.next(scale),
    );
    // Three loads for four events: the filter loads with the month already selected, the same
    // month again loads nothing, and ALL sorts by the change of one day.
    expect(sortKeys()).toEqual(['changes.oneMonth', 'changes.oneYear', 'changes.oneDay']);
  });

  it('never takes a failure for an empty list', () => {
    open();
    const tell = () => [vm.isAnswered, vm.hasFailed, vm.holdings.length];
    state.filterChangeEvent$.next({});
    expect(tell()).toEqual([false, false, 0]);
    lists()[0]!.flush({}, down);
    expect(tell()).toEqual([false, true, 0]);
    state.reloadHoldingsEvent$.next();
    lists()[0]!.flush({ ...groupedAnswer([]), meta: { page: 1, pageSize: 10, total: 0 } });
    expect(tell()).toEqual([true, false, 0]);
  });

  // An entry such as '6 true' is the page size and the returnGroups parameter, the breakdown
  // first, then the mismatches; null means that the parameter is absent. The default sizes change
  // between 1199 and 1200 px, and a stored size wins over them.
  it.each([
    [1200, {}, ['6 true', '4 null']],
    [1199, {}, ['1 false', '1 null']],
    [1199, { tablePageSize: 20 }, ['20 false', '20 null']],
  ])('opens details in a window of %i px with %j stored', (width, stored, expected) => {
    open(width);
    const storage = TestBed.inject(LocalStorageService);
    storage.holdingBreakdownStorageWriteEvent$.next(stored);
    storage.holdingMismatchesStorageWriteEvent$.next(stored);
    state.initialLoadHoldingBreakdownEvent$.next('btc');
    state.initialLoadHoldingMismatchesEvent$.next('btc');
    const asked = take('/v2/balances').map(
      load => `${getQuery(load).get('pageSize')} ${getQuery(load).get('returnGroups')}`,
    );
    expect(asked).toEqual(expected);
  });

  it('tells how marking as spam went, also when the dashboard is closed by then', () => {
    open();
    const messages: string[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(String(id)));
    state.filterChangeEvent$.next({});
    spamLists()[0]!.flush(balancesAnswer([balance()]));
    expect(vm.spamHoldings).toHaveLength(1);

    const unmark = () => state.setHoldingAsSpamEvent$.next({ assetIds: ['btc'], isSpam: false });
    unmark();
    const [changed] = take('/assets/spam');
    changed!.flush(null);
    // splice(0) also empties the list, so the last check sees the second message alone.
    expect(messages.splice(0)).toEqual(['add-holding-as-spam-false']);
    unmark();
    const [failed] = take('/assets/spam');
    // Destroyed before the answer: the request has to outlive the service, as flush() throws on a
    // cancelled one, and the failure must still reach the snackbar.
    close();
    failed!.flush({}, down);
    expect(messages).toEqual(['set-holding-as-spam-failure btc']);
  });
});
