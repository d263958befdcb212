import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { Validators } from '@angular/forms';
import { readOnDevice } from '../dates/dates';

/** For the date from which an integration's history is imported: given, not before 2000 and not in the future. */
export function dateValidators(): ValidatorFn[] {
  const earliest = new Date(2000, 0, 1);
  const latest = new Date();
  return [
    control => Validators.required(control),
    control => check(control, 'minDate', date => date >= earliest),
    control => check(control, 'maxDate', date => date <= latest),
  ];
}

function check(
  control: AbstractControl,
  error: string,
  isValid: (date: Date) => boolean,
): ValidationErrors | null {
  const value = control.value as Date | string | null;
  return !value || isValid(readOnDevice(value)) ? null : { [error]: { value } };
}

/** An empty input counts as zero. */
export function greaterThanZeroValidator({
  value,
}: AbstractControl<number | string | null | undefined>): ValidationErrors | null {
  return Number(value ?? 0) <= 0 ? { greaterThanZero: true } : null;
}
