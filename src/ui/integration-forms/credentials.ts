import type { ValidatorFn } from '@angular/forms';
import { FormControl, FormRecord, Validators } from '@angular/forms';
import type { SharedRequiredField } from '@core/vocabulary/integrations';

/** What an exchange wants to know before it lets us read an account; the controls are named like the sent values. */
export type CredentialsForm = FormRecord<FormControl<string>>;

const required: ValidatorFn = control => Validators.required(control);

export const createCredentialsForm = (): CredentialsForm => new FormRecord<FormControl<string>>({});

/** Asks for the credentials of another exchange: what was typed for the one before it goes. */
export function renewCredentials(
  form: CredentialsForm,
  fields: readonly SharedRequiredField[],
  isLocked: boolean,
): void {
  Object.keys(form.controls).forEach(field => form.removeControl(field, { emitEvent: false }));
  askForCredentials(form, fields, isLocked);
}

/** Asks for these credentials, where what was typed for one of them stays. */
export function askForCredentials(
  form: CredentialsForm,
  fields: readonly SharedRequiredField[],
  isLocked: boolean,
  validator = required,
): void {
  const asked: readonly string[] = fields;
  Object.keys(form.controls)
    .filter(name => !asked.includes(name))
    .forEach(name => form.removeControl(name, { emitEvent: false }));
  fields.forEach(field =>
    // One that is there stays.
    form.registerControl(
      field,
      new FormControl({ value: '', disabled: isLocked }, { nonNullable: true, validators: validator }),
    ),
  );
  form.updateValueAndValidity();
}

/**
 * For an account that is connected already: without any entry its stored credentials stay, and whoever enters one has to
 * enter all. The others are to be validated again at each change.
 */
export const requiredTogether: ValidatorFn = control => {
  const entered = Object.values((control.parent as CredentialsForm | null)?.getRawValue() ?? {});
  return entered.some(Boolean) ? required(control) : null;
};
