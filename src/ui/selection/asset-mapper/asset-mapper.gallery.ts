/*
 * Shows the mapper twice with the same currencies, once usable and once locked as if the mappings
 * were being sent. What the first one emits is listed between the two, so the chosen ids can be
 * read on the page.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { CurrencyMapping, CurrencyMappingItem } from '@data/transactions/imports/currency-mapping';
import { AssetMapperComponent } from './asset-mapper.component';

/** The asset mapper for the component page of the development build. */
@Component({
  selector: 'app-gallery-asset-mapper',
  imports: [AssetMapperComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-col gap-8 rounded-lg border p-4">
      <ui-asset-mapper [currencies]="currencies" (currencyMapping)="mappings.set($event)" />
      @for (mapping of mappings(); track mapping) {
        <p>{{ mapping.userInput }}: {{ mapping.assetId ?? mapping.basketId }}</p>
      }
      <ui-asset-mapper [currencies]="currencies" [isLoading]="true" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssetMapperGalleryComponent {
  protected readonly mappings = signal<CurrencyMapping[]>([]);
  /**
   * The first currency comes with a proposal and the second without, so the button of the first
   * mapper waits for one choice. Both mappers can share the array because each builds its own
   * controls from it.
   */
  protected readonly currencies: CurrencyMappingItem[] = [
    {
      userInput: 'XBT',
      asset: {
        id: 'bitcoin',
        assetId: 'bitcoin',
        ticker: 'BTC',
        name: 'Bitcoin',
        image: 'assets/images/app-icon.png',
        type: SharedAssetType.Crypto,
        taxConfig: { default: { type: 'crypto' } },
        isFavorite: false,
        isSpam: false,
      },
    },
    { userInput: 'A currency with a long name' },
  ];
}
