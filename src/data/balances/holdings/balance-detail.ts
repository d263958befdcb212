import type { PageMeta } from '@core/paging/page-meta';
import type { AssetBalance, AssetBalancePage } from './asset-balance';

/** The page of balances that an opened holding or integration shows; only `loading` is there before the first. */
export interface BalanceDetail {
  loading: boolean;
  meta?: PageMeta;
  itemsCount?: number;
  data?: AssetBalance[];
}

/** By the id of the holding's asset, or of the integration. */
export type BalanceDetails = Readonly<Record<string, BalanceDetail>>;

export const toBalanceDetail = (
  page: AssetBalancePage,
  itemsCount = page.mismatchedCount,
): BalanceDetail => ({
  loading: false,
  meta: page.meta,
  itemsCount,
  data: page.balances,
});

/** Changes one entry; what the change doesn't name stays. */
export const patchDetail = (
  details: BalanceDetails,
  id: string | number,
  change: BalanceDetail,
): BalanceDetails => ({ ...details, [id]: { ...details[id], ...change } });
