import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { getAssetImage } from '@core/images/cdn-images';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { QuickOptimizerMode } from '@data/tax/optimization/quick-optimizer-selection';
import type { SimulatedSaleDetails } from '@data/tax/optimization/tax-summary';
import { QUICK_OPTIMIZER_ITEMS } from './quick-optimizer-items';
import { QuickOptimizerComponent } from './quick-optimizer.component';
import { SimulationSummaryComponent } from './simulation-summary.component';

/** The choice of a suggestion and the figures of its sale, for the component page of the development build. */
@Component({
  selector: 'app-gallery-quick-optimizer',
  imports: [QuickOptimizerComponent, SimulationSummaryComponent],
  template: `
    <div class="flex flex-wrap gap-3">
      <optimization-quick-optimizer
        class="w-[220px]"
        userCountry="DE"
        [items]="items"
        [value]="mode()"
        (selectItem)="mode.set($event)"
      />
      <optimization-quick-optimizer class="w-[220px]" userCountry="GB" [items]="items" />
      <optimization-quick-optimizer class="w-[220px]" [items]="items" [disabled]="true" />
    </div>
    <optimization-simulation-summary />
    <optimization-simulation-summary [loading]="true" />
    <optimization-simulation-summary [simulatedData]="sale" />
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuickOptimizerGalleryComponent {
  protected readonly items = QUICK_OPTIMIZER_ITEMS;
  protected readonly mode = signal<QuickOptimizerMode | null>(null);
  protected readonly sale: SimulatedSaleDetails = {
    soldTranches: { totalTranchesSold: 40 },
    soldAssets: ['BTC', 'ETH', 'SOL', 'ADA', 'DOT'].map(ticker => ({
      assetId: ticker,
      ticker,
      name: ticker,
      image: getAssetImage(null, ticker, SharedAssetType.Crypto).url,
      type: SharedAssetType.Crypto,
    })),
    salesValue: 10_032.48,
    postSalesPortfolioValue: 36_660.31,
  };
}
