import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import type { TransactionDepot } from '@core/records/transaction';
import { getTransactionSourceLabel } from '@core/transactions/transaction-source';
import type { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import type { ServiceSource } from '@core/vocabulary/transactions';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import type { AssetValueLeg } from './asset-value-transaction';
import type { LegRateRecord } from './rates';
import { CustomRateTarget, RATE_TARGETS } from './rates';
import { TransactionAssetUpdateBalanceComponent } from './transaction-asset-update-balance.component';

/** What went out or came in, and the fee on that side. */
@Component({
  selector: 'transaction-asset-update-single',
  imports: [BadgeComponent, TransactionAssetUpdateBalanceComponent, TranslatePipe],
  template: `
    <h3 class="flex items-center gap-2 font-semibold">
      {{ title() | translate }}
      <ui-badge [label]="sourceLabel() | translate" />
    </h3>
    <transaction-asset-update-balance
      [balance]="balance()"
      [integration]="depot()"
      [timestamp]="timestamp()"
      [rate]="customRate()"
      [disableInput]="disableRateInput()"
      (rateChange)="setRate(target(), $event)"
    />
    @if (feeBalance(); as fee) {
      <p class="text-sm font-medium">{{ 'transaction.list.updateAssetValues.fee' | translate }}</p>
      <transaction-asset-update-balance
        [balance]="fee"
        [integration]="depot()"
        [timestamp]="timestamp()"
        [rate]="customFeeRate()"
        [disableInput]="disableFeeRateInput()"
        [hasInitialFocus]="false"
        (rateChange)="setRate(Target.FEE, $event)"
      />
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAssetUpdateSingleComponent {
  readonly direction = input.required<TransactionTypeDirection.Inflow | TransactionTypeDirection.Outflow>();
  readonly source = input<ServiceSource | null>();
  readonly depot = input<TransactionDepot | null>();
  readonly timestamp = input<Date | null>();
  readonly balance = input<AssetValueLeg | null>();
  readonly feeBalance = input<AssetValueLeg | null>();
  /** The stored ones. */
  readonly customRate = input<number | null>();
  readonly customFeeRate = input<number | null>();
  readonly disableRateInput = input(false);
  readonly disableFeeRateInput = input(false);

  /** Both rates, after each change of one. */
  readonly rateChange = output<LegRateRecord>();

  protected readonly Target = CustomRateTarget;

  private readonly rates = signal<LegRateRecord>({});
  protected readonly title = computed(
    () => `transaction.list.updateAssetValues.direction.${this.direction()}`,
  );
  protected readonly target = computed(() => RATE_TARGETS[this.direction()]);
  protected readonly sourceLabel = computed(() => getTransactionSourceLabel(this.source()));

  protected setRate(target: CustomRateTarget, rate: number | undefined): void {
    this.rates.update(rates => ({ ...rates, [target]: rate }));
    this.rateChange.emit(this.rates());
  }
}
