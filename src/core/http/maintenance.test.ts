import type { HttpContext } from '@angular/common/http';
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ApplicationInitStatus } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OnlineDetector } from '@core/device/online-detector';
import { environmentRecord } from '@core/environment/environment';
import { BehaviorSubject } from 'rxjs';
import { answersSoon } from './answer-limit.interceptor';
import { MaintenanceDetectionService } from './maintenance-detection.service';
import { provideMaintenanceDetection } from './provide-maintenance-detection';

const main = environmentRecord.backendUrlV2;
const statusUrl = `${main}/v1/maintenance`;
const down = { status: 503, statusText: 'Down' };

describe('maintenance', () => {
  let http: HttpTestingController;
  let seenByOthers: number;
  let connection$: BehaviorSubject<boolean>;
  let isConnectionNew: boolean;
  let outcomes: unknown[];

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    seenByOthers = 0;
    outcomes = [];
    connection$ = new BehaviorSubject(true);
    isConnectionNew = false;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([(request, next) => (seenByOthers++, next(request))])),
        provideMaintenanceDetection(),
        provideHttpClientTesting(),
        { provide: OnlineDetector, useValue: { connection$, isConnectionNew: () => isConnectionNew } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    expect(TestBed.inject(ApplicationInitStatus).done).toBe(true);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const mode = () => TestBed.inject(MaintenanceDetectionService).maintenanceMode();
  const answer = (enabled: boolean) => http.expectOne(statusUrl).flush({ enabled, databaseDown: false });
  const send = (method: string, url: string, context?: HttpContext) =>
    TestBed.inject(HttpClient)
      .request(method, url, { context })
      .subscribe({
        next: data => outcomes.push(data),
        error: ({ status }) => outcomes.push(status),
      });

  it('is asked for at start, through all interceptors, and then each half minute until it is over', () => {
    expect([mode(), seenByOthers]).toEqual([null, 1]);
    http.expectOne(statusUrl).flush({ enabled: false, databaseDown: true });
    expect(mode()).toBe(true);
    for (const isInMaintenance of [true, false]) {
      vi.advanceTimersByTime(29_000);
      http.expectNone(statusUrl);
      vi.advanceTimersByTime(1000);
      answer(isInMaintenance);
      expect(mode()).toBe(isInMaintenance);
    }
    vi.advanceTimersByTime(60_000);
    http.verify();
  });

  it('is assumed after three silent tries', () => {
    for (let attempt = 0; attempt < 3; attempt++) {
      expect([mode(), http.match(statusUrl).length]).toEqual([null, 1]);
      vi.advanceTimersByTime(14_000);
    }
    http.expectNone(statusUrl);
    expect(mode()).toBe(true);
  });

  it('is not assumed without a connection, or from one that does not work yet', () => {
    const fail = () => http.expectOne(statusUrl).error(new ProgressEvent('error'));
    fail();
    connection$.next(false);
    vi.advanceTimersByTime(60_000);
    http.verify();
    isConnectionNew = true;
    connection$.next(true);
    for (let attempt = 0; attempt < 5; attempt++) {
      fail();
      vi.advanceTimersByTime(2000);
    }
    answer(false);
    expect(mode()).toBe(false);
  });

  it('is asked for once when several calls fail, which wait for its end', () => {
    answer(false);
    send('GET', `${main}/a`);
    send('POST', `${main}/b`, answersSoon());
    send('POST', `${main}/change`);
    ['a', 'b', 'change'].forEach(name => http.expectOne(`${main}/${name}`).flush(null, down));
    expect([mode(), outcomes]).toEqual([false, [503]]);
    answer(true);
    send('PATCH', `${main}/c`);
    expect([mode(), http.match(() => true)]).toEqual([true, []]);
    vi.advanceTimersByTime(30_000);
    answer(false);
    ['a', 'b', 'c'].forEach(name => http.expectOne(`${main}/${name}`).flush(name));
    expect(outcomes).toEqual([503, 'a', 'b', 'c']);
  });

  it.each([
    [main, 503, 1],
    [main, 500, 0],
    [environmentRecord.taxUrl, 503, 0],
  ])('one answer of %s with %i is none, and reaches the caller after %i questions', (base, status, count) => {
    answer(false);
    send('GET', `${base}/x`);
    http.expectOne(`${base}/x`).flush(null, { status, statusText: 'failed' });
    const questions = http.match(statusUrl);
    questions.forEach(question => question.flush({ enabled: false, databaseDown: false }));
    expect([questions.length, mode(), outcomes]).toEqual([count, false, [status]]);
  });
});
