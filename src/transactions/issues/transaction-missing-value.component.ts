/*
 * Values the missing amount of an asset and shows a spinner, the result or nothing at all. The
 * inputs are turned into a price request, the answer comes back as the price signal, and the value
 * is computed from that price and the amount.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SharedAssetType } from '@core/vocabulary/assets';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import type { AssetValueLeg } from '../values/asset-value-transaction';
import { injectMarketPrice, toPriceRequest } from '../values/market-price';

/** What the missing amount of an asset was worth in the user's currency. */
@Component({
  selector: 'transaction-missing-value',
  imports: [AmountComponent, DsLoadingSpinnerComponent, TranslatePipe],
  template: `
    @if (price().isLoading) {
      <ds-loading-spinner class="ml-auto" />
    } @else if (value(); as value) {
      <span class="text-qy-theme-fg-gray-dark">
        {{ 'transaction.issueHandling.missingHistory.missingValueLabel' | translate }}
      </span>
      <ui-amount [value]="value" [assetType]="Crypto" [ticker]="asset()?.userAsset?.ticker" />
    }
  `,
  host: { class: 'flex min-w-0 justify-between gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionMissingValueComponent {
  /** What moved, with the currency to value it in. */
  readonly asset = input<AssetValueLeg | null>();
  readonly missingAmount = input<number | null>();
  readonly timestamp = input<Date | null>();

  protected readonly Crypto = SharedAssetType.Crypto;

  /**
   * Without an amount, or with an amount of 0, no price is requested, since the product would be 0
   * anyway. The inputs are read inside a function because they are not set yet while the fields
   * are initialised.
   */
  protected readonly price = injectMarketPrice(() =>
    this.missingAmount() ? toPriceRequest(this.asset(), this.timestamp()) : null,
  );
  /**
   * A missing price or amount counts as 0. The template treats 0 as false and then leaves out
   * label and amount together. A price of 20000 and an amount of 0.5 give 10000.
   */
  protected readonly value = computed(() => (this.price().price ?? 0) * (this.missingAmount() ?? 0));
}
