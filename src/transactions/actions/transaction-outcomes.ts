import type { FailedChange } from '@data/shared/outcomes';
import type { GlobalStore } from '@data/store/global-store';
import type { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import type { Observable } from 'rxjs';
import { filter, map, withLatestFrom } from 'rxjs';

/** A kind of change that the page tells about. Its outcomes hand back the very value that was sent. */
export interface TransactionChange {
  sent$: Observable<unknown>;
  success$: Observable<unknown>;
  failure$: Observable<FailedChange<unknown>>;
  /** Absent where the panel that it comes from tells enough by closing. */
  successText?: string;
}

/** All of them. A success loads the shown list again. */
export function getTransactionChanges(
  state: TransactionStateService,
  store: GlobalStore,
): TransactionChange[] {
  const spamMark = (isSpam: boolean, successText: string): TransactionChange => ({
    sent$: store.setAssetAsSpamEvent$.pipe(filter(mark => mark.isSpam === isSpam)),
    success$: store.setAssetAsSpamSuccessEvent$.pipe(filter(mark => mark.isSpam === isSpam)),
    failure$: store.setAssetAsSpamFailureEvent$.pipe(filter(({ request }) => request.isSpam === isSpam)),
    successText,
  });
  return [
    {
      sent$: state.createTransactionEvent$,
      success$: state.transactionCreatedEvent$,
      failure$: state.transactionCreateFailedEvent$,
    },
    {
      sent$: state.updateTransactionEvent$,
      success$: state.transactionUpdatedEvent$,
      failure$: state.transactionUpdateFailedEvent$,
      successText: 'transactions.list.snackBar.updatingSuccess',
    },
    {
      sent$: state.submitAssetUpdateValueChangesEvent$.pipe(
        withLatestFrom(state.assetUpdateValueChangeEvent$),
        map(([, values]) => values),
      ),
      success$: state.submitAssetUpdateValueSuccessEvent$,
      failure$: state.submitAssetUpdateValueFailedEvent$,
      successText: 'transactions.list.snackBar.updatingSuccess',
    },
    {
      sent$: state.excludeTransactionsEvent$,
      success$: state.transactionExcludedEvent$,
      failure$: state.transactionExcludeFailedEvent$,
      successText: 'transactions.list.snackBar.excludingSuccess',
    },
    {
      sent$: state.includeTransactionsEvent$,
      success$: state.transactionIncludedEvent$,
      failure$: state.transactionIncludeFailedEvent$,
      successText: 'transactions.list.snackBar.includingSuccess',
    },
    {
      sent$: state.deleteTransactionsEvent$,
      success$: state.transactionDeletedEvent$,
      failure$: state.transactionDeleteFailedEvent$,
      successText: 'transactions.list.snackBar.deletedSuccess',
    },
    {
      sent$: state.transactionsRelabelEvent$,
      success$: state.transactionsRelabelSuccessEvent$,
      failure$: state.transactionsRelabelFailedEvent$,
      successText: 'transactions.list.snackBar.relabeledSuccess',
    },
    {
      sent$: state.transactionResetEvent$,
      success$: state.transactionResetSuccessEvent$,
      failure$: state.transactionResetFailedEvent$,
      successText: 'transactions.list.snackBar.resetSuccess',
    },
    {
      sent$: state.transactionLinkEvent$,
      success$: state.transactionLinkedEvent$,
      failure$: state.transactionLinkFailedEvent$,
      successText: 'transactions.list.snackBar.linkingSuccess',
    },
    {
      sent$: state.transactionUnlinkEvent$,
      success$: state.transactionUnlinkedEvent$,
      failure$: state.transactionUnlinkFailedEvent$,
      successText: 'transactions.list.snackBar.unlinkingSuccess',
    },
    spamMark(true, 'transactions.list.snackBar.addToSpamSuccess'),
    spamMark(false, 'transactions.list.snackBar.removeFromSpamSuccess'),
  ];
}
