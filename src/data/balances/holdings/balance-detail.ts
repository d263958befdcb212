import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { Details } from '@data/shared/lists/details-by-key';
import type { ListState } from '@data/shared/lists/list-state';
import type { AssetBalance, AssetBalancePage } from './asset-balance';
import type { BalanceQuery } from './balance-query';

export interface BalanceDetailPage {
  data: readonly AssetBalance[];
  meta: PageMeta;
  /** Of balances that don't match; in a list of spam, of all. */
  itemsCount?: number;
}

/** The page of balances that an opened holding or integration shows. */
export type BalanceDetail = ListState<BalanceQuery, BalanceDetailPage>;

/** By the id of the holding's asset, or of the integration. */
export type BalanceDetails = Details<BalanceQuery, BalanceDetailPage>;

/** How all of these lists begin, and what tells their rows apart: an asset in an integration. */
export const BALANCE_DETAIL_RULES = {
  start: { data: [], meta: DEFAULT_META } as BalanceDetailPage,
  getId: ({ asset, widget }: AssetBalance) => `${asset.assetId ?? asset.basketId} ${widget?.id}`,
};

export const toBalanceDetail = (
  { balances: data, meta, mismatchedCount }: AssetBalancePage,
  itemsCount = mismatchedCount,
): BalanceDetailPage => ({ data, meta, itemsCount });
