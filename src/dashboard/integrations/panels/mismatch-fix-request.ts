import type { SharedAssetType } from '@core/vocabulary/assets';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';

interface MismatchFix {
  /** That of the wallet, where an integration has several. */
  widgetId: number;
  summarizedDifferenceValue?: number;
  affectedAssetsCount: number;
}

interface SingleMismatchFix extends MismatchFix {
  isBulkFix: false;
  /** The integration whose row shows the mismatch. */
  parentWidgetId: number;
  assetType: SharedAssetType;
  depotBalance: AssetBalance;
}

interface BulkMismatchFix extends MismatchFix {
  isBulkFix: true;
  parentWidgetId?: undefined;
  depotBalance?: undefined;
}

/** What is to be balanced: one asset, or all of an integration. */
export type MismatchFixRequest = SingleMismatchFix | BulkMismatchFix;
