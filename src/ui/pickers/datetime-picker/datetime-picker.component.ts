import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  forwardRef,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NG_VALIDATORS, NG_VALUE_ACCESSOR } from '@angular/forms';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { CalendarDay } from '@core/dates/calendar-days';
import { CALENDAR_DAY_FORMAT } from '@core/dates/calendar-days';
import { injectEffects } from '@core/state/effects';
import { MIN_DATE } from '@core/vocabulary/dates';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { Subject, debounceTime } from 'rxjs';
import { MonthCalendarComponent } from '../calendar/month-calendar.component';
import { DateControl } from '../date-field/date-control';
import { DateFieldComponent } from '../date-field/date-field.component';

const midnight = '00:00:00';
const quietTime = 500;

/** A form control for a moment, given to the second. */
@Component({
  selector: 'ui-datetime-picker',
  imports: [DateFieldComponent, DsInputComponent, MonthCalendarComponent],
  template: `
    <ui-date-field
      [text]="formattedSelectedDate()"
      [(touched)]="touched"
      [disabled]="disabled()"
      [label]="label()"
      [placeholder]="placeholder()"
      [error]="error()"
    >
      <ng-template>
        <div
          class="pointer-coarse:min-h-[348px] pointer-coarse:w-[296px] flex min-h-[270px] w-[250px] flex-col p-2"
        >
          <ui-month-calendar
            class="flex-1"
            [startDate]="selectedDay()"
            [endDate]="selectedDay()"
            [minDate]="earliestDay"
            [maxDate]="latestDay()"
            [showClearButton]="clearable()"
            (choosedDate)="chooseDay($event)"
            (focusout)="handleFocusOut($event)"
          />
          <!-- Wide enough for the seconds of a twelve-hour clock, in Firefox too. -->
          <div class="large-text:w-full w-[200px] self-center">
            <ds-input
              #timeField
              [type]="Type.Time"
              [placeholder]="label()"
              [hasBottomLine]="false"
              [clearable]="!isMobile()"
              [value]="formattedSelectedTime()"
              (handleChange)="enterTime($event)"
              (handleFocusOutAction)="takeTime()"
            />
          </div>
        </div>
      </ng-template>
    </ui-date-field>
  `,
  host: { class: 'block' },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => DatetimePickerComponent), multi: true },
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => DatetimePickerComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatetimePickerComponent extends DateControl {
  protected readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });

  private readonly timeField = viewChild<string, ElementRef<HTMLElement>>('timeField', { read: ElementRef });

  protected readonly Type = DsInputTypes;
  /** As written: on the user's clock the first day would begin a day earlier in America. */
  protected readonly earliestDay = MIN_DATE.toISOString().slice(0, CALENDAR_DAY_FORMAT.length);
  protected readonly formattedSelectedDate = computed(() =>
    this.format(this.localizationService.getLocalizedDateWithTimeFormat(true)),
  );
  protected readonly formattedSelectedTime = computed(
    () => this.format(this.localizationService.getLocalizedTimeFormat(true)) || midnight,
  );
  private readonly typed$ = new Subject<void>();
  private typedTime: string | null = null;

  constructor() {
    super();
    injectEffects().register(this.typed$.pipe(debounceTime(quietTime)), () => this.takeTime());
  }

  /** Hands on a typed time at once, for a form that is being sent. */
  takeTime(): void {
    const time = this.typedTime;
    this.typedTime = null;
    if (time !== null) this.choose(`${this.selectedDay()}T${completeTime(time)}`);
  }

  protected override getLatestMoment(): number {
    return Date.now();
  }

  /** The panel stays open for the time. The clear button gives no day and changes nothing. */
  protected chooseDay(day: CalendarDay | null): void {
    if (day) this.choose(`${day}T${this.formattedSelectedTime()}`);
  }

  protected enterTime(text: string | number): void {
    // A half-typed time reads as an empty text as well, but does not ask for midnight.
    const isHalfTyped = this.timeField()?.nativeElement.querySelector('input')?.validity.badInput;
    this.typedTime = isHalfTyped ? null : String(text);
    this.typed$.next();
  }
}

/** Browsers leave out the seconds when there are none. An emptied field means midnight. */
function completeTime(text: string): string {
  const { length } = text.split(':');
  if (length === 3) return text;
  return length === 2 ? `${text}:00` : midnight;
}
