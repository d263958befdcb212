import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { Validators } from '@angular/forms';
import type { DateInput, WallClockDate } from '../dates/dates';
import { toMoment } from '../dates/dates';

/** For the date from which an integration's history is imported: given, not before 2000 and not in the future. */
export function dateValidators(): ValidatorFn[] {
  const earliest = new Date(2000, 0, 1).getTime();
  return [
    control => Validators.required(control),
    control => check(control, 'minDate', moment => moment >= earliest),
    control => check(control, 'maxDate', moment => moment <= Date.now()),
  ];
}

function check(
  control: AbstractControl,
  error: string,
  isValid: (moment: number) => boolean,
): ValidationErrors | null {
  const value = control.value as WallClockDate | DateInput | null;
  return !value || isValid(toMoment(value)) ? null : { [error]: { value } };
}

/** An empty input counts as zero, and a lone sign is no amount either. */
export function greaterThanZeroValidator({
  value,
}: {
  value: number | string | null | undefined;
}): ValidationErrors | null {
  return Number(value ?? 0) > 0 ? null : { greaterThanZero: true };
}
