import type { Signal } from '@angular/core';
import { effect, untracked } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { MAX_NAME_LENGTH } from '@core/integrations/integration-name-error.pipe';
import { nameRequired } from '@core/validators/name-required';

/** What the user calls the new integration. */
export const createNameControl = (name = ''): FormControl<string> =>
  new FormControl(name, {
    nonNullable: true,
    validators: [nameRequired, Validators.maxLength(MAX_NAME_LENGTH)],
  });

/** Proposes a name: the one in the page's address, else that of the source, once it is known. */
export function proposeName(
  control: FormControl<string>,
  given: Signal<string | undefined>,
  source: Signal<string | undefined>,
): void {
  effect(() => {
    const name = given();
    if (name) untracked(() => control.setValue(name));
  });
  let isProposed = false;
  effect(() => {
    const name = source();
    if (!name || isProposed) return;
    isProposed = true;
    // What was typed or given stays.
    if (!control.value) untracked(() => control.setValue(name));
  });
}
