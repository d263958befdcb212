import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Nft } from '@data/balances/nfts/nft';
import { NftCardComponent } from '@ui/media/nft-card/nft-card.component';

/** The NFTs of an opened collection, side by side. */
@Component({
  selector: 'dashboard-nft-collection-list-item-gallery',
  imports: [NftCardComponent],
  template: `
    <!-- Two scrolled rows, not one: another page begins at its start. -->
    @if (isLoading()) {
      <div class="flex overflow-x-auto">
        <div class="tabletMd:mx-0 mx-auto flex gap-3 p-4">
          @for (place of places(); track place) {
            <ui-nft-card isLoading class="w-[264px]" />
          }
        </div>
      </div>
    } @else {
      <div class="flex overflow-x-auto">
        <!-- Auto margins give way where the cards need more room; centred by the row, the first ones could not be reached. -->
        <div class="tabletMd:mx-0 mx-auto flex gap-3 p-4">
          @for (nft of nfts(); track nft.assetId + ' ' + $index) {
            <ui-nft-card [nft]="nft" (favoriteClicked)="favoriteClicked.emit($event)" />
          }
        </div>
      </div>
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftCollectionListItemGalleryComponent {
  readonly nfts = input.required<readonly Nft[]>();
  /** How many places are kept while a page loads. */
  readonly pageSize = input(1);
  readonly isLoading = input(false);

  readonly favoriteClicked = output<Nft>();

  protected readonly places = computed(() => Array.from({ length: this.pageSize() }, (_, index) => index));
}
