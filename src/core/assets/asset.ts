import type { SharedAssetType } from '../vocabulary/assets';

/** An asset as every screen shows it: a currency, a coin, a token or an NFT. */
export interface Asset {
  assetId?: string;
  /** Id in the market-data service; fiat currencies have only this one. */
  basketId?: number;
  /** Never empty: a placeholder stands in where the server has no picture. */
  image: string;
  /** An NFT's ticker carries " #" and its identifier. */
  ticker: string;
  name?: string;
  type: SharedAssetType;
  contractAddress?: string;
  /** Number of an NFT within its collection. */
  identifier?: string;
  isFavorite: boolean;
  isSpam: boolean;
}

/** The assets of a filter, as the back ends take them; both absent when nothing is filtered. */
export interface AssetFilterIds {
  assetIds?: string[];
  basketIds?: number[];
}

export interface AssetAvatar {
  id: string | number;
  imageUrl: string;
  alt: string;
}
