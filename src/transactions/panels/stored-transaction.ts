import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import type { TransactionIssue, TransactionListItem } from '@core/records/transaction';
import { isGone } from '@core/errors/is-gone';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectRequests } from '@core/state/requests';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { TranslateService } from '@ngx-translate/core';
import { ModalOverlayRef } from '@ui/modal/modal-overlay-ref';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { Subject, catchError, defer, map, of } from 'rxjs';

export interface StoredTransaction {
  /** Null until loaded. */
  item: Signal<TransactionListItem | null>;
  hasFailed: Signal<boolean>;
  load(): void;
  /** Ends the panel where a change fails since the transaction is gone. What was typed stays for all other failures. */
  endIfGone<Answer>(): MonoTypeOperatorFunction<Answer>;
}

/**
 * What the panel that is being created is about, as the server holds it: the listed row can be older, and a panel sends
 * back each of its fields. Loads at once. Where it is gone, or the issue that is to be solved, the panel ends and says so,
 * and the list loads anew.
 */
export function injectStoredTransaction(
  listed: TransactionListItem,
  take: (item: TransactionListItem) => void,
  issue?: TransactionIssue,
): StoredTransaction {
  const data = inject(TransactionDataService);
  const state = inject(TransactionStateService);
  const translate = inject(TranslateService);
  const failureSnackbar = inject(FailureSnackbarService);
  const panel = inject(ModalOverlayRef);
  const load$ = new Subject<void>();
  const item = signal<TransactionListItem | null>(null);
  const hasFailed = signal(false);
  const end = () => {
    failureSnackbar.show('transaction-gone', translate.instant('client.gone'));
    state.reloadTransactionsEvent$.next();
    panel.cancel();
  };
  injectRequests().newest(load$, {
    start: () => {
      item.set(null);
      hasFailed.set(false);
    },
    request: () => data.getStoredTransaction(listed, { withIssues: !!issue }),
    success: stored => {
      if (stored && (!issue || findIssue(stored, issue))) {
        take(stored);
        item.set(stored);
        return;
      }
      end();
    },
    failure: () => hasFailed.set(true),
  });
  load$.next();
  // The server may as well miss the integration that was chosen.
  const stored$ = defer(() => data.getStoredTransaction(listed)).pipe(catchError(() => of(listed)));
  return {
    item,
    hasFailed,
    load: () => load$.next(),
    endIfGone: () =>
      catchError((error: unknown) =>
        // Of a closed panel's change the page tells.
        (isGone(error) && !panel.isClosing ? stored$ : of(listed)).pipe(
          map(stored => {
            if (!stored) end();
            throw error;
          }),
        ),
      ),
  };
}

/** The same issue as it is by now. A transaction has one of a kind at each leg. */
export const findIssue = (
  { single, linked }: TransactionListItem,
  { type, target }: TransactionIssue,
): TransactionIssue | undefined =>
  (linked ?? single).issues?.find(issue => issue.type === type && issue.target === target);
