import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { environmentRecord } from '@core/environment/environment';
import { LocalizationService } from '@core/localisation/localization.service';
import { UserTheme } from '@core/vocabulary/user';
import type { HoldingsAllocation } from '@data/balances/holdings/holding-state.service';
import { DashboardStateService } from '@data/dashboard/dashboard-state.service';
import type { InsightsAnswer } from '@data/dashboard/dashboard.wire';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { BehaviorSubject, Subject } from 'rxjs';
// Loaded on demand, which would take the time of a test.
import './activity/insights-activity-chart.component';
import './allocation/insights-holdings-allocation-chart.component';
import './insights-grid.component';
import { InsightsTabComponent } from './insights-tab.component';

const url = `${environmentRecord.backendUrlV2}/v1`;

/** Everything that the server can tell; Gas is paid in a coin, the purchase is an NFT. */
const asset = { id: 'a1', basketId: 7, ticker: 'GAS', name: 'Gas', basketType: 'crypto', image: null };
const held = { asset, inHoldingSince: '2020-01-01T00:00:00.000Z' };
const all = {
  investorSince: '2020-01-01T00:00:00.000Z',
  taxFramework: 'de',
  longestHoldingAsset: held,
  shortestHoldingAsset: held,
  mostUsedIntegration: { name: 'Coin & Co', image: '', transactionCount: 1234 },
  biggestFiatBuy: {
    asset: { ...asset, basketType: 'nft' },
    inAmount: 1,
    outAmount: 2500,
    transactionId: 't1',
  },
  bestPerformingAsset: { asset, fiatGain: 0, percentage: 0 },
  worstPerformingAsset: { asset, fiatGain: -5.5, percentage: -12.345 },
  portfolioAllTimeHigh: { value: 99, timestamp: '2021-01-01T00:00:00.000Z' },
  highestTransactionFee: { asset, amount: 0.001, value: 3, transactionId: 't2' },
} as unknown as InsightsAnswer;

/** Everything is in view: the cards wait for that. */
class ViewObserver {
  constructor(private readonly report: (entries: Partial<IntersectionObserverEntry>[]) => void) {}
  observe(target: Element): void {
    queueMicrotask(() => this.report([{ target, isIntersecting: true }]));
  }
  unobserve(): void {}
  disconnect(): void {}
}

describe('insights tab', () => {
  beforeEach(() => vi.stubGlobal('IntersectionObserver', ViewObserver));
  afterEach(() => vi.unstubAllGlobals());

  const loadHoldingsAllocationEvent$ = new Subject<{ pageSize: number }>();
  const holdingsAllocation$ = new BehaviorSubject<HoldingsAllocation>({
    balances: [],
    total: 0,
    loading: false,
    error: null,
  });

  async function open(inputs: { hasTransactions?: boolean } = {}) {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const store = {
      loadHoldingsAllocationEvent$,
      holdingsAllocation$,
      userTheme$: new BehaviorSubject(UserTheme.Dark),
      fiatTicker$: new BehaviorSubject('EUR'),
    };
    TestBed.configureTestingModule({
      imports: [InsightsTabComponent],
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        { provide: GlobalStore, useValue: store },
      ],
    });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
    const loads: string[] = [];
    const dashboard = TestBed.inject(DashboardStateService);
    dashboard.getInsightsEvent$.subscribe(() => loads.push('insights'));
    dashboard.getActivityEvent$.subscribe(theme => loads.push(`activity ${theme}`));
    const allocation = loadHoldingsAllocationEvent$.subscribe(({ pageSize }) =>
      loads.push(`${pageSize} holdings`),
    );

    await TestBed.compileComponents();
    const fixture = TestBed.createComponent(InsightsTabComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    const settle = async () => {
      await fixture.whenStable();
      // What is in view loads.
      await new Promise(resolve => setTimeout(resolve));
      await fixture.whenStable();
    };
    await settle();
    const page = fixture.nativeElement as HTMLElement;
    return {
      fixture,
      page,
      loads,
      reload: () => dashboard.reloadAllEvent$.next(),
      end: () => {
        fixture.destroy();
        dashboard.reloadAllEvent$.next();
        allocation.unsubscribe();
      },
      async answer(insights: InsightsAnswer | null) {
        // A reload abandons the request before it.
        const request = TestBed.inject(HttpTestingController)
          .match(`${url}/insights`)
          .find(({ cancelled }) => !cancelled)!;
        if (insights) request.flush(insights);
        else request.flush(null, { status: 500, statusText: 'Broken' });
        await settle();
      },
      /** Those that have something to say. */
      getCards: () =>
        [...page.querySelectorAll('dashboard-insights-info-card')].map(readTexts).filter(Boolean),
      isLoading: () => !!page.querySelector('ds-loading-spinner'),
    };
  }

  it('loads when it opens and at each reload, until it closes', async () => {
    const { loads, reload, end } = await open();
    const once = ['insights', `activity ${UserTheme.Dark}`, '7 holdings'];
    expect(loads).toEqual(once);
    reload();
    end();
    expect(loads).toEqual([...once, ...once]);
  });

  it('tells people without transactions so, whatever is loading', async () => {
    const { page, loads, isLoading } = await open({ hasTransactions: false });
    expect([readTexts(page), isLoading()]).toEqual(['insights.emptyHeading insights.emptyText', false]);
    expect(loads).toHaveLength(3);
  });

  it('keeps its cards when a reload fails, and says that a first load did', async () => {
    const { answer, getCards, isLoading, reload, fixture, page } = await open();
    expect([isLoading(), getCards()]).toEqual([true, []]);
    await answer(null);
    expect([isLoading(), getCards()]).toEqual([false, []]);

    page.querySelector<HTMLElement>('ui-load-error button')!.click();
    await answer({ taxFramework: 'xx' });
    const cards = [expect.stringContaining('country.other'), expect.stringContaining('noBalances')];
    expect(getCards()).toEqual(cards);

    reload();
    await fixture.whenStable();
    expect([isLoading(), getCards()]).toEqual([true, []]);
    await answer(null);
    expect([isLoading(), getCards()]).toEqual([false, cards]);
  });

  it('shows each fact, and where it comes from', async () => {
    const { answer, getCards, page } = await open();
    await answer(all);
    expect(getCards()).toEqual([
      'insights.investorCard.investorSince insights.investorCard.manyYears',
      'insights.taxFramework.title Germany',
      'insights.bestPerformer.title +0.00 € 0 %',
      'insights.worstPerformer.title -5.50 € -12.35 %',
      'insights.allTimeHigh.title 99.00 € 01.01.2021',
      'insights.highestFee.title 0.001 GAS 3.00 €',
      'insights.holdingsAllocation.label insights.holdingsAllocation.noBalances',
      'insights.asset.title insights.asset.manyDays',
      'insights.asset.shortestTitle insights.asset.manyDays',
      'insights.integration.mostUsed 1,234 dashboard.transactionCount',
      'insights.biggestFiatBuy.title 2,500.00 € 1.00 GAS',
    ]);
    expect([...page.querySelectorAll('a')].map(link => link.getAttribute('href'))).toEqual([
      '/transactions?asset=basket_7&transactionIds=t2',
      expect.stringMatching(
        /^\/dashboard\?tabId=integrations&query=Coin%20%26%20Co&queryParamsUpdateId=0\.\d+$/,
      ),
      '/transactions?asset=asset_a1&transactionIds=t1',
    ]);
  });
});
