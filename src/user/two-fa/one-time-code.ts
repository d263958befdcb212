import type { Signal } from '@angular/core';
import { effect } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { FormControl, Validators } from '@angular/forms';
import { fromControl } from '@core/forms/form-signals';

/** Apps show codes in two halves, and people copy them like that. */
export const AROUND_DIGITS = /[\s\p{Cf}\p{Pd}]/gu;

export const createOneTimeCode = (): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.pattern('[0-9]*')] });

/** The text key for a field that was left empty: the field shows it once it is left. */
export const requiredError = (control: AbstractControl): Signal<string> =>
  fromControl(control, () => (control.hasError('required') ? 'input.field.required' : ''));

/** Locks the fields of a panel while its request runs. */
export function lockWhile(isLocked: Signal<boolean>, form: AbstractControl): void {
  effect(() => (isLocked() ? form.disable() : form.enable()));
}
