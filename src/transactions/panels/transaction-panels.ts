import type { TransactionIssue, TransactionListItem } from '@core/records/transaction';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';

export interface TransactionIssueHandlingRequest {
  issue: TransactionIssue;
  transaction: TransactionListItem;
  isLedgerMode?: boolean;
}

/**
 * What the side panels of the page open with. Whoever opens one tells the list's state (`panelOpenedEvent$`), which marks
 * the row until the panel ends with CLOSE or CANCEL; a row that is only copied needs no mark.
 */
export interface TransactionPanelData {
  /** Null for a new transaction, else the one to copy. */
  add: TransactionListItem | null;
  /** With a label that a single transaction can't have, which makes a pair of it. */
  edit: TransactionListItem & { newLabel?: TransactionLabel };
  changeValues: TransactionListItem;
  handleIssue: TransactionIssueHandlingRequest;
}
