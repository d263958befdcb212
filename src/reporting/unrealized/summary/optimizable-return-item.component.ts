import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { getAssetFilterId } from '@core/assets/asset-identity';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { reportsLink } from '@core/navigation/reports-link';
import type { TaxCategoryReturn } from '@data/tax/optimization/tax-summary';
import type { UnrealizedFilter } from '@data/tax/optimization/unrealized';
import { PerformanceType } from '@data/tax/optimization/unrealized';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { ReportingNumberComponent } from '../../widgets/number.component';
import { SimulatedPointerComponent } from '../../widgets/simulated-pointer.component';
import { CategoryTitleComponent } from './category-title.component';
import { getPointerPosition, isTaxFree } from './pointer-position';

/** What a tax category has come to this year, and what a sale could still do about it: a bar, or on a phone a card. */
@Component({
  selector: 'optimization-optimizable-return-item',
  imports: [
    BadgeComponent,
    CategoryTitleComponent,
    DsCardComponent,
    MobilePhysicalFeedbackDirective,
    ReportingNumberComponent,
    RouterLink,
    SimulatedPointerComponent,
    TranslatePipe,
  ],
  templateUrl: './optimizable-return-item.component.html',
  host: { '[class]': `isMobile() ? 'block' : 'flex flex-col gap-2 py-3'` },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptimizableReturnItemComponent {
  readonly item = input.required<TaxCategoryReturn>();
  readonly isMobile = input(false);
  readonly year = input.required<number>();

  /** The assets that make up the figure that was tapped. */
  readonly filterAssets = output<UnrealizedFilter>();

  protected readonly Icon = DsIconType;
  protected readonly Performance = PerformanceType;
  protected readonly line = 'border-qy-border-outer flex min-h-10 items-center justify-between gap-3';

  protected readonly isTaxFree = computed(() => isTaxFree(this.item()));
  protected readonly pointerPosition = computed(() => getPointerPosition(this.item()));
  protected readonly realizedLink = computed(() => reportsLink(this.year(), 'results'));
  /** Without assets the filter would let all of them through. */
  protected readonly canShowSoldAssets = computed(
    () => this.item().total !== 0 && !!this.item().soldAssets?.length,
  );

  protected showCategory(performance?: PerformanceType): void {
    this.filterAssets.emit({
      taxCategories: [this.item().taxationStatementType.key],
      ...(performance && { performanceType: [performance] }),
    });
  }

  protected showSoldAssets(): void {
    if (this.canShowSoldAssets()) {
      this.filterAssets.emit({ asset: this.item().soldAssets?.map(getAssetFilterId) });
    }
  }
}
