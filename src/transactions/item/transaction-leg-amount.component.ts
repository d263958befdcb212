/*
 * Puts a sign, an amount and a ticker on one line. The ticker is drawn apart from the amount so
 * that it can shrink on its own: with more than five characters it is cut long before the amount
 * gives way, while a shorter one keeps its width. The tooltip holds the formatted name of the
 * asset.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AssetNameFormatPipe } from '@core/assets/asset-name-format.pipe';
import type { TransactionLeg } from '@core/records/transaction';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { AmountComponent } from '@ui/amounts/amount.component';

/** How much of which asset moved. A long ticker gives way to the amount. */
@Component({
  selector: 'transaction-leg-amount',
  imports: [AmountComponent, AssetNameFormatPipe, TooltipDirective],
  template: `
    {{ prefix() }}
    <ui-amount ticker="" [value]="leg().amount" [assetType]="leg().asset.type" />
    <span
      [class]="leg().asset.ticker.length > 5 ? 'max-w-20 min-w-9 shrink-[100000] truncate' : 'shrink-0'"
      [tooltip]="leg().asset | assetNameFormat"
      >{{ leg().asset.ticker }}</span
    >
  `,
  host: { class: 'flex max-w-full min-w-0 gap-1 whitespace-nowrap tabular-nums large-text:flex-wrap' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLegAmountComponent {
  readonly leg = input.required<TransactionLeg>();
  /**
   * Set by the parent; the sign is not derived from the amount.
   */
  readonly prefix = input.required<'+' | '-'>();
}
