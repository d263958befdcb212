import type { TransactionActionType } from '@core/vocabulary/transaction-list';

/** What people do with one row. */
export interface TransactionItemEvent {
  event: TransactionActionType;
  /** Of a pair the two single ids, joined by ":". */
  transactionId: string;
  /** The row's place in the list. */
  transactionIndex: number;
}
