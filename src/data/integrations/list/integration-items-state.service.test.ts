import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { environmentRecord } from '@core/environment/environment';
import type { NavigationRequest } from '@core/navigation/navigation.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { IntegrationItemsStateService } from './integration-items-state.service';
import { UserIntegrationCreationService } from './user-integration-creation.service';

const v1 = `${environmentRecord.backendUrlV2}/v1/integrations`;
const v2 = `${environmentRecord.backendUrlV2}/v2/integrations`;
const down = { status: 500, statusText: 'Down' };
const edit = (widgetId: number) => ({
  widgetId,
  integrationName: 'New',
  integrationType: SharedIntegrationType.MANUAL,
});

describe('IntegrationItemsStateService', () => {
  let http: HttpTestingController;
  let service: IntegrationItemsStateService;
  let opened: NavigationRequest[];
  let seen: { list?: unknown; loading?: unknown; availability?: unknown };

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const changeUrlEvent$ = new Subject<NavigationRequest>();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        {
          provide: NavigationService,
          useValue: { changeUrlEvent$, getTargetUrl: () => window.location.pathname },
        },
      ],
    });
    opened = [];
    changeUrlEvent$.subscribe(request => opened.push(request));
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(IntegrationItemsStateService);
    seen = {};
    service.flatIntegrations$.subscribe(list => (seen.list = list.map(({ name }) => name)));
    service.isIntegrationsLoading$.subscribe(loading => (seen.loading = loading));
    service.integrationsAvailability$.subscribe(availability => (seen.availability = availability));
  });

  afterEach(() => {
    http.verify();
    window.history.replaceState(null, '', '/');
  });

  const expectList = () => http.expectOne(`${v2}?page=1&pageSize=1000&isAboveThreshold=true`);
  const list = (...names: string[]) => ({
    data: names.map(name => ({ name, type: 'manual', createdAt: '2024-01-01T00:00:00Z' })),
    meta: {},
  });
  const expectStatus = (): [counts: TestRequest, syncing: TestRequest] => [
    http.expectOne(`${v1}/counts`),
    http.expectOne(`${v1}/syncingStatus`),
  ];
  /** What follows a change of the user's integrations. */
  const expectReload = () => {
    expectList();
    expectStatus();
    http.expectOne(`${v1}/filterList`);
  };
  const flushStatus = (overall: number, isAnyWidgetSyncing = false, finishedInitialSync = true) => {
    const [counts, syncing] = expectStatus();
    counts.flush({ overall, deactivated: 0 });
    syncing.flush({ isAnyWidgetSyncing, finishedInitialSync });
  };

  it('lists the latest activity first, loads once, and anew after a change', () => {
    service.loadIntegrationsEvent$.next();
    const { data } = list('none', 'old', 'new', 'none either');
    Object.assign(data[1]!, { latestTransactionTimestamp: '2023-01-01T00:00:00Z' });
    Object.assign(data[2]!, { latestTransactionTimestamp: '2024-01-01T00:00:00Z' });
    expectList().flush({ data, meta: {} });
    expect(seen).toMatchObject({ list: ['new', 'old', 'none', 'none either'], loading: false });
    service.loadIntegrationsEvent$.next();

    const outcomes: unknown[] = [];
    service.editIntegrationSuccessEvent$.subscribe(outcome => outcomes.push(outcome));
    service.editIntegrationErrorEvent$.subscribe(outcome => outcomes.push(outcome));
    const [failing, saved] = [edit(5), edit(6)];
    service.editIntegrationEvent$.next(failing);
    service.editIntegrationEvent$.next(saved);
    http.expectOne(`${v1}/6`).flush({});
    expectStatus();
    http.expectOne(`${v1}/filterList`).flush({}, down);
    http.expectOne(`${v1}/5`).flush({ message: 'Taken' }, down);
    expect(outcomes).toEqual([saved, { request: failing, error: 'Taken' }]);
    expect(seen.loading).toBe(true);
    expectList().flush(list('renamed'));
    expect(seen).toMatchObject({ list: ['renamed'], loading: false });
  });

  it('tells which deletion failed', () => {
    const outcomes: unknown[] = [];
    service.deleteIntegrationSuccessEvent$.subscribe(id => outcomes.push(id));
    service.deleteIntegrationErrorEvent$.subscribe(id => outcomes.push(id));
    service.deleteIntegrationEvent$.next(42);
    service.deleteIntegrationEvent$.next(43);
    http.expectOne(`${v1}/42`).flush({}, down);
    http.expectOne(`${v1}/43`).flush({});
    expect(outcomes).toEqual([{ request: 42, error: 'editIntegration.deleteFailure' }, 43]);
    expectReload();
  });

  const firstIntegration = { url: '/setup/integration/add' };
  const running = { url: '/dashboard', queryParams: { tabId: 'integrations' }, replacesPage: true };
  it.each([
    ['/dashboard', 0, false, [firstIntegration]],
    ['/user/settings', 0, false, []],
    ['/setup/integration/add', 0, false, []],
    ['/integration/add/exchange', 0, false, []],
    ['/dashboard', 1, false, []],
    ['/dashboard', 1, true, [running]],
    ['/transactions', 1, true, [{ url: '/transactions', reload: true, replacesPage: true }]],
    ['/integration/migration', 1, true, []],
  ])('on %s with %i integrations, first import running: %s', (path, overall, isImporting, redirects) => {
    window.history.replaceState(null, '', path);
    service.loadIntegrationsStatusEvent$.next();
    flushStatus(overall, isImporting, !isImporting);
    expect(opened).toEqual(redirects);
    expect(seen.availability).toEqual({ areIntegrationsAvailable: overall > 0, loading: false });
    expect(TestBed.inject(IS_INITIAL_IMPORT_RUNNING)()).toBe(isImporting);
  });

  it('takes nobody for a user without integrations because the server is down', () => {
    service.loadIntegrationsStatusEvent$.next();
    expectStatus().forEach(request => request.flush({}, down));
    expect([seen.availability, opened]).toEqual([{ areIntegrationsAvailable: true, loading: false }, []]);
    service.loadIntegrationsStatusEvent$.next();
    flushStatus(1);
    service.loadIntegrationsStatusEvent$.next();
    service.invalidateUserIntegrationsStatusCacheEvent$.next();
    flushStatus(1);
  });

  it('creates integrations from names, each form hearing of its own', () => {
    const creation = TestBed.inject(UserIntegrationCreationService);
    const outcomes: unknown[] = [];
    creation.createManualIntegrationSuccessEvent$.subscribe(outcome => outcomes.push(outcome));
    creation.createManualIntegrationErrorEvent$.subscribe(outcome => outcomes.push(outcome));
    creation.createManualIntegrationEvent$.next({ name: 'Safe' });
    creation.createManualIntegrationEvent$.next({ name: 'Shop' });
    const [safe, shop] = http.match(v1);
    shop!.flush({ message: 'Taken' }, down);
    safe!.flush({ data: { id: 8 } });
    expect(outcomes).toEqual([
      { request: { name: 'Shop' }, error: 'Taken' },
      { request: { name: 'Safe' }, id: 8 },
    ]);
    expectReload();
  });

  it('forgets the user at the end of a session', () => {
    service.loadIntegrationsEvent$.next();
    expectList().flush(list('Secret'));
    service.loadIntegrationsStatusEvent$.next();
    flushStatus(1, true, false);
    service.invalidateUserIntegrationsCacheEvent$.next();
    const late = [expectList(), http.expectOne(`${v1}/filterList`)];
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(late.map(({ cancelled }) => cancelled)).toEqual([true, true]);
    expect(seen).toEqual({
      list: [],
      loading: true,
      availability: { areIntegrationsAvailable: true, loading: true },
    });
    expect(TestBed.inject(IS_INITIAL_IMPORT_RUNNING)()).toBe(false);
    service.loadIntegrationsEvent$.next();
    expectList();
  });
});
