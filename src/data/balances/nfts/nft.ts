import type { ImageInfo } from '@core/images/image-info';
import type { PageMeta } from '@core/paging/page-meta';
import type { MediaType } from '@core/vocabulary/assets';
import type { SortingDirection } from '@core/vocabulary/sorting';
import type * as wire from '@data/balances/balances.wire';

export interface NftCollectionQuery {
  meta: PageMeta;
  isFavorite?: boolean;
  query?: string;
  sortKey?: NonNullable<wire.NftCollectionsQuery['sortKey']>;
  sortDir?: SortingDirection;
  isHidden?: true;
}

export interface NftQuery {
  meta: PageMeta;
  /** The collection; absent for the gallery of all NFTs. */
  basketId?: number;
  isFavorite?: boolean;
  query?: string;
  sortKey?: NonNullable<wire.NftsQuery['sortKey']>;
  sortDir?: SortingDirection;
}

/** What floor prices are given in. */
export interface FloorPriceAsset {
  assetId: string;
  name?: string;
  image?: string;
  ticker: string;
}

/** Prices are in units of `floorPriceAsset`, values in the user's currency. */
export interface NftCollection {
  basketId: number;
  name: string;
  image: ImageInfo;
  blockchainId: number;
  blockchainImage: ImageInfo;
  isFavorite: boolean;
  collectionPrice: number;
  collectionValue: number;
  integrationCount: number;
  floorPrice: number;
  itemCount: number;
  floorPriceAsset: FloorPriceAsset;
}

export interface Nft {
  /** Its collection. */
  basketId: number;
  name: string;
  blockchainId: number;
  blockchainImage: ImageInfo;
  assetId: string;
  markets: NftMarket[];
  widget: { name: string; image: ImageInfo; widgetId: number };
  identifier: string;
  floorValue: number;
  floorPrice: number;
  floorPriceAsset: FloorPriceAsset;
  isFavorite: boolean;
  /** Its card shows the back. */
  isFlipped: boolean;
  /** Without `type` it is nothing that we can show. */
  media: { type?: MediaType; url: string; thumbnail?: string };
}

export interface NftMarket {
  url: string;
  image: ImageInfo;
  name: string;
}

export interface NftCollectionPage {
  data: NftCollection[];
  meta: PageMeta;
}

export interface NftPage {
  data: Nft[];
  meta: PageMeta;
}
