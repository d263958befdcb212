import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { MonthCalendarComponent } from './month-calendar.component';

function render(day: string) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(MonthCalendarComponent);
  for (const [name, value] of Object.entries({
    startDate: day,
    endDate: day,
    minDate: '2010-01-01',
    maxDate: '2025-03-14',
  })) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.detectChanges();
  const root = fixture.nativeElement as HTMLElement;
  const [month, year] = [...root.querySelectorAll('select')] as [HTMLSelectElement, HTMLSelectElement];
  return {
    shown: () => `${month.value} ${year.value}`,
    showYear: (value: string) => {
      year.value = value;
      year.dispatchEvent(new Event('change'));
      fixture.detectChanges();
    },
    press: (key: string) => {
      const focused = root.querySelector('[data-day][tabindex="0"]')!;
      focused.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      fixture.detectChanges();
      return document.activeElement?.getAttribute('data-day');
    },
  };
}

describe('ui-month-calendar', () => {
  it('leads the focus from month to month, and no further than the last day', () => {
    const { press, shown } = render('2025-02-26');
    expect([press('ArrowDown'), press('ArrowRight'), press('ArrowUp')]).toEqual([
      '2025-03-05',
      '2025-03-06',
      '2025-02-27',
    ]);
    ['ArrowDown', 'ArrowDown'].forEach(press);
    expect([press('ArrowDown'), press('ArrowRight'), shown()]).toEqual([
      '2025-03-14',
      '2025-03-14',
      '2025-03 2025',
    ]);
  });

  it('stays within the offered months when the year changes', () => {
    const { showYear, shown } = render('2024-12-24');
    showYear('2025');
    expect(shown()).toBe('2025-03 2025');
    showYear('2010');
    expect(shown()).toBe('2010-03 2010');
  });
});
