/*
 * Maps the server's allocation answer to the client's own names; shares and totals are taken over
 * as they come, and nothing is added up here.
 */
import type { Asset } from '@core/assets/asset';
import { mapAssetResponse } from '@core/assets/asset-response';
import type { Pagination } from '@core/paging/page-meta';
import { mapMetaToPagination } from '@core/paging/paging';
import type * as wire from '@data/balances/balances.wire';

/** How the portfolio is spread over its largest holdings. */
export interface BalanceAllocation {
  balances: AllocatedBalance[];
  pagination: Pagination;
  /** Null where the server cannot tell them. */
  total: number | null;
  totalBtc: number | null;
  /** All other holdings together. */
  otherBalance?: Pick<wire.Amounts, 'value' | 'allocation'>;
}

/**
 * `assetBalance` is the wire's `amount` and `fiatBalance` its `value`; mixing them up would still
 * compile, as both are numbers.
 */
export interface AllocatedBalance {
  asset: Asset;
  assetBalance: number;
  fiatBalance: number;
  changes: wire.Changes;
  allocation: number;
}

export function toBalanceAllocation(answer: wire.BalanceAllocationAnswer): BalanceAllocation {
  // Typed as partial because either total may be absent. `??` then turns only the gap into null,
  // while a total of 0 stays 0.
  const total: Partial<wire.BalanceAllocationAnswer['totalBalanceValue']> = answer.totalBalanceValue;
  return {
    balances: answer.data.map(({ asset, amount, value, changes, allocation }) => ({
      asset: mapAssetResponse(asset),
      assetBalance: amount,
      fiatBalance: value,
      changes,
      allocation,
    })),
    pagination: mapMetaToPagination(answer.meta),
    total: total.valueByBaseBasket ?? null,
    totalBtc: total.valueByBtc ?? null,
    otherBalance: answer.otherBalance ?? undefined,
  };
}
