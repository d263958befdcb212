import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

/** A holding in the list beside the doughnut. */
@Component({
  selector: 'dashboard-insights-holdings-allocation-item',
  imports: [AmountComponent, BadgeComponent, NumberFormatPipe, TooltipDirective],
  template: `
    <div class="flex shrink-0 items-center gap-2">
      <ui-badge
        rawTextCssClasses="text-qy-theme-fg-black max-w-[65px] large-text:max-w-none"
        [label]="ticker() || name()"
        [dotColor]="dotColor()"
        [tooltip]="name() || ticker()"
      />
      <span class="tabular-nums">{{ allocation() | numberFormat: 0 : 2 : '%' }}</span>
    </div>
    <ui-amount class="font-medium" [value]="assetBalance()" />
  `,
  host: {
    class: 'flex min-w-0 items-center justify-between gap-2 py-3 text-xs',
    '[class]': "hasBorder() ? 'border-b border-solid border-qy-border-outer' : ''",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsHoldingsAllocationItemComponent {
  readonly name = input<string>();
  readonly ticker = input<string>();
  /** In percent. */
  readonly allocation = input.required<number>();
  /** In the user's currency. */
  readonly assetBalance = input.required<number>();
  readonly dotColor = input<string>();
  readonly hasBorder = input(true, { transform: booleanAttribute });
}
