import { getAssetImage } from '@core/images/cdn-images';
import type { SharedAssetType } from '@core/vocabulary/assets';
import { toEnum } from '@core/vocabulary/to-enum';
import type { TaxAsset } from '../tax.wire';

/** An asset as the tax service tells of it. */
export interface OptimizationAsset {
  assetId: string;
  basketId?: number;
  /** Never empty: a placeholder stands in where the server has no picture. */
  image: string;
  name: string;
  ticker: string;
  type: SharedAssetType;
}

export const toOptimizationAsset = (asset: TaxAsset): OptimizationAsset => ({
  assetId: asset.assetId,
  basketId: asset.basketId ?? undefined,
  image: getAssetImage(asset.image, asset.name || asset.ticker, asset.type).url,
  name: asset.name,
  ticker: asset.ticker,
  type: toEnum<SharedAssetType>(asset.type),
});
