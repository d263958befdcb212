import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import type { CalendarDay, CalendarMonth } from '@core/dates/calendar-days';
import { CALENDAR_DAY_FORMAT, addMonths, clampText, monthOf } from '@core/dates/calendar-days';
import { formatOnDevice, readOnDevice } from '@core/dates/dates';
import { MIN_DATE } from '@core/vocabulary/dates';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslateService } from '@ngx-translate/core';
import { MonthCalendarComponent } from '../calendar/month-calendar.component';
import type { DateRangeSelection } from './date-range-selection';

interface DaySpan {
  start: CalendarDay;
  end: CalendarDay;
}

/** The spans that are offered on a day: first and last moment by name, a translation key or a plain text. */
export type GetDateRanges = (now: Date) => Record<string, readonly [Date, Date]>;

/**
 * Two months side by side, in which a first and a last day are tapped, and buttons for the spans with a name. It lives
 * as long as it is open, and knows the present day by that.
 */
@Component({
  selector: 'ui-range-calendar',
  imports: [DsButtonComponent, MonthCalendarComponent],
  template: `
    @if (ranges().length) {
      <div class="flex flex-wrap gap-2 min-[730px]:flex-col min-[730px]:flex-nowrap">
        @for (range of ranges(); track range.name) {
          <ds-button
            [type]="Type.Third"
            [horizontalPadding]="12"
            [fullWidth]="true"
            (handleClick)="choosePreset(range)"
          >
            {{ range.name }}
          </ds-button>
        }
      </div>
    }
    <div class="phablet:flex-row flex min-w-0 flex-1 flex-col gap-4">
      @for (offset of [0, 1]; track offset) {
        <ui-month-calendar
          class="pointer-coarse:min-h-[300px] phablet:flex-1 min-h-[260px] min-w-0"
          [startDate]="marked().start"
          [endDate]="marked().end"
          [minDate]="minDate"
          [maxDate]="today()"
          [month]="addMonths(leftMonth(), offset)"
          [firstMonth]="addMonths(monthOf(minDate), offset)"
          [lastMonth]="addMonths(monthOf(today()), offset - 1)"
          (monthChange)="leftMonth.set(addMonths($event, -offset))"
          (choosedDate)="chooseDay($event)"
        />
      }
    </div>
  `,
  host: { class: 'flex flex-col gap-4 p-4 min-[730px]:flex-row' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeCalendarComponent {
  private readonly translateService = inject(TranslateService);

  readonly dateRanges = input<GetDateRanges>();
  readonly selection = input.required<DateRangeSelection>();
  readonly now = input(new Date());

  /** Each completed choice. */
  readonly choosedDate = output<Required<DateRangeSelection>>();

  protected readonly Type = DsComponentTypes;
  protected readonly addMonths = addMonths;
  protected readonly monthOf = monthOf;
  protected readonly minDate = MIN_DATE.toISOString().slice(0, CALENDAR_DAY_FORMAT.length);
  protected readonly today = computed(() => toDay(this.now()));
  protected readonly ranges = computed(() =>
    Object.entries(this.dateRanges()?.(this.now()) ?? {}).map(([name, [start, end]]) => ({
      name: this.translateService.instant(name) as string,
      start: toDay(start),
      end: toDay(end),
    })),
  );
  /** The present day stands in for a missing one. */
  private readonly selected = computed((): DaySpan => {
    const { start, end } = this.selection();
    return {
      start: start ? toDay(readOnDevice(start)) : this.today(),
      end: end ? toDay(readOnDevice(end)) : this.today(),
    };
  });
  /** The first day of a span that still lacks its last one. */
  private readonly firstDay = linkedSignal<DaySpan, CalendarDay | null>({
    source: this.selected,
    computation: () => null,
  });
  protected readonly marked = computed(() => {
    const day = this.firstDay();
    return day ? { start: day, end: day } : this.selected();
  });
  /** Shows the end of the span, and stays where it is when that is on show already. */
  protected readonly leftMonth = linkedSignal<DaySpan, CalendarMonth>({
    source: this.selected,
    computation: (span, previous) => {
      const end = monthOf(span.end);
      const left = previous?.value;
      const isShown = left && (end === left || end === addMonths(left, 1));
      return isShown
        ? left
        : clampText(addMonths(end, -1), monthOf(this.minDate), addMonths(monthOf(this.today()), -1));
    },
  });

  /** A day before the first one starts the span anew. */
  protected chooseDay(day: CalendarDay | null): void {
    const first = this.firstDay();
    if (!day) return;
    if (!first || day < first) {
      this.firstDay.set(day);
    } else {
      this.choosedDate.emit({ start: `${first}T00:00:00.000`, end: `${day}T23:59:59.000` });
    }
  }

  protected choosePreset({ start, end }: DaySpan): void {
    const clip = (day: CalendarDay) => clampText(day, this.minDate, this.today());
    this.choosedDate.emit({ start: `${clip(start)}T00:00:00.000`, end: `${clip(end)}T23:59:59.999` });
  }
}

const toDay = (date: Date): CalendarDay => formatOnDevice(date, CALENDAR_DAY_FORMAT);
