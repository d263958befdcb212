import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { DashboardIntegrations } from './dashboard-integrations-state.service';
import { DashboardIntegrationsStateService } from './dashboard-integrations-state.service';

const v1 = `${environmentRecord.backendUrlV2}/v1/integrations`;
const v2 = `${environmentRecord.backendUrlV2}/v2/integrations`;
const down = { status: 500, statusText: 'Down' };

describe('DashboardIntegrationsStateService', () => {
  let http: HttpTestingController;
  let service: DashboardIntegrationsStateService;
  let state: DashboardIntegrations;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(DashboardIntegrationsStateService);
    service.dashboardIntegrations$.subscribe(value => (state = value));
  });

  const expectList = (page: number, filter = '') =>
    http.expectOne(`${v2}?page=${page}&pageSize=10${filter}&isAboveThreshold=true`);
  const expectHidden = () =>
    http.match(`${v2}?isDeactivated=true&page=1&isAboveThreshold=true&pageSize=100`).at(-1)!;
  const load = (page: number, hasMismatch?: true) => {
    const query = { pagination: { page, size: 10, items: 0 }, hasMismatch };
    service.loadDashboardIntegrationsEvent$.next(query);
    return expectList(page, hasMismatch && '&hasMismatch=true');
  };
  const answer = (total: number) => ({
    data: [],
    meta: { page: 1, pageSize: 10, total },
    isAnyWidgetSyncing: true,
    finishedInitialSync: true,
  });

  it('remembers what was told about syncing, whatever fails, until it is cleared', () => {
    load(1).flush({}, down);
    expect(state.isAnyWidgetSyncing).toBeUndefined();
    load(1).flush(answer(1));
    load(1, true).flush({}, down);
    expect(state).toMatchObject({
      meta: { total: 0 },
      isLoaded: false,
      error: { status: 500 },
      isAnyWidgetSyncing: true,
    });
    const late = load(1);
    service.clearDashboardIntegrationsEvent$.next();
    late.flush(answer(2));
    expect(state.meta.total).toBe(0);
    expect(state.isAnyWidgetSyncing).toBeUndefined();
  });

  it('follows both lists without a word', () => {
    const messages = vi.fn();
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(messages);
    let hiddenTotal = 0;
    service.hiddenIntegrations$.subscribe(({ meta }) => (hiddenTotal = meta.total));
    load(1).flush(answer(1));
    expectHidden().flush(answer(1));
    service.reloadDashboardIntegrationsEvent$.next();
    expect(state).toMatchObject({ loading: false, reloading: true });
    expectList(1).flush({}, down);
    expectHidden().flush(answer(3));
    expect([state.meta.total, state.error, hiddenTotal]).toEqual([1, null, 3]);
    expect(messages).not.toHaveBeenCalled();
  });

  it('marks two favourites at once, and shows their stars', () => {
    const entry = { id: 5, type: 'manual', createdAt: '2024-01-01', isFavorite: true };
    const groupEntry = { id: 5, type: 'manualGroup', widgets: [], isFavorite: false };
    load(1).flush({ ...answer(2), data: [entry, groupEntry] });
    const marked: unknown[] = [];
    service.toggleIntegrationFavoriteSuccessEvent$.subscribe(toggled => marked.push(toggled));
    service.toggleIntegrationGroupFavoriteSuccessEvent$.subscribe(toggled => marked.push(toggled));
    const [integration, group] = [true, false].map(isFavorite => ({ id: 5, isFavorite }));
    service.toggleIntegrationFavoriteEvent$.next(integration!);
    service.toggleIntegrationGroupFavoriteEvent$.next(group!);
    http.expectOne({ method: 'DELETE', url: `${v1}/5/favorite` }).flush({});
    expect(state.isFavoriteLoading).toBe(true);
    http.expectOne({ method: 'PATCH', url: `${v1}/groups/5/favorite` }).flush({});
    expect([marked, state.isFavoriteLoading]).toEqual([[integration, group], false]);
    expect(state.data.map(({ isFavorite }) => isFavorite)).toEqual([false, true]);
  });

  it('renames an integration wherever it stands, and not the group of the same id', () => {
    const entry = { id: 5, type: 'manual', createdAt: '2024-01-01', name: 'Old' };
    const group = { id: 5, type: 'manualGroup', name: 'Group', widgets: [entry] };
    load(1).flush({ ...answer(2), data: [entry, group] });
    service.rename('integration', 5, 'New');
    const renamed = { name: 'New' };
    expect(state.data).toMatchObject([renamed, { name: 'Group', widgets: [renamed] }]);
    service.rename('group', 5, 'Newer');
    expect(state.data).toMatchObject([renamed, { name: 'Newer', widgets: [renamed] }]);
  });

  it('tells what could not be done', () => {
    const told: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id, content }) => told.push([id, content]));
    service.syncAllFailureEvent$.subscribe(failure => told.push(failure));
    service.deactivateIntegrationEvent$.next(5);
    http.expectOne(`${v1}/5/deactivate`).flush({}, down);
    service.syncAllEvent$.next();
    expect(state.syncAllLoading).toBe(true);
    http.expectOne(`${v1}/syncAll`).flush({ error: 'Nothing to sync' }, down);
    expect(state.syncAllLoading).toBe(false);
    expect(told).toEqual([
      ['integration-deactivate', 'integrations.deactivate.snackbar.error'],
      ['sync-all-failure', 'Nothing to sync'],
      { request: undefined, error: 'Nothing to sync' },
    ]);
  });

  it('forgets everything at the end of a session', () => {
    load(1).flush(answer(1));
    let hidden: unknown;
    service.hiddenIntegrations$.subscribe(value => (hidden = value));
    expectHidden().flush({
      ...answer(7),
      data: [{ id: 1, type: 'manualGroup', widgets: [{ id: 2, type: 'manual', createdAt: '2024-01-01' }] }],
    });
    expect(hidden).toMatchObject({ data: [{ id: 2 }], meta: { total: 7 }, loading: false });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect([state, hidden]).toMatchObject([
      { data: [], meta: { total: 0 }, loading: false },
      { data: [], meta: { total: 0 }, loading: false },
    ]);
  });
});
