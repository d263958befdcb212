import { splitAssetFilterIds } from '@core/assets/asset-identity';
import { TransactionStatusFilter } from '@core/vocabulary/transactions';
import type { LedgerQuery, TransactionFilter as TransactionFilterWire } from '../transactions.wire';
import type { TransactionListRequest } from './transaction-filter';

type QueryValue = string | number | boolean;

/** Keys without a value are not there: an empty list would filter everything away. */
export type TransactionFilterQuery = Partial<Record<keyof TransactionFilterWire, QueryValue>>;

export type TransactionListQuery = TransactionFilterQuery &
  Pick<LedgerQuery, 'page' | 'pageSize' | 'returnFilters'>;

/** Sorting and filter, without paging. */
export function mapTransactionFilterQuery({ meta, filter }: TransactionListRequest): TransactionFilterQuery {
  const has = (status: TransactionStatusFilter) => [filter.status].flat().includes(status);
  const onlyIf = (status: TransactionStatusFilter) => (has(status) ? true : null);
  const { assetIds, basketIds } = splitAssetFilterIds(filter.asset);
  const query: Record<keyof TransactionFilterWire, QueryValue | readonly QueryValue[] | null | undefined> = {
    sortDir: meta.sortDir,
    sortKey: meta.sortKey,
    basketTypes: filter.assetType,
    dateEnd: filter.dateRange?.end,
    dateStart: filter.dateRange?.start,
    widgetIds: filter.integration,
    // The server wants to know these three in any case.
    hasCustomRates: has(TransactionStatusFilter.CUSTOM_VALUE),
    isEdited: onlyIf(TransactionStatusFilter.EDITED),
    isExcluded: onlyIf(TransactionStatusFilter.EXCLUDED_FROM_REPORT),
    isLinked: onlyIf(TransactionStatusFilter.MERGED),
    isAutoLinked: onlyIf(TransactionStatusFilter.AUTO_MERGED),
    isSpam: has(TransactionStatusFilter.SPAM),
    hasUserNotes: has(TransactionStatusFilter.NOTES),
    excludeFeeTransactions: onlyIf(TransactionStatusFilter.EXCLUDE_FEE_TRANSACTIONS),
    issues: filter.issue,
    types: filter.label,
    typeDirections: filter.typeDirections,
    assetIds,
    basketIds,
    transactionIds: filter.transactionIds,
    flows: filter.flows,
    serviceSource: filter.serviceSource,
    taxCategories: filter.taxCategories,
  };
  return Object.fromEntries(
    Object.entries(query)
      .map(([key, value]) => [key, Array.isArray(value) ? value.join() : value] as const)
      .filter(([, value]) => value != null && value !== ''),
  );
}

/** With `returnFilters` the answer also tells how many transactions have which issue. */
export const mapTransactionListQuery = (
  request: TransactionListRequest,
  returnFilters = true,
): TransactionListQuery => ({
  page: request.meta.page,
  pageSize: request.meta.pageSize,
  returnFilters,
  ...mapTransactionFilterQuery(request),
});
