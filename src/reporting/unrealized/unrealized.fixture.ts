import { Location } from '@angular/common';
import type { HttpRequest } from '@angular/common/http';
import { HttpErrorResponse, HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { provideTranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { isObservable, map, of, throwError } from 'rxjs';
import { FilterOptionsService } from './lists/filter-options.service';
import { UnrealizedAssetsService } from './lists/unrealized-assets.service';
import { TaxOptimizationComponent } from './page/tax-optimization.component';
import { TaxOptimizationService } from './page/tax-optimization.service';
import { SimulationService } from './simulation/simulation.service';
import { TaxSummaryStateService } from './summary/tax-summary-state.service';
import { TaxSummaryComponent } from './summary/tax-summary.component';

const figures = { balance: 1, costBase: 100, marketValue: 150, gainLoss: 50 };

export const taxAsset = (ticker: string) => ({
  assetId: ticker.toLowerCase(),
  basketId: ticker.charCodeAt(0),
  ticker,
  name: `The coin ${ticker}`,
  type: 'crypto',
  image: '',
});

export const assetsAnswer = (tickers: string, { page = 1, totalPages = 1, totalTranches = 9 } = {}) => ({
  data: Array.from(tickers, ticker => ({ ...figures, asset: taxAsset(ticker), totalTranches: 3 })),
  meta: {
    page,
    pageSize: 50,
    total: tickers.length * totalPages,
    totalPages,
    sortKey: 'gainLoss',
    sortDir: 'DESC',
  },
  totalTranches,
});

export const summaryAnswer = (harvestableLosses: number) => ({
  harvestableLosses,
  optimizableReturn: { totalReturn: 0, detailsPerTaxCategory: [] },
  nonOptimizableReturn: {
    totalReturn: 5,
    detailsPerTaxCategory: [
      { taxationStatementType: { key: 'income', title: 'Income', shortTitle: 'Income' }, total: 5 },
    ],
  },
  shouldCalculate: false,
});

export const saleAnswer = (harvestableLosses: number, tickers = 'A') => ({
  ...summaryAnswer(harvestableLosses),
  simulatedSaleDetails: {
    soldTranches: { totalTranchesSold: 3 },
    soldAssets: { assets: Array.from(tickers, taxAsset) },
    salesValue: 150,
    postSalesPortfolioValue: 300,
  },
});

export function down(): Observable<never> {
  return throwError(() => new HttpErrorResponse({ status: 500 }));
}

/** By the end of the address. */
const ANSWERS = {
  '/recalculation/status': { status: 'COMPLETED', lastSuccessfulCalculationDate: '2024-05-01T00:00:00Z' },
  '/recalculation': {},
  '/taxCategories': { taxCategories: [] },
  '/tax-optimization/user-assets': { assets: [] },
  '/tax-optimization/summary': summaryAnswer(10),
  '/tax-optimization/assets': assetsAnswer('ABC'),
  '/tax-optimization/integrations': { data: [], meta: { page: 1, pageSize: 10, total: 0, totalPages: 1 } },
  '/tranches': { data: [], meta: { page: 1, pageSize: 20, total: 0 } },
  '/tax-optimization/quick-optimizer': { totalTranchesSold: 9, assets: [] },
  '/tax-optimization/simulate-sale': saleAnswer(99),
} satisfies Record<string, object>;

type Path = keyof typeof ANSWERS;

const toStream = (answer: object | Observable<object>) => (isObservable(answer) ? answer : of(answer));

/** The page before a back end that answers at once. Other answers are put in as records or streams. */
export async function openUnrealizedPage(
  url = '/unrealized',
  firstAnswers: Partial<Record<Path, object | Observable<object>>> = {},
) {
  const answers: Record<Path, object | Observable<object>> = { ...ANSWERS, ...firstAnswers };
  const asked: { path: Path; body: unknown }[] = [];
  function answer({ url: address, body }: HttpRequest<unknown>) {
    const path = Object.keys(ANSWERS).find((end): end is Path => address.endsWith(end));
    if (!path) return down();
    asked.push({ path, body });
    return toStream(answers[path]).pipe(map(content => new HttpResponse({ body: content })));
  }
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(window, 'scrollTo').mockImplementation(() => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([answer])),
      provideRouter([{ path: 'unrealized', component: TaxOptimizationComponent }]),
      provideTranslateService(),
      provideDevice(),
      { provide: environment, useValue: environmentRecord },
    ],
  });
  const harness = await RouterTestingHarness.create(url);
  await harness.fixture.whenStable();
  const injectorOf = (component: Type<unknown>) =>
    harness.fixture.debugElement.query(By.directive(component)).injector;
  const injector = injectorOf(TaxOptimizationComponent);
  return {
    host: harness.fixture.nativeElement as HTMLElement,
    settle: () => harness.fixture.whenStable(),
    address: () => TestBed.inject(Location).path(),
    answers,
    /** Since the last call. */
    takeAsked: () => asked.splice(0),
    page: injector.get(TaxOptimizationService),
    simulation: injector.get(SimulationService),
    assets: injector.get(UnrealizedAssetsService),
    filterOptions: injector.get(FilterOptionsService),
    summary: injectorOf(TaxSummaryComponent).get(TaxSummaryStateService),
  };
}
