import type { PageMeta } from '@core/paging/page-meta';
import type { SharedAssetType } from '@core/vocabulary/assets';
import type { IssueType } from '@core/vocabulary/transaction-issues';
import type { TransactionTypeDirection, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { LedgerFlow, ServiceSource, TransactionStatusFilter } from '@core/vocabulary/transactions';

/** Filters also come from page addresses, where a list of one is the bare value. */
type OneOrMore<Value> = Value | readonly Value[] | null;

/** What the transactions page filters by; no value and an empty list mean no filter. */
export interface TransactionFilter {
  integration?: OneOrMore<string | number>;
  status?: OneOrMore<`${TransactionStatusFilter}`>;
  /** "asset_" and an asset id, or "basket_" and a basket id. */
  asset?: string | readonly string[] | null;
  assetType?: OneOrMore<`${SharedAssetType}`>;
  issue?: OneOrMore<`${IssueType}`>;
  label?: OneOrMore<`${TransactionTypeEnum}`>;
  typeDirections?: OneOrMore<`${TransactionTypeDirection}`>;
  /** Times as the server takes them. */
  dateRange?: { start?: string | null; end?: string | null } | null;
  serviceSource?: OneOrMore<`${ServiceSource}`>;
  transactionIds?: OneOrMore<string>;
  /** Keys of tax categories. */
  taxCategories?: OneOrMore<string>;
  flows?: OneOrMore<`${LedgerFlow}`>;
}

/** What is asked of the transactions list, the ledger and the export alike. */
export interface TransactionListRequest {
  meta: Pick<PageMeta, 'page' | 'pageSize' | 'sortKey' | 'sortDir'>;
  filter: TransactionFilter;
}

/** Loads one page of the transactions list or the ledger. */
export interface TransactionLoadRequest extends TransactionListRequest {
  /** For views that borrow the list for a few rows: its paging and the stored page size stay as they are. */
  skipPersistingMeta?: boolean;
  /** The page is shown already and may have changed. */
  isReload?: boolean;
  /** A reload that nobody asked for. */
  isRenewal?: boolean;
}
