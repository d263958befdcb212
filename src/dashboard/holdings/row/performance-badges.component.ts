import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';
import { GainComponent } from '../gain.component';
import { isGain } from '../trend';

/** What a holding has gained over its cost, in percent and, where there is room, in money. */
@Component({
  selector: 'dashboard-performance-badges',
  imports: [ChangeBadgeComponent, GainComponent, NumberFormatPipe, TranslatePipe],
  template: `
    @let performance = this.performance();
    @let tooltip = 'holding.list.performance.tooltip' | translate;
    <span class="sr-only">{{ 'holding.breakdown.performance' | translate }}:</span>
    <ui-change-badge
      [size]="Size.Small"
      [label]="performance.isInfinite ? '∞ %' : (performance.value | numberFormat: 0 : 2 : '%')"
      [isProfit]="isProfit()"
      [tooltipText]="tooltip"
    />
    @if (hasGain()) {
      <dashboard-gain [value]="gain()" [size]="Size.Small" [tooltipText]="tooltip" />
    }
  `,
  host: { class: 'relative flex gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceBadgesComponent {
  readonly performance = input.required<NonNullable<AssetBalance['performance']>>();
  readonly gain = input<number>();
  readonly hasGain = input(false, { transform: booleanAttribute });

  protected readonly Size = DsComponentSize;
  protected readonly isProfit = computed(() => {
    const { isInfinite, value } = this.performance();
    return isInfinite || isGain(value);
  });
}
