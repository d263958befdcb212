import type { Signal } from '@angular/core';
import { computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl } from '@angular/forms';

/** What `read` says about a form or a field, kept up to date: forms tell their changes by events only. */
export function fromControl<T>(control: AbstractControl, read: () => T): Signal<T> {
  const event = toSignal(control.events);
  return computed(() => {
    event();
    return read();
  });
}

/**
 * The message of a field, by the first check that fails. Only what somebody has edited is worth a message; the field
 * shows it once it is left.
 */
export function fieldError(control: AbstractControl, messages: Record<string, string>): Signal<string> {
  const failed = () => Object.keys(messages).find(check => control.hasError(check));
  return fromControl(control, () => (control.dirty && messages[failed() ?? '']) || '');
}
