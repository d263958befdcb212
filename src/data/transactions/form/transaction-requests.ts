import type { SentLabel, Side } from '../transactions.wire';

/** One side of a transaction as it is sent. In changes, what is absent stays as it is and null clears. */
export type TransactionRequestSide = Partial<Side>;

export interface TransactionRequestPair {
  type?: SentLabel;
  out: TransactionRequestSide;
  in: TransactionRequestSide;
}

/** A new transaction: one of the two. */
export interface TransactionCreateRequest {
  single?: TransactionRequestSide;
  linked?: TransactionRequestPair;
}

/** Changes one transaction: one of the two. */
export interface TransactionUpdateRequest {
  single?: TransactionRequestSide;
  linked?: TransactionRequestPair & { id: string };
  /** A single becomes a pair. */
  isConvert?: boolean;
}
