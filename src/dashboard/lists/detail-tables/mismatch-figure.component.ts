import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AssetNameFormatPipe } from '@core/assets/asset-name-format.pipe';
import { isMissing } from '@core/numbers/number-format';
import { NumberFormatCryptoPipe } from '@core/numbers/number-format-crypto.pipe';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { AmountComponent } from '@ui/amounts/amount.component';

/** One of the two balances that don't match, or their difference: the amount, and under it what it is worth. */
@Component({
  selector: 'dashboard-mismatch-figure',
  imports: [AmountComponent, AssetNameFormatPipe, NumberFormatCryptoPipe, TooltipDirective],
  template: `
    @let amounts = this.amounts();
    @let asset = balance().asset;
    @if (name(); as name) {
      <span class="sr-only">{{ name }}:</span>
    }
    <span
      class="max-w-full wrap-anywhere tabular-nums"
      [class.text-qy-theme-fg-red]="figure() === 'difference'"
      [tooltip]="amounts.amount | numberFormatCrypto: true : (asset | assetNameFormat)"
      >{{ amounts.amount | numberFormatCrypto: false : asset.ticker }}</span
    >
    @if (!isMissing(amounts.value)) {
      <ui-amount class="text-qy-theme-fg-gray-dark max-w-full text-xs" [value]="amounts.value" />
    }
  `,
  host: { class: 'relative flex min-w-0 flex-col' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MismatchFigureComponent {
  readonly balance = input.required<AssetBalance>();
  readonly figure = input.required<'synced' | 'calculated' | 'difference'>();
  /** Where no label beside it says what it is. */
  readonly name = input('');

  protected readonly isMissing = isMissing;
  protected readonly amounts = computed((): { amount: number; value?: number } => {
    const [balance, figure] = [this.balance(), this.figure()];
    return figure === 'difference'
      ? { amount: balance.differenceAmount, value: balance.differenceValue }
      : balance[figure];
  });
}
