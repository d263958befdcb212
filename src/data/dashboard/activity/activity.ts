import type { PageMeta } from '@core/paging/page-meta';
import type { SharedActivityType } from '@core/vocabulary/activities';
import type { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { ActivityShare } from '../dashboard.wire';
import type { InsightAsset } from '../insights/dashboard-insights';

/** As the date-range picker reports it; without both ends it stands for all time. */
export interface ActivityDateRange {
  start?: string;
  end?: string;
}

export interface ActivityQuery {
  /** Key of a transaction type. */
  type: string;
  meta: PageMeta;
  chosenDate: ActivityDateRange;
}

/** How many transactions of each type there were. */
export interface ActivityOverview {
  /** By the key of the transaction type, in the server's order. */
  data: Partial<Record<string, ActivityShare>>;
  /** The types that the server does not list one by one. */
  otherTypes?: ActivityShare;
}

/** Trades come as one row per kind with `assets`, the other types as one row per asset with `asset` and `amount`. */
export interface ActivityDetail {
  type: `${TransactionTypeEnum | SharedActivityType}`;
  transactions: number;
  value: number;
  amount?: number;
  asset?: InsightAsset;
  assets?: InsightAsset[];
}

/** One page of what lies behind a transaction type. */
export interface ActivityDetailsPage {
  data: ActivityDetail[];
  meta: PageMeta;
  totalTransactions: number;
  totalValue: number;
}

export interface ActivityDetails extends ActivityDetailsPage {
  /** Key of the transaction type. */
  type: string;
}
