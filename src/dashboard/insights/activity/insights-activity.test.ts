import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { formatOnDevice } from '@core/dates/dates';
import { LocalizationService } from '@core/localisation/localization.service';
import type { PageMeta } from '@core/paging/page-meta';
import { UserTheme } from '@core/vocabulary/user';
import type { ActivityDetail, ActivityDetails } from '@data/dashboard/activity/activity';
import { DsBarChartComponent } from '@design-system/charts/bar-chart.component';
import { fakeCanvas } from '@design-system/charts/fake-canvas';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { createActivityDateRanges } from './activity-date-ranges';
import { InsightsActivityChartComponent } from './insights-activity-chart.component';

const asset = (name: string) => ({ assetId: name, basketId: 1, image: `${name}.svg`, ticker: name, name });
const meta: PageMeta = { page: 1, pageSize: 5, total: 12 };

describe('activity of the insights', () => {
  function render(labels: string[], inputs: object = {}) {
    fakeCanvas(400, 233);
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
    const data = labels.map(key => ({
      label: key === 'trade' ? 'Trades' : '',
      value: 3,
      percentage: '20.00',
    }));
    const fixture = TestBed.createComponent(InsightsActivityChartComponent);
    const userTheme = UserTheme.Dark;
    const chartData = { labels, datasets: [{ data, backgroundColor: [] }] };
    Object.entries({ chartData: { chartData, userTheme }, userTheme, ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    const events: unknown[] = [];
    fixture.componentInstance.chartClick.subscribe(key => events.push(key));
    fixture.componentInstance.backClick.subscribe(() => events.push('back'));
    fixture.componentInstance.detailsPaginationChange.subscribe(({ page }) => events.push(page));
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    return {
      page,
      events,
      set: (changes: object) => {
        Object.entries(changes).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
        fixture.detectChanges();
      },
      chart: fixture.debugElement.query(By.directive(DsBarChartComponent))?.componentInstance as
        DsBarChartComponent | undefined,
      getRows: () => [...page.querySelectorAll('tbody tr')].map(row => [...row.children].map(readTexts)),
    };
  }

  it.each([
    [4, 20, true],
    [8, 40, false],
  ])('gives each of %d bars its room', (count, width, hasRoomBelow) => {
    const { chart, page } = render(Array.from({ length: count }, (_, index) => `type${index}`));
    const area = page.querySelector('ds-bar-chart')!.parentElement!;
    expect([area.style.width, area.classList.contains('mb-[15px]')]).toEqual([
      `calc(${width}rem * var(--text-zoom))`,
      hasRoomBelow,
    ]);
    expect(chart?.labelHexCode()).toBe('#ffffff');
  });

  it('names all types, and opens details of those that have some', () => {
    const { chart, events } = render(['trade', 'gift', 'loanPayback', 'other']);
    const bars = chart?.chartData()?.datasets[0];
    const names = ['Trades', 'Gift', 'Loan payback', 'insights.holdingsAllocation.otherLabel'];
    expect(bars?.data.map(({ label }) => label)).toEqual(names);
    expect(bars?.backgroundColor).toEqual(expect.arrayContaining(['rgb(0, 56, 255)']));
    chart?.chartClick.emit('other');
    chart?.chartClick.emit('gift');
    expect(events).toEqual(['gift']);
  });

  it.each([
    [[], false, 'insights.activity.noActivitiesTitle'],
    [[], true, 'ds-loading-spinner'],
    [['trade'], true, 'ds-loading-spinner'],
  ])('shows for bars %j while details load %s: %s', (labels, isLoading, expected) => {
    const { page, chart } = render(labels, { isLoading });
    expect(chart).toBeUndefined();
    expect(page.innerHTML).toContain(expected);
    expect(page.querySelector('ui-badge')?.textContent.trim()).toBe('0');
  });

  it('hands the focus from a bar to the details, and back', () => {
    const { page, set } = render(['trade', 'gift']);
    document.body.append(page);
    const bar = () => page.querySelectorAll<HTMLElement>('canvas button')[1];
    bar()!.focus();
    bar()!.click();
    set({ isLoading: true });
    const activityDetails = { type: 'gift', meta, data: [], totalTransactions: 1, totalValue: 1 };
    set({ isLoading: false, activityDetails });
    expect(document.activeElement).toBe(page.querySelector('button'));
    set({ activityDetails: null });
    expect([document.activeElement, !!bar()]).toEqual([bar(), true]);
    page.remove();
  });

  it('lists the assets behind a type in pages', () => {
    const rows = [
      { type: 'staking', transactions: 1200, value: 3.5, amount: 0.004, asset: asset('Ether') },
      { type: 'staking', transactions: 1, value: 1 },
    ] as ActivityDetail[];
    const activityDetails: ActivityDetails = {
      type: 'staking',
      meta,
      data: rows,
      totalTransactions: 1201,
      totalValue: 4.5,
    };
    const { page, events, getRows } = render(['staking'], { activityDetails });
    expect(getRows()).toEqual([
      ['Ether', '1200', '0.004', '3.50 €'],
      ['', '1', '', '1.00 €'],
    ]);
    expect(readTexts(page.querySelector('[insightsHeader]')!)).toBe('Staking 1,201 4.50 €');
    page.querySelectorAll('button').forEach(button => button.click());
    expect(events).toEqual(['back', 2, 3]);
  });

  it('lists trades by kind, without pages', () => {
    const assets = ['A', 'B', 'C', 'D', 'E', 'F'].map(asset);
    const rows = [
      { type: 'gain', transactions: 9, value: 736.8, assets },
      { type: 'swap', transactions: 1, value: -2, assets: [] },
    ] as unknown as ActivityDetail[];
    const activityDetails: ActivityDetails = {
      type: 'trade',
      meta,
      data: rows,
      totalTransactions: 10,
      totalValue: 4.5,
    };
    const { page, getRows } = render(['trade'], { activityDetails, isLoading: true });
    expect(getRows()).toEqual([
      ['insights.activity.gain', '9', '+2', '736.80 €'],
      ['', '1', '', '-2.00 €'],
    ]);
    expect(page.querySelector('ui-list-pagination, ds-loading-spinner')).toBeNull();
  });

  it('offers ranges that end today, and whole years', () => {
    const ranges = Object.entries(createActivityDateRanges(new Date(2025, 4, 31, 10)));
    expect(
      ranges.map(([name, days]) => [name, ...days.map(day => formatOnDevice(day, 'DD.MM.YYYY'))]),
    ).toEqual([
      ['datepicker.range.all', expect.any(String), '31.05.2025'],
      ['datepicker.range.last7Days', '25.05.2025', '31.05.2025'],
      ['datepicker.range.last30Days', '02.05.2025', '31.05.2025'],
      ['datepicker.range.thisYear', '01.01.2025', '31.12.2025'],
      ['datepicker.range.lastYear', '01.01.2024', '31.12.2024'],
    ]);
  });
});
