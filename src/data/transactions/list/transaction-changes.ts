import type { TransactionCreateRequest } from '../form/transaction-requests';

export interface CreateTransactionEvent {
  payload: TransactionCreateRequest;
  /** Whether the user is told by a message; a fix of an issue reports in its own way. */
  showSnackbar: boolean;
}
