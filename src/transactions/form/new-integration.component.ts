import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import { injectEffects } from '@core/state/effects';
import { NEW_MANUAL_INTEGRATION } from '@core/vocabulary/integration-options';
import { GlobalStore } from '@data/store/global-store';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { startWith, switchMap } from 'rxjs';
import { TransactionFormState } from './transaction-form-state';

/** Where the picker above asks for a new integration: names it, creates it and chooses it as soon as it exists. */
@Component({
  selector: 'transaction-new-integration',
  imports: [DsInputComponent, TranslatePipe],
  template: `
    @if (isWanted()) {
      <ds-input
        [label]="'input.name.label' | translate"
        [hint]="todo() | translate"
        [error]="isLeft() && !isCreating() ? (todo() | translate) : null"
        [disabled]="isCreating() || isLocked()"
        [postfixIcon]="Icon.PLUS"
        [postfixIconLabel]="'action.addIntegration' | translate"
        [postfixIconDisabled]="!name().trim()"
        [clearable]="false"
        [value]="name()"
        (handleChange)="name.set($event + '')"
        (handleFocusInAction)="isLeft.set(false)"
        (handleFocusOutAction)="isLeft.set(true)"
        (handlePostfixIconClick)="create()"
        (keydown.enter)="createByKey($event)"
      />
    }
  `,
  host: { class: 'empty:hidden' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewIntegrationComponent {
  private readonly store = inject(GlobalStore);

  readonly control = input.required<FormControl<IntegrationPickerOption | null>>();

  /** It exists and is chosen. */
  readonly created = output();

  protected readonly Icon = DsIconType;
  protected readonly isLocked = inject(TransactionFormState).isLocked;
  protected readonly isCreating = toSignal(this.store.userIntegrationCreationLoading$);
  protected readonly name = signal('');
  protected readonly isLeft = signal(false);
  /** The form can't be sent before. */
  protected readonly todo = computed(() =>
    this.name().trim() ? 'client.createIntegration' : 'input.depotName.error.required',
  );
  private readonly choice = toSignal(
    toObservable(this.control).pipe(
      switchMap(({ value, valueChanges }) => valueChanges.pipe(startWith(value))),
    ),
  );
  protected readonly isWanted = computed(() => this.choice()?.value === NEW_MANUAL_INTEGRATION);
  private request: { name: string } | null = null;

  constructor() {
    const { createManualUserIntegrationSuccessEvent$: created$ } = this.store;
    injectEffects().register(created$, ({ request, id }) => {
      this.store.loadAllUserIntegrationsEvent$.next();
      // The other leg may have asked for it, and the user may have chosen another by now.
      if (request !== this.request || !this.isWanted()) return;
      this.control().setValue({ value: id, label: request.name });
      this.name.set('');
      this.created.emit();
    });
  }

  /** The key would send the form, which lacks the integration. */
  protected createByKey(event: Event): void {
    if (!this.name().trim()) return;
    event.preventDefault();
    this.create();
  }

  protected create(): void {
    // A second tap can come before the field is locked, and would make another one.
    if (this.isCreating()) return;
    this.request = { name: this.name().trim() };
    this.store.createManualUserIntegrationEvent$.next(this.request);
  }
}
