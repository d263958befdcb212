import type { Pagination } from '@core/paging/page-meta';
import type { SortingDirection } from '@core/vocabulary/sorting';
import type * as wire from '@data/balances/balances.wire';

/** Asks for a page of holdings, of a breakdown, of balances that don't match or of spam. */
export interface BalanceQuery {
  pagination: Pagination;
  isFavorite?: boolean;
  hasMismatch?: boolean;
  query?: string;
  /** Spam in place of everything else. */
  isSpam?: boolean;
  sortKey?: NonNullable<wire.BalanceQuery['sortKey']>;
  sortDir?: SortingDirection;
  /** One asset across integrations. */
  assetId?: string;
  /** One integration across assets. */
  widgetId?: number;
  /** Lets rows stand for whole integration groups. */
  returnGroups?: boolean;
  includeChildMismatches?: boolean;
}

export const toBalanceParams = (query: BalanceQuery): wire.BalanceQuery => ({
  page: query.pagination.page,
  pageSize: query.pagination.size,
  isFavorite: query.isFavorite,
  hasMismatch: query.hasMismatch,
  q: query.query,
  isAboveThreshold: !query.isSpam,
  sortKey: query.sortKey,
  sortDir: query.sortDir,
  assetId: query.assetId,
  widgetId: query.widgetId,
  returnGroups: query.returnGroups,
  isSpam: query.isSpam,
  includeChildMismatches: query.includeChildMismatches,
});
