import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { TaxYearPipe } from '@core/dates/tax-year.pipe';
import { LostAnswerError } from '@core/errors/lost-answer';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { GlobalStore } from '@data/store/global-store';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER, Subject } from 'rxjs';
import type { CalculationEnd } from '../reports-list/reports-list.service';
import { ReportsListService } from '../reports-list/reports-list.service';
import type { ReportDateRange } from './report-date-range';
import type { ReportsPageState } from './reports.service';
import { ReportsService } from './reports.service';

@Component({ template: '', providers: [ReportsService, TaxYearPipe] })
class Page {
  static service: ReportsService;
  constructor() {
    Page.service = inject(ReportsService);
  }
}

const { PROCESSING, COMPLETED, ERROR } = CalculationStatus;

describe('ReportsService', () => {
  async function open(url = '/reports?selectedYear=2023', country?: string) {
    vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const starts: Subject<unknown>[] = [];
    const requests: { year: number; answer$: Subject<object> }[] = [];
    const ends: CalculationEnd[] = [];
    const list = {
      startVisitEvent$: new Subject<void>(),
      stopCalculationStatusPollingEvent$: { next: (end: CalculationEnd) => ends.push(end) },
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'reports', component: Page }]),
        provideTranslateService(),
        { provide: ReportsListService, useValue: list },
        {
          provide: GlobalStore,
          useValue: {
            userCountry$: new BehaviorSubject(country),
            calculationState$: new BehaviorSubject({ status: null }),
            calculationFinishedSuccessfullyEvent$: NEVER,
          },
        },
        {
          provide: ReportDataService,
          useValue: {
            startCalculation: () => starts[starts.push(new Subject()) - 1],
            getCalculationResult: (year: number) => {
              const answer$ = new Subject<object>();
              requests.push({ year, answer$ });
              return answer$;
            },
          },
        },
      ],
    });
    const harness = await RouterTestingHarness.create(url);
    const { service } = Page;
    let vm!: ReportsPageState;
    service.vm$.subscribe(state => (vm = state));
    service.loadCalculationStatusEvent$.next();
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
    return {
      service,
      starts,
      requests,
      ends,
      messages,
      vm: () => vm,
      address: () => TestBed.inject(Location).path(),
      navigate: (to: string) => harness.navigateByUrl(to),
      /** Answers the newest request. */
      answer: (status: CalculationStatus) => requests.at(-1)!.answer$.next({ status }),
      fail: (status: number) => requests.at(-1)!.answer$.error(new HttpErrorResponse({ status })),
    };
  }

  afterEach(() => vi.useRealTimers());

  const now = new Date().getFullYear();

  it.each([
    ['/reports', now, 'results', `selectedYear=${now}&tabId=results`],
    [
      '/reports?tabId=reports&selectedYear=2021&source=x',
      2021,
      'reports',
      'source=x&selectedYear=2021&tabId=reports',
    ],
    ['/reports?selectedYear=21.5&tabId=other', now, 'results', `selectedYear=${now}&tabId=results`],
  ])('opens %s, whose address then tells what is shown', async (url, year, tab, query) => {
    const { vm, address } = await open(url);
    expect([vm().selectedYear, vm().currentTabId, address()]).toEqual([year, tab, `/reports?${query}`]);
  });

  it('opens on the tax year that runs, not on one that begins in April', async () => {
    const { vm, navigate } = await open('/reports?selectedYear=2023', 'GB');
    vi.setSystemTime('2026-01-02T12:00:00');
    await navigate('/reports?tabId=reports');
    expect(vm().selectedYear).toBe(2025);
  });

  it.each([
    ['GB', '2023 - 24', '2023-04-06T00:00:00.000', '2024-04-05T23:59:59.999'],
    ['de', '2023', '2023-01-01T00:00:00.000', '2023-12-31T23:59:59.999'],
    [undefined, '2023', undefined, undefined],
  ])('knows the tax year of the country %s', async (country, label, dateStart, dateEnd) => {
    const { service, vm } = await open(undefined, country);
    let range: ReportDateRange | undefined;
    service.dateRange$.subscribe(next => (range = next));
    expect(vm().tabs.map(({ labelPostfix }) => labelPostfix)).toEqual([label, label]);
    expect([range?.dateStart, range?.dateEnd]).toEqual([dateStart, dateEnd]);
  });

  it('tells the end of a calculation also when nobody saw it run, and hears no answer from before', async () => {
    const { service, requests, starts, ends, vm, answer } = await open();
    service.calculateReportEvent$.next();
    answer(COMPLETED);
    expect([vm().calculationStatus, ends]).toEqual([PROCESSING, []]);
    starts[0]!.next(null);
    // A second tap, before the button was locked.
    service.calculateReportEvent$.next();
    expect([starts.length, requests.length]).toEqual([1, 2]);
    answer(COMPLETED);
    expect([vm().calculationStatus, ends]).toEqual([
      COMPLETED,
      [{ year: 2023, isCalculationSuccessful: true }],
    ]);
    vi.advanceTimersByTime(60_000);
    expect(requests).toHaveLength(2);
  });

  it('opens the lock and says why when a calculation can not be started', async () => {
    const { service, starts, requests, messages, ends, vm } = await open();
    service.calculateReportEvent$.next();
    starts[0]!.error(new HttpErrorResponse({ status: 500 }));
    vi.advanceTimersByTime(60_000);
    expect([vm().calculationStatus, messages, requests.length, ends]).toEqual([
      ERROR,
      ['start-calculation-error'],
      1,
      [],
    ]);
  });

  it('follows a running calculation to its end, whatever becomes of single questions', async () => {
    const { requests, ends, messages, vm, answer, fail } = await open();
    answer(PROCESSING);
    vi.advanceTimersByTime(11_999);
    expect(requests).toHaveLength(1);
    vi.advanceTimersByTime(60_000);
    expect(requests).toHaveLength(2);
    fail(0);
    expect([vm().calculationStatus, messages, ends]).toEqual([PROCESSING, [], []]);
    vi.advanceTimersByTime(12_000);
    expect(requests).toHaveLength(3);
    fail(500);
    vi.advanceTimersByTime(12_000);
    expect([vm().calculationStatus, messages, ends, requests.length]).toEqual([PROCESSING, [], [], 4]);
    answer(COMPLETED);
    expect([vm().calculationStatus, ends]).toEqual([
      COMPLETED,
      [{ year: 2023, isCalculationSuccessful: true }],
    ]);
  });

  it('tells once that nobody knows how the year stands, and asks on', async () => {
    const { requests, messages, vm, answer, fail } = await open();
    fail(500);
    vi.advanceTimersByTime(12_000);
    fail(500);
    vi.advanceTimersByTime(12_000);
    expect([vm().calculationStatus, messages, requests.length]).toEqual([
      null,
      ['calculation-status-error'],
      3,
    ]);
    answer(COMPLETED);
    expect(vm().calculationStatus).toBe(COMPLETED);
  });

  it('finds out whether a calculation has begun whose answer got lost', async () => {
    const { service, starts, requests, ends, messages, vm, answer } = await open();
    service.calculateReportEvent$.next();
    starts[0]!.error(new LostAnswerError(new HttpErrorResponse({ status: 0 })));
    expect([vm().calculationStatus, messages, requests.length]).toEqual([
      null,
      ['start-calculation-error'],
      2,
    ]);
    answer(PROCESSING);
    vi.advanceTimersByTime(12_000);
    answer(COMPLETED);
    expect(ends.map(({ isCalculationSuccessful }) => isCalculationSuccessful)).toEqual([false, true]);
  });

  it('tells whoever comes back of a report that another device has calculated', async () => {
    const { requests, ends } = await open();
    const tell = (day: number) => {
      const lastSuccessfulCalculationDate = new Date(2025, 2, day);
      requests.at(-1)!.answer$.next({ status: COMPLETED, lastSuccessfulCalculationDate });
    };
    const hasFocus = vi.spyOn(document, 'hasFocus');
    const comeBack = (day: number) => {
      hasFocus.mockReturnValue(false);
      window.dispatchEvent(new Event('blur'));
      vi.advanceTimersByTime(16 * 60_000);
      hasFocus.mockReturnValue(true);
      window.dispatchEvent(new Event('focus'));
      tell(day);
    };
    tell(1);
    comeBack(1);
    expect([requests.length, ends]).toEqual([2, []]);
    comeBack(2);
    expect([requests.length, ends]).toEqual([3, [{ year: 2023, isCalculationSuccessful: true }]]);
  });

  it('takes no end of a calculation for that of another year', async () => {
    const { service, requests, starts, ends, vm, answer, navigate, address } = await open();
    service.calculateReportEvent$.next();
    await navigate('/reports?selectedYear=2022');
    expect([vm().calculationStatus, address()]).toEqual([null, '/reports?selectedYear=2022&tabId=results']);
    starts[0]!.next(null);
    expect(requests.map(({ year }) => year)).toEqual([2023, 2022]);
    answer(COMPLETED);
    service.setCurrentYear$.next(2022);
    expect([vm().calculationStatus, ends, requests.length]).toEqual([COMPLETED, [], 2]);
  });
});
