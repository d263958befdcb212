import type { OverlayRef } from '@angular/cdk/overlay';
import type { TransactionListItem } from '@core/records/transaction';
import type {
  LinkTransactionsRequest,
  TransactionRelabelRequest,
} from '@data/transactions/list/transaction-requests';
import { ReplaySubject } from 'rxjs';

export enum TransactionSnackbarAction {
  // These two come from the page, all others from the card.
  INIT,
  UPDATE,
  MERGE,
  RELABEL,
  EXCLUDE,
  INCLUDE,
  DELETE,
  RESET,
  MARK_AS_SPAM,
}

export type TransactionSnackbarMessage = {
  /** What is selected, in the order of the list. */
  transactions: readonly TransactionListItem[];
} & (
  | { action: TransactionSnackbarAction.MERGE; request: LinkTransactionsRequest }
  | { action: TransactionSnackbarAction.RELABEL; request: TransactionRelabelRequest }
  | {
      action: Exclude<
        TransactionSnackbarAction,
        TransactionSnackbarAction.MERGE | TransactionSnackbarAction.RELABEL
      >;
    }
);

/** The handle of the open card, for the page and for the card itself. */
export class TransactionSnackbarRef {
  /** Both ways. The card comes after the first message. */
  readonly dataStream$ = new ReplaySubject<TransactionSnackbarMessage>(3);

  constructor(
    private readonly overlay: OverlayRef,
    transactions: readonly TransactionListItem[],
  ) {
    this.dataStream$.next({ action: TransactionSnackbarAction.INIT, transactions });
  }

  close(): void {
    this.overlay.dispose();
  }
}
