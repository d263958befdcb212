import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { provideDevice } from '@core/device/provide-device';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalService } from '@ui/modal/modal.service';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import { Subject } from 'rxjs';
import { integration } from '../integrations.fixture';
import { IntegrationBreakdownService } from './integration-breakdown.service';
import { IntegrationMismatchesService } from './integration-mismatches.service';
import { IntegrationPanelsService } from './integration-panels.service';
import { IntegrationSpamService } from './integration-spam.service';
import type { IntegrationsTabState } from './integrations-tab-state';
import { IntegrationsTabStateService } from './integrations-tab-state.service';

const down = { status: 500, statusText: 'Down' };
const answer = (change: object = {}) => ({
  data: [],
  meta: { page: 1, pageSize: 10, total: 50 },
  isAnyWidgetSyncing: false,
  finishedInitialSync: true,
  ...change,
});

describe('integrations tab', () => {
  let http: HttpTestingController;
  let state: IntegrationsTabStateService;
  let store: GlobalStore;
  let vm: IntegrationsTabState;
  const refreshEvent$ = new Subject<void>();

  function open(windowWidth = 1400) {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.clear();
    window.innerWidth = windowWidth;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideDevice(),
        { provide: REFRESHABLE, useValue: { refreshEvent$ } },
        { provide: ModalService, useValue: { openLazy: vi.fn() } },
        IntegrationBreakdownService,
        IntegrationMismatchesService,
        IntegrationPanelsService,
        IntegrationSpamService,
        IntegrationsTabStateService,
      ],
    });
    http = TestBed.inject(HttpTestingController);
    store = TestBed.inject(GlobalStore);
    state = TestBed.inject(Injector).get(IntegrationsTabStateService);
    state.vm$.subscribe(value => (vm = value));
  }

  const take = (path: string): TestRequest[] => http.match(({ url }) => new URL(url).pathname.endsWith(path));
  const getQuery = ({ request }: TestRequest) => new URL(request.url).searchParams;
  /** The loads of the list since the last look, without those of the deactivated integrations. */
  const lists = () => take('/v2/integrations').filter(load => getQuery(load).get('isDeactivated') !== 'true');
  const queries = () => lists().map(load => getQuery(load).toString());
  const pages = () => lists().map(load => Number(getQuery(load).get('page')));

  it('waits for the first filter, takes each only once, and stores how the list was left', () => {
    open();
    refreshEvent$.next();
    store.editIntegrationSuccessEvent$.next({} as never);
    expect([queries(), state.getStoredSettings()]).toEqual([[], {}]);

    const filter = { hasError: true, query: 'led', sortKey: HoldingsSortOption.NEWEST_ACTIVITY };
    state.filterChangeEvent$.next(filter);
    state.filterChangeEvent$.next({ ...filter });
    const first =
      'page=1&pageSize=10&hasMismatch=true&q=led&isAboveThreshold=true&sortKey=latestActivity&sortDir=DESC&hasError=true&isDeactivated=false';
    expect(queries()).toEqual([first]);
    state.changeIntegrationsPaginationEvent$.next({ meta: { page: 2, pageSize: 20, total: 50 } });
    expect(queries()).toEqual([first.replace('page=1&pageSize=10', 'page=2&pageSize=20')]);
    expect(state.getStoredSettings()).toEqual({
      tablePageSize: 20,
      hasMismatch: true,
      sortKey: HoldingsSortOption.NEWEST_ACTIVITY,
    });
  });

  it.each<[string, number[], (events: GlobalStore) => void]>([
    ['a pull', [2], () => refreshEvent$.next()],
    ['a change elsewhere', [2], () => state.renew()],
    ['a star', [2], events => events.toggleIntegrationGroupFavoriteSuccessEvent$.next({} as never)],
    ['a deletion', [1], events => events.deleteIntegrationSuccessEvent$.next(1)],
    [
      'a deletion, once',
      [1],
      events => {
        const changedAt = Date.now();
        events.deleteIntegrationSuccessEvent$.next(1);
        state.renew(changedAt);
      },
    ],
    ['a deactivation', [1], events => events.toggleIntegrationActivationSuccessEvent$.next(1)],
    ['a changed group', [1], events => events.removeIntegrationFromGroupSuccessEvent$.next(1)],
  ])('loads the list again after %s: page %j', (_name, expected, act) => {
    open();
    state.load({ filter: {}, meta: { page: 2, pageSize: 10, total: 50 } });
    lists()[0]!.flush(
      answer({ data: [{ id: 1, type: 'exchange' }], meta: { page: 2, pageSize: 10, total: 50 } }),
    );
    act(store);
    expect(pages()).toEqual(expected);
  });

  it('never takes a failure for an empty list', () => {
    open();
    const tell = () => [vm.isAnswered, vm.hasFailed, vm.integrations.length];
    state.filterChangeEvent$.next({});
    expect(tell()).toEqual([false, false, 0]);
    lists()[0]!.flush({}, down);
    expect(tell()).toEqual([false, true, 0]);
    state.reloadIntegrationsEvent$.next();
    lists()[0]!.flush(answer());
    expect(tell()).toEqual([true, false, 0]);
  });

  it.each([
    [1200, {}, ['6 breakdown', '4 mismatches', '6 spam']],
    [1199, {}, ['1 breakdown', '1 mismatches', '1 spam']],
    [1199, { tablePageSize: 20 }, ['20 breakdown', '1 mismatches', '20 spam']],
  ])('opens details in a window of %i px with %j stored', (width, stored, expected) => {
    open(width);
    TestBed.inject(LocalStorageService).integrationBreakdownStorageWriteEvent$.next(stored);
    state.initialLoadIntegrationBreakdownEvent$.next({ widgetId: 5 });
    state.initialLoadIntegrationMismatchesEvent$.next({ widgetId: 5 });
    state.initialLoadIntegrationSpamEvent$.next({ widgetId: 5 });
    const asked = take('/v2/balances').map(load => {
      const query = getQuery(load);
      const kind = query.get('hasMismatch')
        ? 'mismatches'
        : query.get('isSpam') === 'true'
          ? 'spam'
          : 'breakdown';
      return `${query.get('pageSize')} ${kind}`;
    });
    expect(asked).toEqual(expected);
  });

  it('loads the details of the row that shows a mended wallet', () => {
    open();
    const asked = () => take('/v2/balances').map(load => getQuery(load).get('widgetId'));
    const issue = { widgetId: 51, parentWidgetId: 5, affectedAssetsCount: 1, isBulkFix: false };
    state.fixMismatchEvent$.next({ issue });
    expect(asked()).toEqual([]);
    store.requestBalanceAutofixEvent$.next({ widgetId: 51, assetId: 'btc' });
    take('/fixMismatch')[0]!.flush({}, down);
    expect(asked()).toEqual([]);
    store.requestBalanceAutofixEvent$.next({ widgetId: 51, assetId: 'btc' });
    take('/fixMismatch')[0]!.flush(null);
    expect(asked()).toEqual(['5', '5']);
  });

  it('tells which sync could not be started, also when the dashboard is closed by then', () => {
    open();
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id, content }) => messages.push([id, content]));
    state.syncIntegrationNowEvent$.next(integration('Ledger', { id: 5 }));
    state.syncMultipleIntegrationsNowEvent$.next({ widgetIds: [6, 7] });
    state.syncAllIntegrationsEvent$.next();
    take('/5/sync')[0]!.flush({ error: 'Too early' }, down);
    take('/integrations/sync')[0]!.flush({}, down);
    take('/syncAll')[0]!.flush({}, down);
    expect(messages).toEqual([
      ['sync-failure-5', 'Too early'],
      ['sync-failure-6,7', 'error.somethingWentWrong'],
      ['sync-all-failure', 'error.somethingWentWrong'],
    ]);
  });
});
