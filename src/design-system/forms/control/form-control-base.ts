import type { WritableSignal } from '@angular/core';
import { Directive, signal } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';

/**
 * What the controls of a form share. A subclass that lets callers bind one of the three values overrides it with a
 * `model`.
 */
@Directive()
export abstract class FormControlBase<Value, Reported = Value> implements ControlValueAccessor {
  abstract readonly value: WritableSignal<Value>;
  readonly touched: WritableSignal<boolean> = signal(false);
  readonly disabled: WritableSignal<boolean> = signal(false);

  /** Takes each value that the user enters; the form puts its own callback here. */
  protected onChange: (value: Reported) => void = () => undefined;
  protected onTouched: () => void = () => undefined;

  writeValue(value: Value): void {
    this.value.set(value);
  }

  registerOnChange(onChange: (value: Reported) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabled.set(isDisabled);
  }

  /** Tells the form once. */
  markAsTouched(): void {
    if (this.touched()) return;
    this.onTouched();
    this.touched.set(true);
  }
}
