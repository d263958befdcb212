import type { Asset } from '@core/assets/asset';
import type { ImageInfo } from '@core/images/image-info';
import type { PageMeta, Pagination } from '@core/paging/page-meta';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { Amounts, Changes, PercentGain } from '@data/balances/balances.wire';

/**
 * One holding, or one row of a holding's or an integration's breakdown. The server works out every figure: the
 * client shows them as they are, differences between the two balances included.
 */
export interface AssetBalance {
  asset: Asset;
  /** Where it is held. */
  widget?: BalanceWidget;
  /** From the transactions. */
  calculated: Amounts;
  /** As the integration reports it. */
  synced: Amounts;
  differenceAmount: number;
  differenceValue?: number;
  /** Of the price, in percent. */
  changes: Changes;
  price?: number;
  /** This and the next three may be missing while the taxes are being calculated. */
  gain?: number;
  overallCost?: number;
  unitCost?: number;
  performance?: PercentGain;
}

/** An integration, or a group of them: only groups have the key `widgets`. */
export type BalanceWidget = BalanceIntegration | BalanceIntegrationGroup;

export interface BalanceIntegration {
  id: number;
  name: string;
  img: ImageInfo;
  groupName?: string;
  type: SharedIntegrationType;
  product?: string;
}

export interface BalanceIntegrationGroup {
  id: number;
  name: string;
  img: ImageInfo;
  type: SharedIntegrationType;
  /** The balances of its members. */
  widgets: AssetBalance[];
}

export interface BalanceTotals {
  valueByBaseBasket: number;
  /** A copy of `valueByBaseBasket`. */
  valueByBaseBasketWithoutNegatives: number;
  valueByBtc: number;
  amount: number;
}

export interface AssetBalancePage {
  balances: AssetBalance[];
  totalBalanceSynced: BalanceTotals;
  totalBalanceCalculated: BalanceTotals;
  summarizedDifferenceValue: number;
  summarizedDifferenceAmount: number;
  pagination: Pagination;
  mismatchedCount?: number;
  meta: PageMeta;
}

/** A group of holdings that the user made, as one row of the holdings. Only groups have the key `groupId`. */
export interface BalanceGroupItem {
  balances: AssetBalance[];
  isFavorite: boolean;
  groupName: string;
  image: string;
  groupId: number;
  performance?: PercentGain;
  synced: Pick<Amounts, 'value' | 'allocation'>;
  gain?: number;
  overallCost?: number;
}

export interface GroupedBalancePage {
  data: (AssetBalance | BalanceGroupItem)[];
  totalBalanceSynced: BalanceTotals;
  pagination: Pagination;
  meta: PageMeta;
}
