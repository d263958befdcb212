import { ChangeDetectionStrategy, Component, computed, forwardRef, input, viewChild } from '@angular/core';
import { NG_VALIDATORS, NG_VALUE_ACCESSOR } from '@angular/forms';
import type { CalendarDay } from '@core/dates/calendar-days';
import { CALENDAR_DAY_FORMAT } from '@core/dates/calendar-days';
import { toTime } from '@core/dates/dates';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { MIN_DATE } from '@core/vocabulary/dates';
import { DsOverlayPosition } from '@design-system/tokens/tokens';
import { MonthCalendarComponent } from '../calendar/month-calendar.component';
import { DateControl } from '../date-field/date-control';
import { DateFieldComponent } from '../date-field/date-field.component';

/** A form control for one day, which begins at midnight on the user's clock. */
@Component({
  selector: 'ui-date-picker',
  imports: [DateFieldComponent, MobilePhysicalFeedbackDirective, MonthCalendarComponent],
  template: `
    <ui-date-field
      [text]="formattedSelectedDate()"
      [(touched)]="touched"
      [disabled]="disabled()"
      [triggerDisabled]="disabled()"
      [label]="label()"
      [error]="error()"
      [overlayPosition]="overlayPosition()"
    >
      <ng-template>
        <ui-month-calendar
          mobilePhysicalFeedback
          feedbackOnEvent="choosedDate"
          class="pointer-coarse:min-h-[300px] pointer-coarse:w-[296px] min-h-[225px] w-[250px] p-2"
          [startDate]="selectedDay()"
          [endDate]="selectedDay()"
          [minDate]="earliestDay()"
          [maxDate]="latestDay()"
          [showClearButton]="clearable()"
          (choosedDate)="chooseDay($event)"
          (focusout)="handleFocusOut($event)"
        />
      </ng-template>
    </ui-date-field>
  `,
  host: { class: 'block' },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => DatePickerComponent), multi: true },
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => DatePickerComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatePickerComponent extends DateControl {
  readonly overlayPosition = input(DsOverlayPosition.Fit);
  readonly minDate = input(MIN_DATE.toISOString());
  /** Without one the last day is the present one. */
  readonly maxDate = input<string>();

  private readonly field = viewChild.required(DateFieldComponent);

  protected readonly formattedSelectedDate = computed(() =>
    this.format(this.localizationService.getLocalizedDateFormat()),
  );
  /** As written: on the user's clock the first day would begin a day earlier in America. */
  protected readonly earliestDay = computed(() => this.minDate().slice(0, CALENDAR_DAY_FORMAT.length));

  protected override getLatestMoment(): number {
    const maxDate = this.maxDate();
    return maxDate ? toTime(maxDate) : Date.now();
  }

  /** The clear button gives no day and changes nothing. */
  protected chooseDay(day: CalendarDay | null): void {
    if (!day) return;
    this.choose(`${day}T00:00:00`);
    this.field().close();
  }
}
