import { AssetFilterLocation } from '@core/vocabulary/transaction-form';
import { TransactionSourceLabel } from '@core/vocabulary/transactions';

/** A form's value for one leg, as far as it decides about the field. */
export interface IntegrationFieldState {
  transaction: { integration?: unknown; isConvert?: boolean };
  isCopyingTransaction: boolean;
  source: TransactionSourceLabel;
  location: AssetFilterLocation;
}

const EDITABLE_SOURCES = [TransactionSourceLabel.Manual, TransactionSourceLabel.CSV];
const LINKED_LOCATIONS = [AssetFilterLocation.OUTGOING_IN_LINKED, AssetFilterLocation.INCOMING_IN_LINKED];

/** What was synced stays with its integration, and so do the halves of a pair, unless a single is becoming one. */
export function isIntegrationFieldDisabled({
  transaction,
  isCopyingTransaction,
  source,
  location,
}: IntegrationFieldState): boolean {
  const isSynced = !!transaction.integration && !isCopyingTransaction && !EDITABLE_SOURCES.includes(source);
  return isSynced || (LINKED_LOCATIONS.includes(location) && !transaction.isConvert);
}
