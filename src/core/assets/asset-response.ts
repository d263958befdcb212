import { getAssetImage, getCdnResizedImageUrl } from '../images/cdn-images';
import type { SharedAssetType } from '../vocabulary/assets';
import { toEnum } from '../vocabulary/to-enum';
import type { Asset } from './asset';
import { withNftIdentifier } from './asset-labels';

/** What the back ends tell about an asset. */
export interface AssetResponse {
  id?: string | null;
  assetId?: string | null;
  basketId?: number | null;
  image?: string | null;
  ticker: string;
  name?: string | null;
  basketType: `${SharedAssetType}`;
  /** How the asset is taxed, which decides over what it is traded as. */
  taxConfig?: { default: { type: `${SharedAssetType}` } } | null;
  contractAddress?: string | null;
  identifier?: string | null;
  isFavorite: boolean;
  isSpam: boolean;
}

export function mapAssetResponse(asset: AssetResponse): Asset {
  const { image, ticker, basketType } = asset;
  const taxType = asset.taxConfig?.default.type;
  return {
    assetId: asset.assetId ?? asset.id ?? undefined,
    basketId: asset.basketId ?? undefined,
    image: image ? getCdnResizedImageUrl(image, 100, 45, true) : getAssetImage(null, ticker, taxType).url,
    ticker: withNftIdentifier(ticker, basketType, asset.identifier),
    name: asset.name ?? undefined,
    type: toEnum<SharedAssetType>(taxType ?? basketType),
    contractAddress: asset.contractAddress ?? undefined,
    identifier: asset.identifier ?? undefined,
    isFavorite: asset.isFavorite,
    isSpam: asset.isSpam,
  };
}

export const mapAssetsResponse = (assets: readonly AssetResponse[]): Asset[] => assets.map(mapAssetResponse);
