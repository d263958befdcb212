/*
 * Shows the NFT card in its different states side by side: one that loads and has no record, then
 * one for each record in a signal. The page plays the owner that the card expects: a click on
 * favorite comes back here, and a new list flows down again.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MediaType } from '@core/vocabulary/assets';
import type { Nft } from '@data/balances/nfts/nft';
import { NftCardComponent } from './nft-card.component';

const picture = '/cdn/images/nfts/ape.svg';
const nft: Nft = {
  basketId: 1,
  assetId: 'moth1',
  name: 'Moon Moths of the Northern Hemisphere',
  identifier: '12',
  media: { type: MediaType.IMAGE, url: picture, thumbnail: picture },
  blockchainId: 1,
  blockchainImage: { url: '/cdn/images/coins/eth.png', alttag: 'Ethereum' },
  markets: ['opensea', 'rarible'].map(name => ({
    url: `https://${name}.example`,
    image: { url: '/cdn/images/coins/btc.png', alttag: name },
    name,
  })),
  widget: { name: 'Main wallet', image: { url: '/cdn/images/coins/sol.png', alttag: '' }, widgetId: 3 },
  floorValue: 200,
  floorPrice: 0.0834,
  floorPriceAsset: { assetId: 'eth', ticker: 'ETH' },
  isFavorite: false,
  isFlipped: false,
};

/** NFTs for the component page of the development build. */
@Component({
  selector: 'app-gallery-nft-card',
  imports: [NftCardComponent],
  template: `
    <ui-nft-card class="w-[264px]" isLoading />
    @for (nft of nfts(); track nft.assetId; let index = $index) {
      <ui-nft-card [nft]="nft" [isGalleryMode]="index % 2 === 1" (favoriteClicked)="toggleFavorite($event)" />
    }
  `,
  host: { class: 'flex flex-wrap gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftCardGalleryComponent {
  /**
   * The list is tracked by assetId, so each record needs one of its own. The place counts as well:
   * odd indexes are drawn in gallery mode, here 'gallery' (1), 'favorite' (3) and 'other' (5).
   */
  protected readonly nfts = signal<Nft[]>([
    nft,
    { ...nft, assetId: 'gallery' },
    { ...nft, assetId: 'turned', isFlipped: true },
    { ...nft, assetId: 'favorite', identifier: '', isFlipped: true, isFavorite: true },
    {
      ...nft,
      assetId: 'video',
      name: 'A video',
      media: { type: MediaType.VIDEO, url: '/cdn/media/welcome.mp4' },
    },
    { ...nft, assetId: 'other', name: 'Neither', media: { url: '' } },
  ]);

  /**
   * Finds the record by identity, so a copy of it would change nothing. The replacement is a new
   * object, which also makes the card take its side from the record again.
   */
  protected toggleFavorite(changed: Nft): void {
    this.nfts.update(nfts =>
      nfts.map(each => (each === changed ? { ...changed, isFavorite: !changed.isFavorite } : each)),
    );
  }
}
