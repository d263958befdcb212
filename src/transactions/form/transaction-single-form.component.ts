import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import type { TransactionSourceLabel } from '@core/vocabulary/transactions';
import { GlobalStore } from '@data/store/global-store';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsComponentTypes, DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { AssetSearchComponent } from '@ui/selection/asset-search/asset-search.component';
import { IntegrationPickerComponent } from '@ui/selection/integration-picker/integration-picker.component';
import { switchMap } from 'rxjs';
import type { PairSide } from './form-legs';
import type { LegForm } from './leg-form';
import { NewIntegrationComponent } from './new-integration.component';
import { TransactionFormState } from './transaction-form-state';

/** One leg of a transaction: what came in or went out, where, and what it cost. */
@Component({
  selector: 'transaction-single-form',
  imports: [
    AssetSearchComponent,
    BadgeComponent,
    DsButtonComponent,
    DsInputComponent,
    IntegrationPickerComponent,
    NewIntegrationComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './transaction-single-form.component.html',
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSingleFormComponent {
  private readonly state = inject(TransactionFormState);
  protected readonly store = inject(GlobalStore);

  readonly form = input.required<LegForm>();
  readonly side = input.required<PairSide>();
  readonly source = input.required<TransactionSourceLabel>();
  readonly integrationItems = input.required<ReadonlyMap<string, readonly IntegrationPickerOption[]>>();
  /** The incoming half of one transaction: fee and id stand with the other half. */
  readonly hideFeeAndTrxId = input(false);

  protected readonly Number = DsInputTypes.Number;
  protected readonly Secondary = DsComponentTypes.Secondary;

  private readonly change = toSignal(toObservable(this.form).pipe(switchMap(form => form.events)));
  protected readonly integrationsLoad = toSignal(this.store.integrationsLoad$, { requireSync: true });
  protected readonly isLocked = this.state.isLocked;
  protected readonly isIdAdded = signal(false);
  protected readonly hasId = computed(() => this.isIdAdded() || !!this.form().controls.txId.value);
  protected readonly hasFee = computed(() => {
    this.change();
    return this.form().controls.hasFee.value;
  });
  protected readonly errors = computed(() => {
    this.change();
    const { integration, asset, amount, fee } = this.form().controls;
    const { feeAsset, feeAmount } = fee.controls;
    const isLeft = (control: { touched: boolean; dirty: boolean }) => control.touched || control.dirty;
    const missing = 'input.field.required';
    const amountText = (errors: Record<string, unknown> | null | undefined) =>
      errors && ('required' in errors ? missing : 'input.field.amount.valid');
    const feeErrors = fee.errors as { feeAsset?: true; feeAmount?: Record<string, unknown> } | null;
    return {
      integration: isLeft(integration) && integration.hasError('required') ? missing : null,
      asset: isLeft(asset) && asset.invalid ? missing : null,
      amount: (isLeft(amount) && amountText(amount.errors)) || null,
      feeAsset: isLeft(feeAsset) && feeErrors?.feeAsset ? missing : null,
      feeAmount: (isLeft(feeAmount) && amountText(feeErrors?.feeAmount)) || null,
    };
  });

  protected addFee(): void {
    this.state.addFee(this.form());
  }

  protected removeFee(): void {
    this.state.removeFee(this.form());
  }
}
