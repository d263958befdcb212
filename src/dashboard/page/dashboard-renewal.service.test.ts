import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { FirstImportService } from '@data/integrations/syncs/first-import.service';
import { DashboardInterfaceService } from '@data/store/dashboard-interface.service';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { DashboardRenewalService } from './dashboard-renewal.service';

describe('DashboardRenewalService', () => {
  let http: HttpTestingController;

  /** Opens the dashboard; what is given back leaves it. */
  function visit() {
    const page = createEnvironmentInjector([DashboardRenewalService], TestBed.inject(EnvironmentInjector));
    page.get(DashboardRenewalService);
    TestBed.tick();
    return () => page.destroy();
  }

  beforeEach(() => {
    localStorage.clear();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: 'dashboard', children: [] }]),
        provideTranslateService(),
        provideDevice(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.useRealTimers());

  it('starts one calculation for a first import, and another in the next visit only if that was refused', () => {
    const starts = () => {
      TestBed.tick();
      return http.match(({ method, url }) => method === 'POST' && url.endsWith('/v3/recalculation'));
    };
    const answerStatus = (status: string) =>
      http.match(({ url }) => url.endsWith('/recalculation/status')).forEach(load => load.flush({ status }));
    const firstImport = TestBed.inject(FirstImportService);
    TestBed.inject(GlobalStore).loadCalculationStatusEvent$.next();
    answerStatus('EMPTY');

    let leave = visit();
    firstImport.take({ isAnyWidgetSyncing: true, finishedInitialSync: false });
    expect(starts()).toEqual([]);
    const done = { isAnyWidgetSyncing: false, finishedInitialSync: true };
    firstImport.take(done);
    starts()[0]!.flush(null, { status: 500, statusText: 'Down' });
    firstImport.take(done);
    expect(starts()).toEqual([]);

    leave();
    leave = visit();
    starts()[0]!.flush(null);
    answerStatus('COMPLETED');
    leave();
    visit();
    expect(starts()).toEqual([]);
  });

  it('renews figures older than 15 minutes for whoever comes back, however often they look', () => {
    vi.useFakeTimers();
    let renewals = 0;
    TestBed.inject(DashboardInterfaceService).renewEvent$.subscribe(() => renewals++);
    visit();
    let isHidden = false;
    vi.spyOn(document, 'hidden', 'get').mockImplementation(() => isHidden);
    vi.spyOn(document, 'hasFocus').mockReturnValue(true);
    const hide = (value: boolean) => {
      isHidden = value;
      document.dispatchEvent(new Event('visibilitychange'));
    };
    // At last a clock that ran ahead is put right.
    const seen = [10, 10, 10, 16, -60].map(minutes => {
      hide(true);
      vi.setSystemTime(Date.now() + minutes * 60_000);
      hide(false);
      return renewals;
    });
    expect(seen).toEqual([0, 1, 1, 2, 3]);
  });
});
