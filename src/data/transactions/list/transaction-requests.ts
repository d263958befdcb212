import type { LinkedTransactionType, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { CustomRates } from '../transactions.wire';

export interface LinkTransactionsRequest {
  transactionIdA: string;
  transactionIdB: string;
  /** A transfer unless told otherwise. */
  linkedType?: `${LinkedTransactionType}`;
}

export interface TransactionRelabelRequest {
  /** Of single transactions. */
  transactionIds: string[];
  type: `${TransactionTypeEnum}`;
}

/** By single transaction: what one unit of each leg's asset is worth in the user's currency. */
export type CustomRatesUpdate = CustomRates;

export interface AssetPriceRequest {
  assetId: string;
  /** The currency to give the price in. */
  targetBasketId: number;
  timestamp: Date;
}

export interface TransactionIssueCount {
  transactionsWithIssues: number;
  totalNumberOfTransactions: number;
}
