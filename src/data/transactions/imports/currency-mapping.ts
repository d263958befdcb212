import type { Asset } from '@core/assets/asset';
import { mapAssetResponse } from '@core/assets/asset-response';
import type { CurrencyItem } from '../transactions.wire';

/** One currency of an uploaded file, whose asset the user confirms or chooses. */
export interface CurrencyMappingItem {
  /** As it stands in the file. */
  userInput: string;
  /** The server's proposal. */
  asset?: Asset & { id: string; taxConfig: NonNullable<CurrencyItem['asset']>['taxConfig'] };
}

/** The user's choice for one currency, by one of the two ids. */
export interface CurrencyMapping {
  userInput: string;
  assetId?: string;
  basketId?: number;
}

export const mapCurrencyItem = ({ userInput, asset }: CurrencyItem): CurrencyMappingItem => ({
  userInput,
  ...(asset && {
    asset: {
      ...mapAssetResponse(asset),
      id: asset.id,
      // Without one the choice goes by the basket.
      assetId: asset.assetId ?? undefined,
      taxConfig: asset.taxConfig,
    },
  }),
});
