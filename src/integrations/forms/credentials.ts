import { FormControl, FormRecord, Validators } from '@angular/forms';
import type { SharedRequiredField } from '@core/vocabulary/integrations';

/** What an exchange wants to know before it lets us read an account; the controls are named like the sent values. */
export type CredentialsForm = FormRecord<FormControl<string>>;

export const createCredentialsForm = (): CredentialsForm => new FormRecord<FormControl<string>>({});

/** Asks for the credentials of another exchange: what was typed for the one before it goes. */
export function renewCredentials(
  form: CredentialsForm,
  fields: readonly SharedRequiredField[],
  isLocked: boolean,
): void {
  Object.keys(form.controls).forEach(field => form.removeControl(field, { emitEvent: false }));
  fields.forEach(field =>
    form.addControl(
      field,
      new FormControl(
        { value: '', disabled: isLocked },
        { nonNullable: true, validators: control => Validators.required(control) },
      ),
      { emitEvent: false },
    ),
  );
  form.updateValueAndValidity();
}
