import type { WritableSignal } from '@angular/core';
import { Directive, signal } from '@angular/core';
import { FormControlBase } from '@design-system/forms/control/form-control-base';

/** What the pickers share as form controls: their value is the whole chosen record, listed or not. */
@Directive()
export abstract class PickerControl<Option> extends FormControlBase<Option | null> {
  override readonly value: WritableSignal<Option | null> = signal(null);

  protected choose(option: Option): void {
    this.value.set(option);
    this.onChange(option);
    this.touch();
  }

  /** Every time, since a form that was reset has to hear it again. */
  protected touch(): void {
    this.onTouched();
    this.touched.set(true);
  }
}
