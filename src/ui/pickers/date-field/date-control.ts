import type { WritableSignal } from '@angular/core';
import { Directive, inject, input, output, signal } from '@angular/core';
import type { AbstractControl, ValidationErrors, Validator } from '@angular/forms';
import type { CalendarDay } from '@core/dates/calendar-days';
import { CALENDAR_DAY_FORMAT } from '@core/dates/calendar-days';
import type { DateInput, WallClockDate } from '@core/dates/dates';
import { toMoment, toWallClockDate } from '@core/dates/dates';
import { LocalizationService } from '@core/localisation/localization.service';
import { FormControlBase } from '@design-system/forms/control/form-control-base';
import { TranslateService } from '@ngx-translate/core';

/** What the form has loaded, a moment, or what was chosen in a picker before, maybe in one that is gone by now. */
export type DateControlValue = WallClockDate | DateInput | null | undefined;

/**
 * What the pickers of a single date share. They show the moment behind the form's value on the user's clock and leave
 * the value alone; only a choice replaces it, by a date that carries the reading of that clock.
 */
@Directive()
export abstract class DateControl
  extends FormControlBase<DateControlValue, WallClockDate>
  implements Validator
{
  private readonly translateService = inject(TranslateService);
  protected readonly localizationService = inject(LocalizationService);

  readonly label = input<string | null | undefined>('');
  readonly error = input<string | null | undefined>(null);
  readonly placeholder = input<string | null | undefined>('');
  readonly clearable = input(false);
  // Callers bind it, but it changes nothing.
  readonly shouldValidate = input(true);

  readonly changed = output<WallClockDate>();

  override readonly value: WritableSignal<DateControlValue> = signal<DateControlValue>(null);

  /** An empty value leaves the last one on show. */
  override writeValue(value: DateControlValue): void {
    if (!Number.isNaN(toMoment(value))) super.writeValue(value);
  }

  validate({ value }: AbstractControl<DateControlValue>): ValidationErrors | null {
    const moment = toMoment(value);
    if (Number.isNaN(moment)) return { invalid: this.translate('input.field.required') };
    if (moment <= this.getLatestMoment()) return null;
    const date = this.format(this.localizationService.getLocalizedDateWithTimeFormat(true), Date.now());
    return { range: this.translate('input.date.error.after', { date }) };
  }

  /** The last moment that is valid. */
  protected abstract getLatestMoment(): number;

  // These two are asked while the calendar is open: the form may stand there for hours before.
  protected latestDay(): CalendarDay {
    return this.format(CALENDAR_DAY_FORMAT, this.getLatestMoment());
  }

  /** The present day stands in for a missing one. */
  protected selectedDay(): CalendarDay {
    return this.format(CALENDAR_DAY_FORMAT) || this.format(CALENDAR_DAY_FORMAT, Date.now());
  }

  /** Takes a reading of the user's clock, "2024-03-05T10:15:20". */
  protected choose(reading: string): void {
    const date = toWallClockDate(reading);
    this.value.set(date);
    this.changed.emit(date);
    this.onChange(date);
    this.markAsTouched();
  }

  protected handleFocusOut({ currentTarget, relatedTarget }: FocusEvent): void {
    if (!(currentTarget as Element).contains(relatedTarget as Element | null)) this.onTouched();
  }

  protected format(pattern: string, date = toMoment(this.value())): string {
    return this.localizationService.formatDate(date, pattern);
  }

  private translate(key: string, parameters?: Record<string, string>): string {
    return this.translateService.instant(key, parameters) as string;
  }
}
