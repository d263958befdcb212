import { FormControl, Validators } from '@angular/forms';

export const createAddressControl = (): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: control => Validators.required(control) });

/** Addresses of a chain are known by their look; where the chain has no pattern, anything may be one. */
export function setAddressPattern(control: FormControl<string>, pattern: RegExp | undefined): void {
  control.setValidators([
    each => Validators.required(each),
    // `Validators.pattern` wants the whole text to match, and remembers where the last match of a global one ended.
    ({ value }) =>
      !value || !pattern || String(value).search(pattern) >= 0
        ? null
        : { pattern: { value: value as unknown } },
  ]);
  control.updateValueAndValidity();
}
