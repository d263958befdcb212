import type { OnDestroy, Signal } from '@angular/core';
import { Directive, effect, input, output } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import type { SelfSavingForm, SelfSavingFormOptions } from '@core/forms/self-saving-form';
import { injectSelfSavingForm } from '@core/forms/self-saving-form';
import { injectEffects } from '@core/state/effects';

/** A card of text fields that save themselves when they are left. */
@Directive({
  host: {
    '(focusout)': 'checkForValueChanges()',
    '(keydown.enter)': 'checkForValueChanges()',
    // The keys that reload the browser leave no field.
    '(window:beforeunload)': 'checkForValueChanges()',
  },
})
export abstract class TextSettingsCard<Data extends object> implements OnDestroy {
  /** What the server holds. */
  readonly data = input<Data | null>();
  readonly loading = input(false);
  readonly pending = input(false);
  /** The last change of this card that could not be saved: what was typed is sent again when its field is left. */
  readonly failedChange = input<object>();

  /** The edited members alone. */
  readonly dataChanged = output<Partial<Data>>();

  protected abstract readonly fields: SelfSavingForm;

  /** The page may go with the cursor still in a field, and later than here nobody hears an output. */
  ngOnDestroy(): void {
    this.checkForValueChanges();
  }

  protected checkForValueChanges(): void {
    this.fields.save();
  }

  protected injectFields(form: FormGroup): SelfSavingForm {
    const fields = injectSelfSavingForm<Data>({
      form,
      held: this.data,
      save: changes => this.dataChanged.emit(changes),
    });
    effect(() => {
      if (this.failedChange()) fields.keepUnsaved();
    });
    return fields;
  }
}

/** Lists of a card: a choice saves itself at once. After a failure they show again what the server holds. */
export function injectSelfSavingLists<Value extends object>(
  options: SelfSavingFormOptions<Value>,
  failedChange: Signal<object | undefined>,
): void {
  const lists = injectSelfSavingForm(options);
  injectEffects().register(options.form.valueChanges, () => lists.save());
  effect(() => {
    if (failedChange()) lists.showHeld();
  });
}
