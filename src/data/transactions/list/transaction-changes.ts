import type { TransactionCreateRequest } from '../form/transaction-requests';

export interface CreateTransactionEvent {
  payload: TransactionCreateRequest;
}
