import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '@core/localisation/localization.service';
import { MIN_DATE } from '@core/vocabulary/dates';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { DateRangePickerComponent } from './date-range-picker.component';
import type { DateRangeSelection } from './date-range-selection';

// The device stands in New York, where it is the evening of 10 March 2025.
const now = new Date('2025-03-11T01:20:30.456Z');

@Component({
  imports: [DateRangePickerComponent],
  template: `
    <ui-date-range-picker
      title="Date"
      [dateRanges]="getRanges"
      [prefillSelections]="prefill$"
      [hasBadge]="hasBadge()"
      (filterChange)="log.push($event)"
    />
  `,
})
class Page {
  readonly hasBadge = signal(true);
  readonly prefill$ = new Subject<DateRangeSelection | null>();
  readonly log: DateRangeSelection[] = [];
  readonly getRanges = (today: Date): Record<string, [Date, Date]> => ({
    all: [MIN_DATE, today],
    week: [new Date(2025, 2, 4, 21, 20), today],
    2025: [new Date(2025, 0, 1), new Date(2025, 11, 31, 23, 59, 59, 999)],
    2024: [new Date(2024, 0, 1), new Date(2024, 11, 31, 23, 59, 59, 999)],
  });
}

function render(windowWidth = 1280) {
  vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(windowWidth);
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.inject(TranslateService).setTranslation('en', { all: 'All time', week: 'Last 7 days' });
  TestBed.inject(TranslateService).use('en');
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'Asia/Tokyo');
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  const update = () => fixture.detectChanges();
  update();
  const root = fixture.nativeElement as HTMLElement;
  const click = (element: HTMLElement) => {
    element.click();
    update();
  };
  return {
    page,
    update,
    text: () => root.textContent.trim(),
    clear: () => click(root.querySelector<HTMLElement>('[aria-label^="action.clear"]')!),
    open: () => click(root.querySelector('button')!),
    tap: (...days: string[]) =>
      days.forEach(day => click(document.querySelector<HTMLElement>(`[data-day="${day}"]`)!)),
    preset: (name: string) => click(presets().find(button => button.textContent.trim() === name)!),
    prefill: (selection: DateRangeSelection | null) => {
      page.prefill$.next(selection);
      update();
    },
  };
}

const panel = () => document.querySelector('ui-range-calendar');
const presets = () => [...document.querySelectorAll<HTMLElement>('ui-range-calendar ds-button button')];
const marked = () =>
  [...document.querySelectorAll('[data-day][aria-pressed="true"]')].map(day => day.getAttribute('data-day'));

describe('ui-date-range-picker', () => {
  beforeEach(() => void vi.useFakeTimers({ now }));
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  it('reports tapped days as they stand, whatever the time zones', () => {
    const { page, text, open, tap } = render();
    open();
    // The second tap lies before the first and starts anew.
    tap('2025-03-05', '2025-02-28');
    expect([page.log, marked()]).toEqual([[], ['2025-02-28']]);
    tap('2025-03-02');
    expect(page.log).toEqual([{ start: '2025-02-28T00:00:00.000', end: '2025-03-02T23:59:59.000' }]);
    expect([text(), marked()]).toEqual(['28.02.2025-02.03.2025', ['2025-02-28', '2025-03-01', '2025-03-02']]);
  });

  it('counts the days when it opens, and the present one to its end', () => {
    const { page, open, tap, preset } = render();
    // Past midnight in New York.
    vi.setSystemTime('2025-03-11T12:00:00Z');
    open();
    expect(marked()).toEqual(['2025-03-11']);
    tap('2025-03-10', '2025-03-11');
    preset('All time');
    expect(page.log).toEqual([
      { start: '2025-03-10T00:00:00.000', end: '2025-03-11T23:59:59.000' },
      { start: '2010-01-01T00:00:00.000', end: '2025-03-11T23:59:59.999' },
    ]);
  });

  it.each([
    ['All time', '2010-01-01', '2025-03-10'],
    ['Last 7 days', '2025-03-04', '2025-03-10'],
    ['2025', '2025-01-01', '2025-03-10'],
    ['2024', '2024-01-01', '2024-12-31'],
  ])('offers the whole days of "%s"', (name, start, end) => {
    const { page, open, preset } = render();
    open();
    preset(name);
    expect(page.log).toEqual([{ start: `${start}T00:00:00.000`, end: `${end}T23:59:59.999` }]);
    expect(panel()).not.toBeNull();
  });

  it('shows a prefilled span without a report', () => {
    const { page, text, open, prefill } = render();
    prefill({ start: '2024-03-01T00:00:00.000', end: '2024-03-07T23:59:59.000' });
    expect(text()).toBe('01.03.2024-07.03.2024');
    open();
    expect([marked().length, marked()[0], marked().at(-1)]).toEqual([7, '2024-03-01', '2024-03-07']);
    prefill({ start: '2025-03-09T00:00:00.000' });
    expect([text(), marked(), page.log]).toEqual(['09.03.2025-…', ['2025-03-09', '2025-03-10'], []]);
  });

  it.each(['clear', 'prefill'] as const)('is emptied by its %s', way => {
    const { page, text, open, tap, clear, prefill } = render();
    open();
    tap('2025-02-20', '2025-02-21');
    if (way === 'clear') clear();
    else prefill(null);
    expect([text(), page.log.at(-1), marked()]).toEqual(['Date', {}, ['2025-03-10']]);
  });

  it('shows the span alone without a badge', () => {
    const { page, text, update, prefill } = render();
    page.hasBadge.set(false);
    update();
    expect(text()).toBe('');
    prefill({ start: '2024-03-01T00:00:00.000', end: '2024-03-07T23:59:59.000' });
    expect(text()).toBe('01.03.2024-07.03.2024');
  });

  it('covers a phone, with a way back', () => {
    const { open } = render(1024);
    open();
    document.querySelector<HTMLElement>('[aria-label="action.back"]')!.click();
    expect(document.querySelector('.mobile-full-screen-overlay')).toBeNull();
  });
});
