import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isMissing } from '@core/numbers/number-format';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import type { TimeScale } from '@data/dashboard/chart/time-scale';
import { TimeScaleToLabelMap } from '@data/dashboard/chart/time-scale';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';
import { AllocationComponent } from '../../lists/detail-tables/allocation.component';
import { FigureRowComponent } from '../../lists/detail-tables/figure-row.component';
import { injectRowLayout } from '../../lists/row-layout';
import { GainComponent } from '../gain.component';
import { isGain } from '../trend';
import { HoldingChangePipe } from './holding-change.pipe';

/** What the row of a holding has no room for on narrow windows. */
@Component({
  selector: 'dashboard-holding-figures',
  imports: [
    AllocationComponent,
    AmountComponent,
    ChangeBadgeComponent,
    FigureRowComponent,
    GainComponent,
    HoldingChangePipe,
    NumberFormatPipe,
    TranslatePipe,
  ],
  template: `
    @if (isPhone() && !isMissing(item().price)) {
      <dashboard-figure-row [label]="'holding.breakdown.pricePerUnit' | translate">
        <ui-amount isPrice [value]="item().price" />
      </dashboard-figure-row>
    }
    @let change = item().changes | holdingChange: timeSelection();
    @if (!isMissing(change)) {
      <dashboard-figure-row
        [label]="('holding.breakdown.change' | translate) + ' (' + (period() | translate) + ')'"
      >
        <ui-change-badge
          hideBackground
          [label]="change | numberFormat: 2 : 2 : '%'"
          [isProfit]="isGain(change)"
          [hideIndicator]="isGain(change) === null"
        />
      </dashboard-figure-row>
    }
    <hr class="border-qy-border-inner my-1" />
    @if (isPhone()) {
      @let gain = this.gain();
      @if (!isMissing(holdingAllocation())) {
        <dashboard-figure-row [label]="'holding.breakdown.portfolioAllocation' | translate">
          <dashboard-allocation [value]="holdingAllocation()" [hasName]="false" />
        </dashboard-figure-row>
      }
      @if (!isMissing(gain)) {
        <dashboard-figure-row [label]="'holding.breakdown.performance' | translate">
          <dashboard-gain hasArrow [value]="gain" />
        </dashboard-figure-row>
      }
    }
    @if (!isMissing(overallCost())) {
      <dashboard-figure-row [label]="'holding.breakdown.totalCost' | translate">
        <ui-amount [value]="overallCost()" />
      </dashboard-figure-row>
    }
    @if (!isMissing(unitCost())) {
      <dashboard-figure-row [label]="'holding.breakdown.unitCost' | translate">
        <ui-amount isPrice [value]="unitCost()" />
      </dashboard-figure-row>
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingFiguresComponent {
  private readonly layout = injectRowLayout();

  readonly item = input.required<AssetBalance>();
  readonly timeSelection = input.required<TimeScale>();
  readonly holdingAllocation = input<number>();
  readonly overallCost = input<number>();
  readonly unitCost = input<number>();
  readonly gain = input<number>();

  protected readonly isMissing = isMissing;
  protected readonly isGain = isGain;
  protected readonly isPhone = computed(() => this.layout() === 'phone');
  protected readonly period = computed(() => TimeScaleToLabelMap[this.timeSelection()]);
}
