import type { Signal } from '@angular/core';
import { effect } from '@angular/core';
import type { AbstractControl, FormGroup } from '@angular/forms';

/**
 * Locks a form while something runs, and unlocks it afterwards, without a word to those who listen to its values.
 * Fixed controls stay locked. A locked form is neither valid nor invalid: read `getRawValue()` and ask for `!invalid`.
 */
export function lockForm(
  form: FormGroup,
  isLocked: Signal<boolean>,
  fixed: () => readonly (AbstractControl | null | undefined)[] = () => [],
): void {
  effect(() => {
    const locks = isLocked();
    const fixedControls = fixed();
    Object.values(form.controls).forEach(control => {
      if (locks || fixedControls.includes(control)) control.disable({ emitEvent: false });
      else control.enable({ emitEvent: false });
    });
  });
}
