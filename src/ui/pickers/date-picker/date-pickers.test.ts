import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { WallClockDate } from '@core/dates/dates';
import { isWallClockDate, userTimezoneToUtcIsoString } from '@core/dates/dates';
import { LocalizationService } from '@core/localisation/localization.service';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { DatetimePickerComponent } from '../datetime-picker/datetime-picker.component';
import { DatePickerComponent } from './date-picker.component';

// The device stands in New York.
const now = new Date('2025-03-10T02:00:00Z');

@Component({
  imports: [DatePickerComponent, DatetimePickerComponent, ReactiveFormsModule],
  template: `
    @if (isShown()) {
      @if (withTime()) {
        <ui-datetime-picker [formControl]="control" [clearable]="true" (changed)="log.push('changed')" />
      } @else {
        <ui-date-picker
          error="Wrong"
          [formControl]="control"
          [clearable]="true"
          (changed)="log.push('changed')"
        />
      }
    }
  `,
})
class Page {
  readonly isShown = signal(true);
  readonly withTime = signal(false);
  readonly control = new FormControl<Date | string | null>(null);
  readonly log: string[] = [];
}

function render(timezone: string, value: Date | string | null = null, withTime = false) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.inject(TranslateService).setTranslation('en', { 'input.date.error.after': 'Before {{date}}' });
  TestBed.inject(TranslateService).use('en');
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', timezone);
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  page.withTime.set(withTime);
  page.control.setValue(value);
  const update = () => fixture.detectChanges();
  update();
  const root = fixture.nativeElement as HTMLElement;
  const field = () => root.querySelector('input')!;
  return {
    page,
    root,
    update,
    control: page.control,
    text: () => field().value,
    open: () => {
      field().parentElement!.click();
      update();
    },
    choose: (day: string) => {
      document.querySelector<HTMLElement>(`[data-day="${day}"]`)!.click();
      update();
    },
    enterTime: (text: string, wait = 500) => {
      const time = document.querySelector<HTMLInputElement>('input[type=time]')!;
      time.value = text;
      time.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(wait);
      update();
    },
    sent: () => userTimezoneToUtcIsoString(page.control.value as WallClockDate),
  };
}

const calendar = () => document.querySelector('ui-month-calendar');
const days = (selector: string) =>
  [...document.querySelectorAll<HTMLElement>(`[data-day]${selector}`)].map(day =>
    day.getAttribute('data-day'),
  );

beforeEach(() => void vi.useFakeTimers({ now }));
afterEach(() => {
  TestBed.resetTestingModule();
  vi.useRealTimers();
});

describe('ui-date-picker', () => {
  it.each([
    ['Europe/Berlin', '05.03.2024', '2024-03-06', '2024-03-05T23:00:00.000Z'],
    ['America/Los_Angeles', '04.03.2024', '2024-03-06', '2024-03-06T08:00:00.000Z'],
    ['Asia/Tokyo', '05.03.2024', '2024-03-06', '2024-03-05T15:00:00.000Z'],
  ])("shows and takes days on the user's clock in %s", (timezone, shown, day, sent) => {
    const loaded = new Date('2024-03-04T23:30:00Z');
    const picker = render(timezone, loaded);
    picker.open();
    expect(document.querySelectorAll('ui-month-calendar')).toHaveLength(1);
    expect([picker.text(), picker.control.value, picker.control.pristine]).toEqual([shown, loaded, true]);
    picker.choose(day);
    expect([picker.text(), picker.sent()]).toEqual(['06.03.2024', sent]);
    expect((picker.control.value as Date).toString()).toBe(new Date(2024, 2, 6).toString());
    expect(calendar()).toBeNull();
  });

  it('knows a chosen day again, also in a picker that was made later', () => {
    const { page, control, open, choose, text, update } = render('Asia/Tokyo');
    open();
    choose('2025-03-02');
    const chosen = control.value;
    page.isShown.set(false);
    update();
    page.isShown.set(true);
    update();
    expect([text(), control.value, isWallClockDate(chosen)]).toEqual(['02.03.2025', chosen, true]);
    control.setValue(new Date('2025-03-04T20:00:00Z'));
    update();
    expect(text()).toBe('05.03.2025');
  });

  it.each([
    ["the user's present day, which the device has not reached", '2025-03-10T03:00:00Z', '2025-03-10'],
    ['a day that began since the form was opened', '2025-03-10T15:00:00Z', '2025-03-11'],
  ])('offers %s', (_, time, day) => {
    const { control, open, choose } = render('Asia/Tokyo');
    vi.setSystemTime(time);
    open();
    expect([days(':not(:disabled)').at(-1), days('[aria-pressed="true"]')]).toEqual([day, [day]]);
    choose(day);
    expect([control.valid, control.touched]).toEqual([true, true]);
  });

  it.each([
    [null, { invalid: 'input.field.required' }],
    ['nonsense', { invalid: 'input.field.required' }],
    [new Date(now.getTime() + 5000), null],
    [new Date(now.getTime() + 5001), { range: 'Before 10.03.2025 03:00:05' }],
  ])('finds in %s the error %o', (value, errors) => {
    const { control } = render('Europe/Berlin');
    vi.setSystemTime(now.getTime() + 5000);
    control.setValue(value);
    expect(control.errors).toEqual(errors);
  });

  it('offers the days from 2010 on', () => {
    const { open } = render('America/New_York', new Date('2010-01-15T12:00:00Z'));
    open();
    expect(days(':not(:disabled)')[0]).toBe('2010-01-01');
    expect(document.querySelector<HTMLButtonElement>('[aria-label$="2009"]')!.disabled).toBe(true);
  });

  it('keeps its day when the form is emptied and when the calendar is cleared', () => {
    const { page, control, open, text, update } = render('UTC', new Date('2024-03-04T12:00:00Z'));
    open();
    document.querySelector<HTMLElement>('[aria-label="action.clear"]')!.click();
    expect([page.log, control.pristine]).toEqual([[], true]);
    control.setValue(null);
    update();
    expect(text()).toBe('04.03.2024');
  });

  it('shows its error once a day was chosen, and tells everyone in order', () => {
    const { page, root, control, open, choose } = render('UTC');
    control.valueChanges.subscribe(() => page.log.push(control.touched ? 'touched' : 'value'));
    expect(root.textContent).not.toContain('Wrong');
    open();
    choose('2025-03-01');
    expect(page.log).toEqual(['changed', 'value']);
    expect(root.textContent).toContain('Wrong');
  });

  it('opens with the arrow key, as every field with a list', () => {
    const { root, update } = render('UTC');
    const press = new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true, cancelable: true });
    root.querySelector('input')!.dispatchEvent(press);
    update();
    expect([!!calendar(), press.defaultPrevented]).toEqual([true, true]);
  });

  it('stays closed while disabled', () => {
    const { control, open, update } = render('UTC');
    control.disable();
    update();
    open();
    expect(calendar()).toBeNull();
  });
});

describe('ui-datetime-picker', () => {
  const loaded = new Date('2024-03-03T09:15:20Z');

  it('keeps the time with a new day and the day with a new time', () => {
    const { page, text, open, choose, enterTime, sent } = render('Europe/Berlin', loaded, true);
    expect(text()).toBe('03.03.2024 10:15:20');
    open();
    choose('2024-03-05');
    expect([text(), sent()]).toEqual(['05.03.2024 10:15:20', '2024-03-05T09:15:20.000Z']);
    enterTime('11:00:00', 499);
    enterTime('14:30', 499);
    expect(page.log).toEqual(['changed']);
    vi.advanceTimersByTime(1);
    expect([page.log.length, sent()]).toEqual([2, '2024-03-05T13:30:00.000Z']);
    enterTime('');
    expect([text(), calendar()]).toEqual(['05.03.2024 00:00:00', expect.anything()]);
  });

  it('gives a waiting time to a day chosen meanwhile', () => {
    const { text, open, choose, enterTime } = render('Europe/Berlin', loaded, true);
    open();
    enterTime('14:30', 100);
    choose('2024-03-05');
    enterTime('14:30');
    expect(text()).toBe('05.03.2024 14:30:00');
  });

  it('does not take a half-typed time for midnight', () => {
    const { page, open, enterTime } = render('Europe/Berlin', loaded, true);
    open();
    const time = document.querySelector('input[type=time]')!;
    Object.defineProperty(time, 'validity', { value: { badInput: true } });
    enterTime('');
    expect(page.log).toEqual([]);
  });

  it("sets the time on the user's present day before there is a date", () => {
    const { open, enterTime, text } = render('Asia/Tokyo', null, true);
    open();
    enterTime('01:02:03');
    expect(text()).toBe('10.03.2025 01:02:03');
  });

  it("takes an hour that the device's clock skips", () => {
    const { open, choose, text, sent } = render('UTC', new Date('2025-03-08T02:30:00Z'), true);
    open();
    choose('2025-03-09');
    expect([text(), sent()]).toEqual(['09.03.2025 02:30:00', '2025-03-09T02:30:00.000Z']);
  });

  it('rejects what lies ahead on the clock of the user, who may reach it later', () => {
    const { control, open, enterTime } = render('Europe/Berlin', null, true);
    open();
    // It is 3:00 in Berlin and 22:00 in New York.
    enterTime('03:10');
    expect(control.errors).toEqual({ range: 'Before 10.03.2025 03:00:00' });
    enterTime('02:50');
    expect(control.errors).toBeNull();
    vi.setSystemTime('2025-03-10T02:10:00Z');
    enterTime('03:10');
    expect(control.errors).toBeNull();
  });

  it('opens and reports while disabled', () => {
    const { page, control, open, choose, update } = render('UTC', loaded, true);
    control.disable();
    update();
    open();
    choose('2024-03-05');
    expect(page.log).toEqual(['changed']);
  });
});
