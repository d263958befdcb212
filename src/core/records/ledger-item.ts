import type { LedgerFlow } from '../vocabulary/transactions';
import type { TransactionAsset, TransactionDepot, TransactionListItem } from './transaction';

/** One movement of one asset in one integration. */
export interface LedgerItem {
  id: string | number;
  flow: LedgerFlow;
  /** What remains after the movement. */
  balance: number;
  /** The moved amount with its sign. */
  diff: number;
  timestamp: Date;
  asset: TransactionAsset;
  integration: TransactionDepot;
  transaction: TransactionListItem;
  transactionId: string;
}
