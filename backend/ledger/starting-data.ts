import type { IntegrationStore } from './integration-store';
import type { LedgerWriter } from './ledger-writer';
import type { Marks } from './marks';
import type { TransactionStore } from './transaction-store';

/** What a user's data is written into when an account is there from the start. */
export interface StartingData {
  integrations: IntegrationStore;
  transactions: TransactionStore;
  marks: Marks;
  writer: LedgerWriter;
  /** The first moment after the ledger: midnight of today. */
  end: number;
  now: number;
}
