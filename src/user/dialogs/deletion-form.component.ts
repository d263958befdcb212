/*
 * Collects the two confirmations of a deletion and reports to the parent whether both hold. The
 * typed word and the box each set a signal and then call `tell`, which emits the combined result.
 * Sending the request stays with the parent, which passes back the error to show and whether it is
 * busy, which locks both fields.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { CheckboxBooleanToValuePipe } from '@design-system/forms/checkbox/checkbox-boolean-to-value.pipe';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { TypedConfirmationComponent } from '@ui/forms/typed-confirmation.component';

/** Asks twice before something is deleted for good: by a word to type and a box to tick. */
@Component({
  selector: 'user-deletion-form',
  imports: [
    CheckboxBooleanToValuePipe,
    DsCheckboxComponent,
    FormMessageComponent,
    TranslatePipe,
    TypedConfirmationComponent,
  ],
  template: `
    <ui-typed-confirmation
      [warning]="texts().title | translate"
      [text]="texts().text | translate"
      [word]="texts().word | translate"
      [disabled]="isBusy()"
      (confirmed)="isWordTyped.set($event); tell()"
    />
    <ds-checkbox
      class="-ml-2.5"
      [label]="texts().acceptance | translate"
      [state]="hasAccepted() | checkboxBooleanToValue"
      [disabled]="isBusy()"
      (stateChanged)="hasAccepted.set(!hasAccepted()); tell()"
    />
    @if (error(); as error) {
      <user-form-message [text]="error" />
    }
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeletionFormComponent {
  readonly subject = input.required<'deleteAccount' | 'deleteData'>();
  readonly isBusy = input.required<boolean>();
  readonly error = input.required<string | null>();

  /** Whether both are done. */
  readonly confirmed = output<boolean>();

  protected readonly isWordTyped = signal(false);
  /**
   * Flipped by the template rather than taken from the event, so this signal alone decides how the
   * box is drawn.
   */
  protected readonly hasAccepted = signal(false);
  /**
   * The subject picks the texts: 'deleteAccount' gives `dialog.deleteAccount.warningTitle` and its
   * siblings, so a new subject needs the same four keys.
   */
  protected readonly texts = computed(() => ({
    title: `dialog.${this.subject()}.warningTitle`,
    text: `dialog.${this.subject()}.warningText`,
    word: `dialog.${this.subject()}.deleteCheckText`,
    acceptance: `dialog.${this.subject()}.warning`,
  }));

  /**
   * Has to run after the signal was set. It emits on a withdrawal as well: the word alone gives
   * false, the box ticked then gives true, the box cleared gives false again.
   */
  protected tell(): void {
    this.confirmed.emit(this.isWordTyped() && this.hasAccepted());
  }
}
