import type { Signal } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import type { TransactionSourceLabel } from '@core/vocabulary/transactions';
import { GlobalStore } from '@data/store/global-store';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { AmountDirective } from '@design-system/forms/input/amount.directive';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { AssetSearchComponent } from '@ui/selection/asset-search/asset-search.component';
import { IntegrationPickerComponent } from '@ui/selection/integration-picker/integration-picker.component';
import { switchMap } from 'rxjs';
import type { PairSide } from './form-legs';
import type { LegForm } from './leg-form';
import { NewIntegrationComponent } from './new-integration.component';
import { TransactionFormState } from './transaction-form-state';

let lastId = 0;

/** One leg of a transaction: what came in or went out, where, and what it cost. */
@Component({
  selector: 'transaction-single-form',
  imports: [
    AmountDirective,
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
  host: { role: 'group', class: 'flex flex-col gap-3', '[attr.aria-labelledby]': 'id' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSingleFormComponent {
  private readonly state = inject(TransactionFormState);
  protected readonly store = inject(GlobalStore);
  private readonly injector = inject(Injector);

  readonly form = input.required<LegForm>();
  readonly side = input.required<PairSide>();
  readonly source = input.required<TransactionSourceLabel>();
  readonly integrationItems = input.required<ReadonlyMap<string, readonly IntegrationPickerOption[]>>();
  /** The incoming half of one transaction: fee and id stand with the other half. */
  readonly hideFeeAndTrxId = input(false);

  private readonly feeGroup = viewChild<ElementRef<HTMLElement>>('feeGroup');
  protected readonly integrationField = viewChild<unknown, ElementRef<HTMLElement>>(
    IntegrationPickerComponent,
    { read: ElementRef },
  );

  protected readonly id = `transaction-leg-${++lastId}`;
  protected readonly Secondary = DsComponentTypes.Secondary;
  protected readonly missing = 'input.field.required';

  private readonly change = toSignal(toObservable(this.form).pipe(switchMap(form => form.events)));
  protected readonly integrationsLoad = toSignal(this.store.integrationsLoad$, { requireSync: true });
  protected readonly isLocked = this.state.isLocked;
  /** The one coin that this side can hold. */
  protected readonly coin = computed(() => {
    const following = this.state.following();
    return following?.side === this.side() ? following.coin : null;
  });
  protected readonly isIdAdded = signal(false);
  protected readonly hasId = computed(() => this.isIdAdded() || !!this.form().controls.txId.value);
  protected readonly hasFee = computed(() => {
    this.change();
    return this.form().controls.hasFee.value;
  });
  protected readonly isMismatched = computed(() => this.side() === 'incoming' && this.state.isMismatched());
  /** The fields show them once they were left; half a fee is marked at once. */
  protected readonly errors = computed(() => {
    this.change();
    const { integration, asset, amount, fee } = this.form().controls;
    const { missing } = this;
    const amountText = (errors: Record<string, unknown> | null | undefined) =>
      errors ? ('required' in errors ? missing : 'input.field.amount.valid') : null;
    const feeErrors = fee.errors as { feeAsset?: true; feeAmount?: Record<string, unknown> } | null;
    return {
      integration: integration.hasError('required') ? missing : null,
      asset: asset.invalid ? missing : this.isMismatched() ? 'client.sameAsset' : null,
      amount: amountText(amount.errors),
      feeAsset: feeErrors?.feeAsset ? missing : null,
      feeAmount: amountText(feeErrors?.feeAmount),
    };
  });

  protected addFee(): void {
    this.state.addFee(this.form());
    // The button stays, below the new fields.
    this.leadTo(this.feeGroup);
  }

  protected removeFee(): void {
    this.state.removeFee(this.form());
  }

  /** To the first field of what has just come, unless people are in another field by then. */
  protected leadTo(part: Signal<ElementRef<HTMLElement> | undefined>): void {
    const focusFirst = () => {
      if (document.activeElement?.matches('input, textarea')) return;
      part()?.nativeElement.querySelector('input')?.focus();
    };
    afterNextRender(focusFirst, { injector: this.injector });
  }
}
