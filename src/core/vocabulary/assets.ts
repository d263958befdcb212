export enum SharedAssetType {
  Fiat = 'fiat',
  Crypto = 'crypto',
  Nft = 'nft',
  Commodity = 'commodity',
  Derivative = 'derivative',
}

export interface AssetTypeFilterOption {
  id: SharedAssetType;
  translate: string;
}

/** In the order in which the filter shows them. */
export const ASSET_TYPE_FILTER_OPTIONS: Record<SharedAssetType, AssetTypeFilterOption> = {
  [SharedAssetType.Crypto]: {
    id: SharedAssetType.Crypto,
    translate: 'transactions.list.filter.assetTypes.crypto',
  },
  [SharedAssetType.Fiat]: { id: SharedAssetType.Fiat, translate: 'transactions.list.filter.assetTypes.fiat' },
  [SharedAssetType.Nft]: { id: SharedAssetType.Nft, translate: 'transactions.list.filter.assetTypes.nft' },
  [SharedAssetType.Commodity]: {
    id: SharedAssetType.Commodity,
    translate: 'transactions.list.filter.assetTypes.commodity',
  },
  [SharedAssetType.Derivative]: {
    id: SharedAssetType.Derivative,
    translate: 'transactions.list.filter.assetTypes.derivative',
  },
};

/** File kind of an NFT's picture. */
export enum MediaType {
  IMAGE = 'image',
  VIDEO = 'video',
}
