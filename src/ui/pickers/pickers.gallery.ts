/*
 * Renders the date pickers and calendars of the neighbouring folders in contrasting states: with
 * and without a prefilled span, empty, filled and disabled, on one leap day and over several days.
 * The template binds inputs and form controls to the fields below and listens to no output, so a
 * choice made here goes no further than its picker or its control. The fixed dates keep the
 * calendars on the same months on whatever day the page is opened.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MIN_DATE } from '@core/vocabulary/dates';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsOverlayPosition } from '@design-system/tokens/tokens';
import { of } from 'rxjs';
import { MonthCalendarComponent } from './calendar/month-calendar.component';
import { DatePickerComponent } from './date-picker/date-picker.component';
import { DateRangePickerComponent } from './date-range-picker/date-range-picker.component';
import { RangeCalendarComponent } from './date-range-picker/range-calendar.component';
import { DatetimePickerComponent } from './datetime-picker/datetime-picker.component';

/** Date pickers and their calendars for the component page of the development build. */
@Component({
  selector: 'app-gallery-pickers',
  imports: [
    DatePickerComponent,
    DateRangePickerComponent,
    DatetimePickerComponent,
    MonthCalendarComponent,
    RangeCalendarComponent,
    ReactiveFormsModule,
  ],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-col gap-4 rounded-lg border p-4">
      <div class="flex flex-wrap items-center gap-4">
        <ui-date-range-picker title="Date" [dateRanges]="getRanges" />
        <ui-date-range-picker title="Date" [dateRanges]="getRanges" [prefillSelections]="span$" />
        <ui-date-range-picker
          title="Activity"
          [dateRanges]="getRanges"
          [prefillSelections]="span$"
          [iconType]="Icon.CALENDAR"
          [hasBadge]="false"
        />
        <ui-date-range-picker title="Activity" [iconType]="Icon.CALENDAR" [hasBadge]="false" />
      </div>
      <div class="grid gap-x-4 gap-y-2 sm:grid-cols-2">
        <ui-date-picker label="Import from" [formControl]="empty" />
        <ui-date-picker label="Import from" [formControl]="loaded" [overlayPosition]="Position.TopRight" />
        <ui-date-picker label="Import from" [formControl]="locked" />
        <ui-datetime-picker label="Date and time" [formControl]="loaded" />
      </div>
      <div class="flex flex-wrap gap-4">
        <ui-month-calendar
          class="h-[209px] w-[234px]"
          startDate="2024-02-29"
          endDate="2024-02-29"
          minDate="2010-01-01"
          maxDate="2025-03-14"
        />
        <ui-month-calendar
          class="h-[209px] w-[234px]"
          startDate="2025-03-04"
          endDate="2025-03-12"
          minDate="2010-01-01"
          maxDate="2025-03-14"
          [showClearButton]="true"
        />
      </div>
      <ui-range-calendar
        [now]="now"
        [dateRanges]="getPresets"
        [selection]="{ start: '2025-02-20', end: '2025-03-10' }"
      />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickersGalleryComponent {
  /**
   * A template reaches only members of its class, so the two enums are held as fields for the
   * bindings above.
   */
  protected readonly Icon = DsIconType;
  protected readonly Position = DsOverlayPosition;
  /**
   * Each picker that subscribes gets the span at once, and then the stream completes. The strings
   * name no zone, so as date-times they count as local time: from the start of 1 March to the last
   * second of 7 March.
   */
  protected readonly span$ = of({ start: '2024-03-01T00:00:00.000', end: '2024-03-07T23:59:59.000' });
  /**
   * Months count from zero, so this is 14 March 2025 at local midnight, the same day as the
   * `maxDate` of the two month calendars.
   */
  protected readonly now = new Date(2025, 2, 14);
  /**
   * The upper end of the first range is whatever `now` the caller passes, while the second is
   * fixed: months 0 and 11 make it 1 January to 31 December 2024, ending at the midnight that
   * begins the last day.
   */
  protected readonly getRanges = (now: Date): Record<string, [Date, Date]> => ({
    'datepicker.range.all': [MIN_DATE, now],
    'datepicker.range.lastYear': [new Date(2024, 0, 1), new Date(2024, 11, 31)],
  });
  /**
   * All five names lead to the same span, from 1 January 2025 to `now`, so picking another one
   * changes the name but not the dates.
   */
  protected readonly getPresets = (now: Date): Record<string, [Date, Date]> =>
    Object.fromEntries(
      ['All time', 'Last 7 days', 'Last 30 days', 'This year', 'Last year'].map(name => [
        name,
        [new Date(2025, 0, 1), now],
      ]),
    );
  protected readonly empty = new FormControl<Date | null>(null);
  /**
   * At 23:30 UTC the local day depends on the zone: one hour ahead of UTC it is already 5 March,
   * 00:30. A date picker and the datetime picker share this control and so start from the same
   * moment.
   */
  protected readonly loaded = new FormControl(new Date('2024-03-04T23:30:00Z'));
  /**
   * The object form sets the value and the disabled state together, so the field is locked from
   * its first drawing and still has a date to show.
   */
  protected readonly locked = new FormControl({ value: new Date('2024-03-04T23:30:00Z'), disabled: true });
}
