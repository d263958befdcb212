import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { AllTimeChartStateService } from './all-time-chart-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/chart/dashboard?days=all`;

describe('AllTimeChartStateService', () => {
  let http: HttpTestingController;
  let service: AllTimeChartStateService;
  let seen: { isEmpty?: boolean; isCalculating?: boolean; values?: (number | undefined)[] };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(AllTimeChartStateService);
    seen = {};
    service.isChartCalculating$.subscribe(isEmpty => (seen.isEmpty = isEmpty));
    service.isCalculating$.subscribe(isCalculating => (seen.isCalculating = isCalculating));
    service.allDataSeries$.subscribe(
      ({ series }) => (seen.values = series.map(({ data }) => data[0]?.value)),
    );
  });

  afterEach(() => {
    http.verify();
    vi.useRealTimers();
  });

  const answer = (isCalculating: boolean, ...values: (number | null)[]) =>
    http.expectOne(url).flush({
      data: { isCalculating, series: [{ data: values.map((value, time) => ({ time, value })) }] },
    });

  it('shows what the server has so far, every ten seconds, until it is done', () => {
    service.getAllDashboardChartEvent$.next();
    answer(true, null);
    expect(seen).toEqual({ isEmpty: true, isCalculating: true, values: [undefined] });
    answer(true, null, 5);
    vi.advanceTimersByTime(9_999);
    expect(seen.isEmpty).toBe(true);
    vi.advanceTimersByTime(1);
    expect(seen).toEqual({ isEmpty: false, isCalculating: true, values: [5] });
    answer(false, 7);
    vi.advanceTimersByTime(10_000);
    expect(seen).toEqual({ isEmpty: false, isCalculating: false, values: [7] });
  });

  it('ends at a cancel or a failure, and starts again when asked', () => {
    service.getAllDashboardChartEvent$.next();
    answer(true, 1);
    answer(true, 2);
    service.getAllDashboardChartCancelEvent$.next();
    vi.advanceTimersByTime(60_000);
    expect(seen.values).toEqual([1]);
    service.getAllDashboardChartEvent$.next();
    http.expectOne(url).flush(null, { status: 500, statusText: 'Down' });
    expect(seen.values).toEqual([1]);
    service.getAllDashboardChartEvent$.next();
    answer(false, 3);
    expect(seen.values).toEqual([3]);
  });
});
