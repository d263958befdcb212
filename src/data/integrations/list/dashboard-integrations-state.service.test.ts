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

  const load = (page: number) => {
    service.loadDashboardIntegrationsEvent$.next({ pagination: { page, size: 10, items: 0 } });
    return http.expectOne(`${v2}?page=${page}&pageSize=10&isAboveThreshold=true`);
  };
  const answer = (total: number) => ({
    data: [],
    meta: { page: 1, pageSize: 10, total },
    isAnyWidgetSyncing: true,
    finishedInitialSync: true,
  });

  it('never lets an overtaken answer bring an older page back', () => {
    const [first, second, third, fourth] = [load(1), load(2), load(3), load(4)];
    first.flush(answer(1));
    expect(state).toMatchObject({ meta: { total: 1 }, loading: true });
    third.flush(answer(3));
    second.flush({}, down);
    expect(state).toMatchObject({ meta: { total: 3 }, loading: true, error: null });
    fourth.flush({}, down);
    expect(state).toMatchObject({ meta: { total: 3 }, loading: false, error: { status: 500 } });
    expect(state.isAnyWidgetSyncing).toBe(true);
  });

  it('stays empty after it was cleared, whatever arrives then', () => {
    load(1).flush(answer(1));
    const late = load(1);
    service.clearDashboardIntegrationsEvent$.next();
    late.flush(answer(2));
    expect(state).toMatchObject({ meta: { total: 0 }, loading: false });
    expect(state.isAnyWidgetSyncing).toBeUndefined();
    load(1).flush(answer(3));
    expect(state.meta.total).toBe(3);
  });

  it('marks two favourites at once', () => {
    const marked: unknown[] = [];
    service.toggleIntegrationFavoriteSuccessEvent$.subscribe(id => marked.push(id));
    service.toggleIntegrationGroupFavoriteSuccessEvent$.subscribe(id => marked.push(`group ${id}`));
    service.toggleIntegrationFavoriteEvent$.next({ id: 5, isFavorite: true });
    service.toggleIntegrationGroupFavoriteEvent$.next({ id: 5, isFavorite: false });
    http.expectOne({ method: 'DELETE', url: `${v1}/5/favorite` }).flush({});
    expect(state.isFavoriteLoading).toBe(true);
    http.expectOne({ method: 'PATCH', url: `${v1}/groups/5/favorite` }).flush({});
    expect([marked, state.isFavoriteLoading]).toEqual([[5, 'group 5'], false]);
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
      { error: 'Nothing to sync' },
    ]);
  });

  it('forgets everything at the end of a session', () => {
    load(1).flush(answer(1));
    let hidden: unknown;
    service.hiddenIntegrations$.subscribe(value => (hidden = value));
    http.expectOne(`${v2}?isDeactivated=true&page=1&isAboveThreshold=true&pageSize=100`).flush({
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
