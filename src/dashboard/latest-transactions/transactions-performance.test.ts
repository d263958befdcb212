import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { LocalizationService } from '@core/localisation/localization.service';
import type { LedgerItem } from '@core/records/ledger-item';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { provideTranslateService } from '@ngx-translate/core';
import { TransactionsPerformanceComponent } from './transactions-performance.component';

const item = (id: number, name: string, asset = {}, flow = 'in') =>
  ({
    id,
    flow,
    diff: flow === 'in' ? 100 : -0.5,
    timestamp: new Date('2025-03-31T23:30:00Z'),
    asset: { ticker: 'EUR', type: 'fiat', ...asset },
    integration: { name, image: { url: '/kraken.png', alttag: name } },
    transaction: { single: { type: TransactionTypeEnum.Trade } },
  }) as unknown as LedgerItem;

const performance = {
  unrealizedReturns: -12.345,
  costBasis: 1234.5,
  portfolioAllTimeHigh: 2000,
  netFiatInvested: null,
  realizedReturns: 7,
  fiatInvested: 8,
};

describe('dashboard-transactions-performance', () => {
  function render(inputs: object) {
    TestBed.configureTestingModule({ providers: [provideRouter([]), provideTranslateService()] });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'Europe/Berlin', {
      ticker: 'EUR',
    });
    const fixture = TestBed.createComponent(TransactionsPerformanceComponent);
    Object.entries({ isDashboardFullMode: true, ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    let opened = 0;
    fixture.componentInstance.openPerformanceTab.subscribe(() => opened++);
    fixture.detectChanges();
    const host = fixture.nativeElement as HTMLElement;
    return {
      fixture,
      getOpened: () => opened,
      open(tab: string) {
        host.querySelector<HTMLElement>(`#app_${tab}`)!.click();
        fixture.detectChanges();
      },
      texts: (selector: string) =>
        [...host.querySelectorAll(selector)].map(({ textContent }) =>
          textContent.replace(/\s+/g, ' ').trim(),
        ),
      count: (selector: string) => host.querySelectorAll(selector).length,
    };
  }

  it('shows the figures, and leaves out what the server does not know', () => {
    const { texts, count } = render({ performance, fiatTicker: 'eur' });
    expect(texts('ui-amount')).toEqual(['-12.35 €', '1,234.50 €', '2,000.00 €', '']);
    expect(count('dashboard-performance-item button')).toBe(3);
  });

  it('asks for newer figures when somebody comes back to them', () => {
    const { open, getOpened, count } = render({});
    expect(count('dashboard-performance-loading')).toBe(1);
    open('performance');
    open('latestTransactions');
    expect(getOpened()).toBe(0);
    open('performance');
    expect(getOpened()).toBe(1);
  });

  it('lists the latest transactions', () => {
    const bitcoin = { ticker: 'BTC', type: 'crypto', image: '/btc.png' };
    const ledgerItems = [item(1, 'a'.repeat(21)), item(2, 'b'.repeat(20), bitcoin, 'out')];
    const { open, texts, count, fixture } = render({ ledgerItems });
    open('latestTransactions');
    expect(texts('ui-amount')).toEqual(['+100.00 EUR', '-0.50 BTC']);
    expect(texts('dashboard-latest-transaction-item')[0]).toContain('01.04.2025');
    expect(count('img')).toBe(3);
    const tooltips = fixture.debugElement
      .queryAll(By.directive(TooltipDirective))
      .map(element => element.injector.get(TooltipDirective).tooltip());
    expect([tooltips.includes('a'.repeat(21)), tooltips.includes('b'.repeat(20))]).toEqual([true, false]);
  });

  it.each([
    ['during the first import', { isInitialImportRunning: true, performance }, [0, 0, 1]],
    ['in compact mode', { isDashboardFullMode: false, performance }, [0, 1, 0]],
    ['in compact mode without figures', { isDashboardFullMode: false }, [0, 0, 0]],
  ])('shows less %s', (_when, inputs, expected) => {
    const { count } = render(inputs);
    const parts = [
      'dashboard-show-transactions',
      'dashboard-performance-item',
      'dashboard-performance-importing',
    ];
    expect(parts.map(count)).toEqual(expected);
  });
});
