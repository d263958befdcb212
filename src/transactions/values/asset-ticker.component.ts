import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TransactionAsset } from '@core/records/transaction';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentCorner } from '@design-system/tokens/tokens';

/** An asset by its logo and ticker. */
@Component({
  selector: 'transaction-asset-ticker',
  imports: [DsAvatarComponent, TooltipDirective, TooltipIfOverflowDirective],
  template: `
    @if (asset().image; as image) {
      <ds-avatar [corners]="Corner.Circle">
        <img alt="" width="16" height="16" loading="lazy" [src]="image" />
      </ds-avatar>
    }
    <span class="truncate font-medium" tooltipIfOverflow [tooltip]="asset().ticker">{{
      asset().ticker
    }}</span>
  `,
  host: { class: 'flex min-w-0 items-center gap-1.5' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssetTickerComponent {
  readonly asset = input.required<TransactionAsset>();

  protected readonly Corner = DsComponentCorner;
}
