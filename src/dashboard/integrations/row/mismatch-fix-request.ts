import type { SharedAssetType } from '@core/vocabulary/assets';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';

/** What is to be brought in line with the synced balance: one asset, or all that an integration holds. */
export interface MismatchFixRequest {
  /** The integration, or the wallet within it that holds the asset. */
  widgetId: number;
  /** The integration whose row asks; absent when `widgetId` names it. */
  parentWidgetId?: number;
  assetType?: SharedAssetType;
  /** In the user's currency. */
  summarizedDifferenceValue?: number;
  affectedAssetsCount: number;
  /** The one balance. */
  depotBalance?: AssetBalance;
  isBulkFix: boolean;
}
