import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { LocalizationService } from '@core/localisation/localization.service';
import { UserTheme } from '@core/vocabulary/user';
import type { AllocatedBalance } from '@data/balances/holdings/balance-allocation';
import { DsDoughnutChartComponent } from '@design-system/charts/doughnut-chart.component';
import { fakeCanvas } from '@design-system/charts/fake-canvas';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { InsightsHoldingsAllocationChartComponent } from './insights-holdings-allocation-chart.component';
import { InsightsHoldingsAllocationItemComponent } from './insights-holdings-allocation-item.component';

describe('holdings allocation', () => {
  function render(count: number, hasOthers: boolean, total?: number) {
    fakeCanvas(160, 160);
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
    const fixture = TestBed.createComponent(InsightsHoldingsAllocationChartComponent);
    const balances = Array.from({ length: count }, (_, index) => ({
      // The first asset has no ticker.
      asset: { name: `Coin ${index}`, ticker: index ? `C${index}` : '' },
      fiatBalance: 1000,
      allocation: 100 / 3,
    })) as AllocatedBalance[];
    const otherBalance = hasOthers ? { allocation: 5, value: 50 } : undefined;
    fixture.componentRef.setInput('data', {
      holdings: { balances, otherBalance, total, loading: false },
      userTheme: UserTheme.Light,
    });
    fixture.detectChanges();
    const items = fixture.debugElement
      .queryAll(By.directive(InsightsHoldingsAllocationItemComponent))
      .map(({ componentInstance, nativeElement }) => ({
        item: componentInstance as InsightsHoldingsAllocationItemComponent,
        text: readTexts(nativeElement as HTMLElement),
      }));
    const chart = fixture.debugElement.query(By.directive(DsDoughnutChartComponent));
    return {
      page: fixture.nativeElement as HTMLElement,
      items,
      segments: (chart?.componentInstance as DsDoughnutChartComponent | undefined)?.data() ?? [],
    };
  }

  it.each([
    [4, false, '1111', 1],
    [5, false, '11101', 2],
    [0, true, '0', 1],
    [3, true, '1110', 1],
    [7, true, '11111100', 2],
  ])('lists %d holdings, and others (%s)', (count, hasOthers, lines, columns) => {
    const { items, segments, page } = render(count, hasOthers);
    expect(items.map(({ item }) => Number(item.hasBorder())).join('')).toBe(lines);
    expect(items.map(({ item }) => item.dotColor())).toEqual(segments.map(({ color }) => color));
    expect(new Set(segments.map(({ color }) => color)).size).toBe(lines.length);
    expect(page.querySelector('ui-badge')?.textContent.trim()).toBe(String(lines.length));
    expect(page.querySelector('.grid-cols-1') ? 1 : 2).toBe(columns);
  });

  it('names what has no ticker, and all others together', () => {
    const { items, segments } = render(1, true);
    expect(items.map(({ text }) => text)).toEqual([
      'Coin 0 33.33 % 1,000.00 €',
      'insights.holdingsAllocation.otherLabel 5 % 50.00 €',
    ]);
    expect(segments.map(({ label }) => label)).toEqual(['Coin 0', 'insights.holdingsAllocation.otherLabel']);
  });

  it.each([
    ['without holdings', 0, 'insights.holdingsAllocation.noBalances'],
    ['when they fail to load', undefined, 'error.somethingWentWrong'],
  ])('has neither chart nor figures %s', (_name, total, text) => {
    const { page } = render(0, false, total);
    expect(page.textContent).toContain(text);
    expect(page.querySelector('ui-badge, ui-amount, canvas')).toBeNull();
  });
});
