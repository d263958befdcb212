import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ApplicationInitStatus, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OnlineDetector } from '@core/device/online-detector';
import { environmentRecord } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import { Subject } from 'rxjs';
import { MaintenanceDetectionService } from './maintenance-detection.service';
import { provideMaintenanceDetection } from './provide-maintenance-detection';
import { notInMaintenanceGuard } from './route-guards';

const statusUrl = `${environmentRecord.backendUrlV2}/v1/maintenance`;

describe('maintenance', () => {
  let http: HttpTestingController;
  let opened: string[];
  let seenByOthers: number;
  let connection$: Subject<boolean>;
  const targetUrl = signal('');

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    opened = [];
    seenByOthers = 0;
    connection$ = new Subject();
    targetUrl.set('/dashboard');
    const changeUrlEvent$ = new Subject<{ url: string }>();
    changeUrlEvent$.subscribe(({ url }) => opened.push(url));
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([(request, next) => (seenByOthers++, next(request))])),
        provideMaintenanceDetection(),
        provideHttpClientTesting(),
        { provide: OnlineDetector, useValue: { connection$ } },
        { provide: NavigationService, useValue: { changeUrlEvent$, getTargetUrl: targetUrl } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    expect(TestBed.inject(ApplicationInitStatus).done).toBe(true);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const mode = () => {
    TestBed.tick();
    return TestBed.inject(MaintenanceDetectionService).maintenanceMode();
  };
  const mayOpen = () => TestBed.runInInjectionContext(notInMaintenanceGuard);

  it('is asked for at start, through all interceptors, and left on the next good answer', () => {
    expect([mode(), mayOpen(), seenByOthers]).toEqual([null, true, 1]);
    http.expectOne(statusUrl).flush({ enabled: false, databaseDown: true });
    expect([mode(), mayOpen(), opened]).toEqual([true, false, ['/maintenance']]);
    targetUrl.set('/maintenance');
    TestBed.inject(MaintenanceDetectionService).detectMaintenanceMode().subscribe();
    http.expectOne(statusUrl).flush({ enabled: false, databaseDown: false });
    expect([mode(), opened]).toEqual([false, ['/maintenance', '/dashboard']]);
  });

  it.each([true, false])(
    'is assumed after three silent attempts if the device says it is online: %s',
    isOnline => {
      for (let attempt = 0; attempt < 3; attempt++) {
        expect([mode(), http.match(statusUrl).length]).toEqual([null, 1]);
        vi.advanceTimersByTime(14_000);
      }
      http.expectNone(statusUrl);
      expect(mode()).toBeNull();
      connection$.next(isOnline);
      expect(mode()).toBe(isOnline);
    },
  );

  it('is not assumed from a detection that began before the connection was back', () => {
    http.expectOne(statusUrl).error(new ProgressEvent('error'));
    TestBed.inject(MaintenanceDetectionService).detectMaintenanceMode().subscribe();
    connection$.next(true);
    http.expectOne(statusUrl).error(new ProgressEvent('error'));
    vi.advanceTimersByTime(2000);
    http.expectOne(statusUrl).flush({ enabled: false, databaseDown: false });
    vi.advanceTimersByTime(60_000);
    http.verify();
    expect([mode(), opened]).toEqual([false, []]);
  });

  it.each([
    [environmentRecord.backendUrlV2, 503, true],
    [environmentRecord.backendUrlV2, 500, false],
    [environmentRecord.taxUrl, 503, false],
  ])('answers of %s with %i: %s', (base, status, isInMaintenance) => {
    http.expectOne(statusUrl).flush({ enabled: false, databaseDown: false });
    const failures: unknown[] = [];
    TestBed.inject(HttpClient)
      .get(`${base}/x`)
      .subscribe({ error: ({ status }) => failures.push(status) });
    http.expectOne(`${base}/x`).flush(null, { status, statusText: 'failed' });
    expect([mode(), failures]).toEqual([isInMaintenance, [status]]);
  });
});
