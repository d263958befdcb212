import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { answerLimitInterceptor } from '@core/http/answer-limit.interceptor';
import { SessionEndService } from '@core/session/session-end.service';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { CalculationStatus } from '@core/vocabulary/calculation';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import type { CalculationState } from './calculation-state.service';
import { CalculationStateService } from './calculation-state.service';

const url = `${environmentRecord.taxUrl}/v3/recalculation`;
const pause = 10_000;

describe('CalculationStateService', () => {
  let http: HttpTestingController;
  let service: CalculationStateService;
  let seen: CalculationState;
  let log: unknown[];

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([answerLimitInterceptor])),
        provideHttpClientTesting(),
        provideTranslateService(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(CalculationStateService);
    log = [];
    service.calculationState$.subscribe(state => (seen = state));
    service.stopStatusPollingEvent$.subscribe(end => log.push(end));
    service.calculationFinishedSuccessfullyEvent$.subscribe(() => log.push('finished'));
  });

  afterEach(() => {
    http.verify();
    vi.useRealTimers();
  });

  const answer = (status: `${CalculationStatus}`, lastSuccessfulCalculationDate?: string) =>
    http.expectOne(`${url}/status`).flush({ status, lastSuccessfulCalculationDate });
  const load = (status: `${CalculationStatus}`) => {
    service.loadStatusEvent$.next();
    answer(status);
  };

  it('follows a calculation from its start to the new figures', () => {
    service.startCalculationEvent$.next();
    http.expectOne({ method: 'POST', url }).flush(null);
    expect(seen).toMatchObject({ isPollingRunning: true, status: 'PROCESSING' });
    http.expectOne(`${url}/status`).flush(null, { status: 500, statusText: 'Down' });
    vi.advanceTimersByTime(pause);
    answer('PROCESSING');
    expect(seen).toMatchObject({ loading: false, isPollingRunning: true, status: 'PROCESSING' });
    vi.advanceTimersByTime(pause - 1);
    http.expectNone(`${url}/status`);
    vi.advanceTimersByTime(1);
    http.expectOne(`${url}/status`).flush(null, { status: 500, statusText: 'Down' });
    vi.advanceTimersByTime(pause);
    answer('COMPLETED', '2025-03-01T10:00:00');
    expect(seen).toEqual({
      loading: false,
      isPollingRunning: false,
      status: 'COMPLETED',
      lastSuccessfulCalculationDate: new Date('2025-03-01T10:00:00Z'),
    });
    expect(log).toEqual([{ isCalculationSuccessful: true }, 'finished']);
    vi.advanceTimersByTime(10 * pause);
  });

  it.each([
    [['COMPLETED'], []],
    [
      ['PROCESSING', 'COMPLETED_WITH_FALLBACK', 'COMPLETED'],
      [{ isCalculationSuccessful: true }, 'finished'],
    ],
    [['PROCESSING', 'ERROR', 'COMPLETED'], [{ isCalculationSuccessful: false }]],
  ] as const)('after %j tells %j', (statuses, told) => {
    statuses.forEach(load);
    expect(log).toEqual(told);
    expect(seen.isPollingRunning).toBe(false);
  });

  it('tells of one that ended elsewhere, once', () => {
    for (const day of [1, 1, 2, 2]) {
      service.loadStatusEvent$.next();
      answer('COMPLETED', `2025-03-0${day}T10:00:00`);
    }
    expect(log).toEqual(['finished']);
  });

  it('tells of one that ended before its start was known to be lost', () => {
    load('COMPLETED');
    service.startCalculationEvent$.next();
    http.expectOne({ method: 'POST', url }).error(new ProgressEvent('error'));
    answer('COMPLETED', '2025-03-01T10:00:00');
    expect(log).toEqual(['finished']);
  });

  it.each([
    ['accepted', 'PROCESSING'],
    ['lost', null],
  ])('asks again while the service tells the result from before a start that was %s', (fate, status) => {
    const former = '2025-03-01T10:00:00';
    const start = () => {
      service.startCalculationEvent$.next();
      const request = http.expectOne({ method: 'POST', url });
      if (fate === 'lost') request.error(new ProgressEvent('error'));
      else request.flush(null);
      answer('COMPLETED', former);
    };
    service.loadStatusEvent$.next();
    answer('COMPLETED', former);
    start();
    expect([seen.status, log]).toEqual([status, []]);
    for (const _ of [1, 2, 3]) {
      vi.advanceTimersByTime(pause);
      answer('COMPLETED', former);
    }
    expect([seen.status, seen.isPollingRunning, log.includes('finished')]).toEqual([
      'COMPLETED',
      false,
      false,
    ]);
    vi.advanceTimersByTime(10 * pause);

    start();
    vi.advanceTimersByTime(pause);
    answer('COMPLETED', '2025-03-01T10:00:05');
    expect(log).toContain('finished');
  });

  it('tells at once of one that was seen to run and fails as the one before did', () => {
    load('ERROR');
    service.startCalculationEvent$.next();
    http.expectOne({ method: 'POST', url }).flush(null);
    answer('PROCESSING');
    vi.advanceTimersByTime(pause);
    answer('ERROR');
    expect(seen).toMatchObject({ isPollingRunning: false, status: 'ERROR' });
  });

  it("leaves the next person's result alone when the former one's start is answered at last", () => {
    service.startCalculationEvent$.next();
    const start = http.expectOne({ method: 'POST', url });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    load('COMPLETED');
    start.flush(null);
    load('COMPLETED');
    expect(seen).toMatchObject({ isPollingRunning: false, status: 'COMPLETED' });
  });

  it('follows no longer after a stop, and forgets all at the end of a session', () => {
    load('PROCESSING');
    service.stopStatusPollingEvent$.next({});
    expect(seen).toMatchObject({ isPollingRunning: false, status: 'EMPTY' });
    vi.advanceTimersByTime(2 * pause);
    http.expectNone(`${url}/status`);
    load('PROCESSING');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(seen).toMatchObject({ isPollingRunning: false, status: null });
    vi.advanceTimersByTime(2 * pause);
    http.expectNone(`${url}/status`);
    load('COMPLETED');
    expect(log).toEqual([{}]);
  });

  it('gives up asking after 100 times, while the calculation runs on', () => {
    load('PROCESSING');
    for (let poll = 0; poll < 100; poll++) {
      vi.advanceTimersByTime(pause);
      answer('PROCESSING');
    }
    vi.advanceTimersByTime(2 * pause);
    expect(seen.isPollingRunning).toBe(true);
    load('COMPLETED');
    expect(seen.isPollingRunning).toBe(false);
  });

  it('counts as running while it waits for changes, whatever status comes meanwhile', () => {
    const change$ = new Subject<void>();
    change$.pipe(TestBed.inject(ChangeOrderService).inOrder('label')).subscribe();
    service.startCalculationEvent$.next();
    load('COMPLETED');
    http.expectNone(url);
    expect(seen).toMatchObject({ loading: true, status: 'COMPLETED' });
    change$.complete();
    http.expectOne(url).flush(null);
    answer('PROCESSING');
    expect(seen).toMatchObject({ loading: false, status: 'PROCESSING' });
  });

  it('asks for the status when the start is not answered within a minute', () => {
    service.startCalculationEvent$.next();
    const start = http.expectOne({ method: 'POST', url });
    vi.advanceTimersByTime(60_000);
    answer('PROCESSING');
    expect([seen.loading, seen.isPollingRunning, start.cancelled]).toEqual([false, true, false]);
    start.flush(null);
    http.expectNone(`${url}/status`);
  });

  it('asks on while nobody knows whether one runs: at the beginning, and when the answer to a start got lost', () => {
    const down = { status: 500, statusText: 'Down' };
    service.loadStatusEvent$.next();
    http.expectOne(`${url}/status`).flush(null, down);
    expect(seen).toMatchObject({ loading: false, status: null });
    vi.advanceTimersByTime(pause);
    expect(seen).toMatchObject({ loading: false, status: null });
    http.expectOne(`${url}/status`).flush(null, down);
    vi.advanceTimersByTime(pause);
    answer('COMPLETED');
    vi.advanceTimersByTime(2 * pause);

    service.startCalculationEvent$.next();
    http.expectOne({ method: 'POST', url }).error(new ProgressEvent('error'));
    expect(seen).toMatchObject({ loading: true, status: null });
    http.expectOne(`${url}/status`).flush(null, down);
    vi.advanceTimersByTime(pause);
    answer('PROCESSING');
    expect(seen).toMatchObject({ isPollingRunning: true, status: 'PROCESSING' });
  });

  it('tells a start that failed', () => {
    const snackbars: SnackbarConfig[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(snackbar => snackbars.push(snackbar));
    service.startCalculationEvent$.next();
    http.expectOne(url).flush({ message: 'Try again later' }, { status: 500, statusText: 'Down' });
    expect(snackbars).toMatchObject([{ id: 'calculation-error', content: 'Try again later' }]);
    expect(seen.loading).toBe(false);
  });
});
