import type { HttpRequest } from '@angular/common/http';
import { HttpErrorResponse, HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { ReportChangesService } from '../reports-list/report-changes.service';
import type { YearData } from '../year-record/reloads';
import { RELOADS } from '../year-record/reloads';
import { ReportsComponent } from './reports.component';
import { ReportsService } from './reports.service';

const baseAsset = { sign: '€' };
const configuration = {
  authority: { country: 'DE', title: 'Germany' },
  costBasisMethods: [],
  transactionCount: 1,
};

/** By the address: what is loaded, and the answer. */
const ANSWERS: readonly [string, YearData, object][] = [
  ['/report/result/', 'status', { status: 'COMPLETED' }],
  ['/report/configuration/', 'configuration', configuration],
  ['/report/results/', 'results', { baseAsset, taxationStatementSummaries: [] }],
  ['/calculated-tax-reports/', 'reports', { reports: [], favoriteCount: 0 }],
];

describe('reports page', () => {
  async function open() {
    const log: YearData[] = [];
    function answer({ url, method }: HttpRequest<unknown>) {
      if (method !== 'GET') return of(new HttpResponse({ body: {} }));
      const [, kind, body] = ANSWERS.find(([part]) => url.includes(part)) ?? [];
      if (kind) log.push(kind);
      return body ? of(new HttpResponse({ body })) : throwError(() => new HttpErrorResponse({ status: 500 }));
    }
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([answer])),
        provideRouter([{ path: 'reports', component: ReportsComponent }]),
        provideTranslateService(),
        provideDevice(),
        { provide: environment, useValue: environmentRecord },
      ],
    });
    const harness = await RouterTestingHarness.create('/reports?selectedYear=2023');
    const settle = async () => {
      await harness.fixture.whenStable();
      return log.splice(0).sort();
    };
    const host = harness.fixture.nativeElement as HTMLElement;
    return {
      settle,
      showTab: (id: string) => host.querySelector<HTMLElement>(`#app_${id}`)!.click(),
      navigate: (url: string) => harness.navigateByUrl(url),
      page: harness.fixture.debugElement.query(By.directive(ReportsComponent)).injector.get(ReportsService),
    };
  }

  type Page = Awaited<ReturnType<typeof open>>;

  it('loads each tab when it first shows', async () => {
    const { settle, showTab } = await open();
    expect(await settle()).toEqual(['configuration', 'results', 'status']);
    showTab('reports');
    expect(await settle()).toEqual(['reports']);
    showTab('results');
    expect(await settle()).toEqual([]);
  });

  it.each<[keyof typeof RELOADS, (page: Page) => unknown]>([
    [
      'yearShown',
      async ({ navigate, showTab }) => {
        await navigate('/reports?selectedYear=2022&tabId=results');
        showTab('reports');
      },
    ],
    [
      'calculationEnded',
      ({ page }) =>
        page.stopCalculationStatusPollingEvent$.next({ year: 2023, isCalculationSuccessful: false }),
    ],
    [
      'globalCalculationSucceeded',
      () => TestBed.inject(GlobalStore).calculationFinishedSuccessfullyEvent$.next(),
    ],
    [
      'reportChanged',
      () => TestBed.inject(ReportChangesService).deleteReportEvent$.next({ report: {} as never }),
    ],
  ])('loads again after "%s" what the table says', async (trigger, act) => {
    const page = await open();
    page.showTab('reports');
    await page.settle();
    await act(page);
    expect(await page.settle()).toEqual([...RELOADS[trigger]].sort());
  });
});
