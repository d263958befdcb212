import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import type { CalendarDay, CalendarMonth } from '@core/dates/calendar-days';
import { addDays, addMonths, clampText, daysOfMonth, monthOf, weekdayOf } from '@core/dates/calendar-days';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconXCircleComponent } from '@design-system/icons/family/ds-icon-x-circle.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

const arrowKeys: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -7,
  ArrowDown: 7,
};

/**
 * One month in which days are chosen; it fills its container. It knows days only and no clock: whoever shows it
 * decides what a day means.
 */
@Component({
  selector: 'ui-month-calendar',
  imports: [DsIconButtonComponent, DsIconXCircleComponent, TranslatePipe],
  templateUrl: './month-calendar.component.html',
  host: { role: 'group', class: 'flex flex-col gap-1', '[attr.aria-label]': 'nameOf(shownMonth())' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonthCalendarComponent {
  private readonly translateService = inject(TranslateService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  /** First and last marked day. */
  readonly startDate = input.required<CalendarDay>();
  readonly endDate = input.required<CalendarDay>();
  readonly minDate = input.required<CalendarDay>();
  readonly maxDate = input.required<CalendarDay>();
  /** Without one the calendar opens at the first marked day. */
  readonly month = input<CalendarMonth>();
  /** The months that can be shown, when these are not all that hold a day to choose. */
  readonly firstMonth = input<CalendarMonth>();
  readonly lastMonth = input<CalendarMonth>();
  readonly showClearButton = input(false);

  /** Nothing for the clear button. */
  readonly choosedDate = output<CalendarDay | null>();
  readonly monthChange = output<CalendarMonth>();

  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;
  protected readonly selectClasses =
    'hover:bg-qy-app-background field-sizing-content min-w-0 cursor-pointer rounded-md bg-transparent py-1 ' +
    'text-sm font-medium ' +
    // Smaller text makes a phone zoom in.
    'pointer-coarse:py-2 pointer-coarse:text-base large-text:text-[min(1rem,5vw/var(--text-zoom))]';
  protected readonly monthNames = this.translate([
    'datepicker.january',
    'datepicker.february',
    'datepicker.march',
    'datepicker.april',
    'datepicker.may',
    'datepicker.june',
    'datepicker.july',
    'datepicker.august',
    'datepicker.september',
    'datepicker.october',
    'datepicker.november',
    'datepicker.december',
  ]);
  private readonly daysOfWeek = this.translate([
    'datepicker.monday',
    'datepicker.tuesday',
    'datepicker.wednesday',
    'datepicker.thursday',
    'datepicker.friday',
    'datepicker.saturday',
    'datepicker.sunday',
  ]);

  private readonly earliestMonth = computed(() => this.firstMonth() ?? monthOf(this.minDate()));
  private readonly latestMonth = computed(() => this.lastMonth() ?? monthOf(this.maxDate()));
  protected readonly shownMonth = linkedSignal(() =>
    clampText(this.month() ?? monthOf(this.startDate()), this.earliestMonth(), this.latestMonth()),
  );
  protected readonly year = computed(() => Number(this.shownMonth().slice(0, 4)));
  protected readonly years = computed(() => {
    const first = Number(this.earliestMonth().slice(0, 4));
    const last = Number(this.latestMonth().slice(0, 4));
    return Array.from({ length: last - first + 1 }, (_, index) => first + index);
  });
  protected readonly months = computed(() =>
    this.monthNames.map((name, index) => {
      const month = `${this.year()}-${String(index + 1).padStart(2, '0')}`;
      return { month, name, isOffered: this.isOffered(month) };
    }),
  );
  protected readonly previousMonth = computed(() => addMonths(this.shownMonth(), -1));
  protected readonly nextMonth = computed(() => addMonths(this.shownMonth(), 1));
  protected readonly days = computed(() => daysOfMonth(this.shownMonth()).map(day => this.describe(day)));
  /** The one day that the Tab key reaches; the arrow keys lead on from it. */
  private readonly tabStop = linkedSignal(() => {
    const start = this.startDate();
    const day = monthOf(start) === this.shownMonth() ? start : `${this.shownMonth()}-01`;
    return clampText(day, this.minDate(), this.maxDate());
  });

  protected isOffered(month: CalendarMonth): boolean {
    return month >= this.earliestMonth() && month <= this.latestMonth();
  }

  protected nameOf(month: CalendarMonth): string {
    return `${this.monthNames[Number(month.slice(5)) - 1]} ${month.slice(0, 4)}`;
  }

  protected show(month: CalendarMonth): void {
    this.shownMonth.set(month);
    this.monthChange.emit(month);
  }

  /** The chosen year may begin or end with a month that is not offered. */
  protected showYear(year: string): void {
    this.show(clampText(year + this.shownMonth().slice(4), this.earliestMonth(), this.latestMonth()));
  }

  protected moveFocus(event: KeyboardEvent): void {
    const step = arrowKeys[event.key];
    if (!step) return;
    event.preventDefault();
    const day = clampText(addDays(this.tabStop(), step), this.minDate(), this.maxDate());
    if (!this.isOffered(monthOf(day))) return;
    if (monthOf(day) !== this.shownMonth()) this.show(monthOf(day));
    this.tabStop.set(day);
    afterNextRender(() => this.host.querySelector<HTMLElement>(`[data-day="${day}"]`)?.focus(), {
      injector: this.injector,
    });
  }

  private describe(day: CalendarDay) {
    const isStart = day === this.startDate();
    const isEnd = day === this.endDate();
    const isMarked = day >= this.startDate() && day <= this.endDate();
    const isChoosable = day >= this.minDate() && day <= this.maxDate();
    const number = Number(day.slice(-2));
    return {
      day,
      number,
      name: `${this.daysOfWeek[weekdayOf(day)]}, ${number}. ${this.nameOf(monthOf(day))}`,
      column: weekdayOf(day) + 1,
      isChoosable,
      isTabStop: day === this.tabStop(),
      isMarked,
      classes: joinClasses(
        isStart && 'rounded-l-md',
        isEnd && 'rounded-r-md',
        !isMarked && 'rounded-md',
        !isChoosable ? 'text-qy-theme-fg-gray-light' : 'cursor-pointer',
        isChoosable && !isMarked && 'hover:bg-qy-app-background',
        isStart || isEnd
          ? 'bg-qy-theme-bg-blue text-white'
          : isMarked && 'bg-qy-theme-bg-blue-light text-qy-theme-fg-black',
      ),
    };
  }

  private translate(keys: string[]): string[] {
    return keys.map(key => this.translateService.instant(key) as string);
  }
}
