import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { UserTheme } from '@core/vocabulary/user';
import { RenewalOutcomesService } from '@data/shared/renewals';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import type { ActivityDateRange, ActivityDetails } from './activity/activity';
import type { ActivityChart } from './activity/activity-chart';
import { DashboardStateService } from './dashboard-state.service';
import type { DashboardInsights } from './insights/dashboard-insights';

const url = `${environmentRecord.backendUrlV2}/v1`;
const march = { start: '2025-03-01T00:00:00.000', end: '2025-03-31T23:59:59.999' };

describe('DashboardStateService', () => {
  let http: HttpTestingController;
  let service: DashboardStateService;
  let seen: {
    chart?: ActivityChart;
    details?: ActivityDetails | null;
    isLoading?: boolean;
    range?: ActivityDateRange;
    total?: number;
  };

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(DashboardStateService);
    seen = {};
    service.chartData$.subscribe(chart => (seen.chart = chart));
    service.chartTotalTransactionsSum$.subscribe(total => (seen.total = total));
    service.activityDetails$.subscribe(details => (seen.details = details));
    service.isActivityDetailsLoading$.subscribe(isLoading => (seen.isLoading = isLoading));
    service.activityChosenDate$.subscribe(range => (seen.range = range));
  });

  afterEach(() => http.verify());

  const next = (path: string) => http.expectOne(request => request.url === `${url}/${path}`);
  const activity = (count: number) => ({ data: { trade: { count, allocation: 87.5 } } });
  const details = (page: number) => ({
    meta: { page, pageSize: 5, total: 9 },
    data: [],
    totalTransactions: 9,
    totalValue: 100,
  });

  it('draws one bar per type and one for the rest', () => {
    service.getActivityEvent$.next(UserTheme.Dark);
    next('activity').flush({ ...activity(6), otherTypes: { count: 4, allocation: 12.5 } });
    expect(seen.total).toBe(10);
    expect(seen.chart).toMatchObject({
      labels: ['trade', 'other'],
      datasets: [
        {
          data: [
            { label: 'transaction.label.type.trade', value: 6, percentage: '87.50' },
            { label: 'Other', value: 4, percentage: '12.50' },
          ],
          backgroundColor: [expect.any(String), expect.any(String)],
        },
      ],
    });
    // The user's language may be late.
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('de', { 'transaction.label.type.trade': 'Handel' });
    translateService.use('de');
    expect(seen.chart?.datasets[0]?.data[0]?.label).toBe('Handel');
  });

  it('tells a missing chart from one that failed', () => {
    const failures: boolean[] = [];
    service.hasActivityFailed$.subscribe(hasFailed => failures.push(hasFailed));
    const fail = () => next('activity').flush(null, { status: 500, statusText: 'Down' });
    service.getActivityEvent$.next(UserTheme.Light);
    fail();
    service.getActivityEvent$.next(UserTheme.Light);
    next('activity').flush(activity(1));
    service.getActivityEvent$.next(UserTheme.Light);
    fail();
    expect(failures).toEqual([false, true, false]);
  });

  it('asks for the details of a type once, until other dates are chosen', () => {
    service.chartClickEvent$.next('trade');
    expect(seen).toMatchObject({ details: null, isLoading: true });
    const first = next('activity/trade');
    expect(first.request.params.toString()).toBe(
      `pageSize=5&page=1&total=0&dateStart=${seen.range?.start}&dateEnd=${seen.range?.end}`,
    );
    first.flush(details(1));
    expect(seen).toMatchObject({ details: { type: 'trade' }, isLoading: false });
    service.detailsPaginationChangeEvent$.next({ page: 2, pageSize: 5, total: 9 });
    next('activity/trade').flush(details(2));
    service.resetActivityDetailsEvent$.next();
    expect(seen.details).toBeNull();
    service.detailsPaginationChangeEvent$.next({ page: 1, pageSize: 5, total: 9 });
    service.chartClickEvent$.next('trade');
    expect(seen).toMatchObject({ details: { meta: { page: 2 } }, isLoading: false });
    service.chartDateRangeChangeEvent$.next({ start: march.start });
    const openRange = next('activity');
    expect(openRange.request.params.keys()).toEqual([]);
    openRange.flush(activity(1));
    service.chartClickEvent$.next('trade');
    next('activity/trade').flush(null, { status: 500, statusText: 'Down' });
    expect(seen).toMatchObject({ details: null, isLoading: false });
  });

  it('loads the details on screen again with the summary, since both count the same transactions', () => {
    service.chartClickEvent$.next('trade');
    next('activity/trade').flush(details(2));
    service.getActivityEvent$.next(UserTheme.Dark);
    let askAgain = () => {};
    TestBed.inject(RenewalOutcomesService).outcome$.subscribe(outcome => {
      if (outcome.isOld) ({ askAgain } = outcome);
    });
    next('activity').flush(activity(7));
    next('activity/trade').flush(null, { status: 500, statusText: 'Down' });
    askAgain();
    next('activity/trade').flush({ ...details(2), totalTransactions: 7 });
    expect(seen.details).toMatchObject({ type: 'trade', totalTransactions: 7 });
  });

  it('goes on with the days until somebody picks a range', () => {
    vi.useFakeTimers({ now: new Date('2025-06-10T12:00:00Z') });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    const toDay = (time?: string | null) => new Date(time ?? '').getDate();
    const load = () => {
      service.getActivityEvent$.next(UserTheme.Light);
      const request = next('activity');
      request.flush(activity(1));
      return toDay(request.request.params.get('dateEnd'));
    };
    const ends = [load()];
    vi.setSystemTime(new Date('2025-06-12T12:00:00Z'));
    service.getActivityEvent$.next(UserTheme.Light);
    next('activity').flush(null, { status: 500, statusText: 'Down' });
    // The picker names the range whose figures are shown.
    expect(toDay(seen.range?.end)).toBe(10);
    ends.push(load());
    expect([seen.range?.start, seen.range?.end].map(toDay)).toEqual([12, 12]);
    service.chartDateRangeChangeEvent$.next(march);
    next('activity').flush(activity(2));
    vi.setSystemTime(new Date('2025-06-14T12:00:00Z'));
    ends.push(load());
    vi.useRealTimers();
    expect(ends).toEqual([10, 12, 31]);
  });

  it('drops answers about dates that are no longer chosen', () => {
    service.getActivityEvent$.next(UserTheme.Light);
    const lateActivity = next('activity');
    service.chartClickEvent$.next('trade');
    const lateDetails = next('activity/trade');
    service.chartDateRangeChangeEvent$.next(march);
    next('activity').flush(activity(2));
    lateActivity.flush(activity(100));
    lateDetails.flush(details(1));
    expect(seen).toMatchObject({ total: 2, range: march, details: null, isLoading: false });
  });

  it('leaves the details closed that the user left while another page was loading', () => {
    service.chartClickEvent$.next('trade');
    next('activity/trade').flush(details(1));
    service.detailsPaginationChangeEvent$.next({ page: 2, pageSize: 5, total: 9 });
    service.resetActivityDetailsEvent$.next();
    next('activity/trade').flush(details(2));
    expect(seen).toMatchObject({ details: null, isLoading: false });
  });

  it('loads the insights, keeps them when a load fails, and forgets them at the end of a session', () => {
    let insights: DashboardInsights | undefined;
    service.insights$.subscribe(value => (insights = value));
    service.getInsightsEvent$.next();
    const asset = { id: 'btc', basketId: 1, ticker: 'BTC', basketType: 'crypto' };
    next('insights').flush({
      investorSince: '2020-01-02T00:00:00',
      longestHoldingAsset: { asset, inHoldingSince: '2020-01-02T00:00:00Z' },
      bestPerformingAsset: null,
    });
    expect(insights).toEqual({
      investorSince: new Date('2020-01-02T00:00:00Z'),
      longestHoldingAsset: {
        asset: {
          assetId: 'btc',
          basketId: 1,
          ticker: 'BTC',
          type: 'crypto',
          image: expect.stringContaining('generic.svg'),
        },
        inHoldingSince: new Date('2020-01-02T00:00:00Z'),
      },
    });
    service.getInsightsEvent$.next();
    next('insights').flush(null, { status: 500, statusText: 'Down' });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    let afterwards: DashboardInsights | undefined;
    service.insights$.subscribe(value => (afterwards = value));
    expect(afterwards).toBeUndefined();
  });

  it('reloads the tabs in their order', () => {
    const log: string[] = [];
    service.reloadLedgerItemsTab$.subscribe(() => log.push('ledger'));
    service.reloadPerformanceTab$.subscribe(() => log.push('performance'));
    service.reloadInsightsTab$.subscribe(() => log.push('insights'));
    service.reloadHoldingsTab$.subscribe(() => log.push('holdings'));
    service.reloadAllEvent$.next();
    expect(log).toEqual(['holdings', 'insights', 'performance', 'ledger']);
  });
});
