import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { isMissing } from '@core/numbers/number-format';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsIconCashComponent } from '@design-system/icons/family/ds-icon-cash.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { AllocationComponent } from '../../lists/detail-tables/allocation.component';
import type { RowLayout } from '../../lists/row-layout';
import { ROW_COLUMNS } from '../../lists/row-layout';
import { PerformanceBadgesComponent } from './performance-badges.component';

/** What holdings and their groups have in common. */
type Figures = Pick<BalanceGroupItem, 'synced' | 'overallCost' | 'gain' | 'performance'> &
  Pick<AssetBalance, 'unitCost' | 'price'>;

/** The columns of a row from its cost on. The projected menu ends the row. */
@Component({
  selector: 'dashboard-row-figures',
  imports: [
    AllocationComponent,
    AmountComponent,
    ClickStopPropagationDirective,
    DsIconCashComponent,
    DsLoadingRectangleComponent,
    NgTemplateOutlet,
    PerformanceBadgesComponent,
    TranslatePipe,
  ],
  templateUrl: './row-figures.component.html',
  host: { class: 'contents' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowFiguresComponent {
  readonly figures = input.required<Figures>();
  readonly layout = input.required<RowLayout>();
  /** Costs and gains that are missing are on their way. */
  readonly isCalculating = input(false, { transform: booleanAttribute });
  readonly isFaded = input(false, { transform: booleanAttribute });
  /** Behind the costs; without one, the symbol of the user's currency. */
  readonly costTicker = input<string>();

  protected readonly isMissing = isMissing;
  protected readonly Color = DsComponentFgColor;
  protected readonly Size = DsComponentSize;
  protected readonly columns = ROW_COLUMNS;
  protected readonly isPhone = computed(() => this.layout() === 'phone');
  protected readonly isAwaitingCosts = computed(() => {
    const { overallCost, unitCost } = this.figures();
    return this.isCalculating() && overallCost == null && unitCost == null;
  });
  protected readonly isAwaitingGains = computed(() => {
    const { gain, performance } = this.figures();
    return this.isCalculating() && (gain == null || performance == null);
  });
}
