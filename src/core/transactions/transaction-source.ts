import type { LinkedTransaction, SingleTransaction, TransactionListItem } from '../records/transaction';
import { ServiceSource, TransactionSourceLabel } from '../vocabulary/transactions';

type Single = Partial<Pick<SingleTransaction, 'serviceSource'>>;
type Pair = Record<keyof Pick<LinkedTransaction, 'in' | 'out'>, Single>;

/** What the user entered by hand, or what names no source, is not synced; a pair needs both sides to be. */
export function isFromSyncedSource(item: TransactionListItem | Pair | Single): boolean {
  if ('linked' in item && item.linked) return isFromSyncedSource(item.linked);
  if ('single' in item) return isFromSyncedSource(item.single);
  if ('in' in item) return isFromSyncedSource(item.in) && isFromSyncedSource(item.out);
  const source = 'serviceSource' in item ? item.serviceSource : undefined;
  return source != null && source !== ServiceSource.MANUAL;
}

export function getTransactionSourceLabel(source: ServiceSource | null | undefined): TransactionSourceLabel {
  switch (source) {
    case ServiceSource.BLOCKCHAIN:
      return TransactionSourceLabel.Chain;
    case ServiceSource.EXCHANGE:
      return TransactionSourceLabel.API;
    case ServiceSource.CSV:
      return TransactionSourceLabel.CSV;
    default:
      return TransactionSourceLabel.Manual;
  }
}
