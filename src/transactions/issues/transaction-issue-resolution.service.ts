import { Injectable, inject } from '@angular/core';
import type { ChangeEvents } from '@data/shared/outcomes';
import { sendChange } from '@data/shared/outcomes';
import { GlobalStore } from '@data/store/global-store';
import type { TransactionCreateRequest } from '@data/transactions/form/transaction-requests';
import type { CreateTransactionEvent } from '@data/transactions/list/transaction-changes';
import type {
  CustomRatesUpdate,
  TransactionRelabelRequest,
} from '@data/transactions/list/transaction-requests';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import type { Observable } from 'rxjs';
import { finalize, share, tap } from 'rxjs';
import { toRatesChange } from '../values/transaction-asset-values.service';

/**
 * Carries out the fixes of issues. Each is sent when somebody listens and gives its own outcome; the page under the
 * panel tells the outcomes too, and loads its list again.
 */
@Injectable({ providedIn: 'root' })
export class TransactionIssueResolutionService {
  private readonly transactions = inject(TransactionStateService);
  private readonly store = inject(GlobalStore);

  /** The balancing transactions that are being created. */
  private readonly balancing = new Map<string, Observable<unknown>>();

  resolveTransactionLoop(transactionIds: string[]): Observable<unknown> {
    return sendChange(
      { transactionIds },
      {
        event$: this.transactions.transactionUnlinkEvent$,
        success$: this.transactions.transactionUnlinkedEvent$,
        failure$: this.transactions.transactionUnlinkFailedEvent$,
      },
    );
  }

  resolveUnlabeled(request: TransactionRelabelRequest): Observable<unknown> {
    return sendChange(request, {
      event$: this.transactions.transactionsRelabelEvent$,
      success$: this.transactions.transactionsRelabelSuccessEvent$,
      failure$: this.transactions.transactionsRelabelFailedEvent$,
    });
  }

  resolveMissingValue(rates: CustomRatesUpdate): Observable<unknown> {
    return this.sendTaxRelevant(rates, toRatesChange(this.transactions));
  }

  /** A panel that was closed and opened again joins in what is still being sent: a second one would be one too many. */
  resolveMissingHistory(payload: TransactionCreateRequest): Observable<unknown> {
    const key = JSON.stringify(payload);
    const created$ =
      this.balancing.get(key) ??
      this.sendTaxRelevant<CreateTransactionEvent>(
        { payload, showSnackbar: false },
        {
          event$: this.transactions.createTransactionEvent$,
          success$: this.transactions.transactionCreatedEvent$,
          failure$: this.transactions.transactionCreateFailedEvent$,
        },
      ).pipe(
        finalize(() => this.balancing.delete(key)),
        share(),
      );
    this.balancing.set(key, created$);
    return created$;
  }

  private sendTaxRelevant<Request>(request: Request, events: ChangeEvents<Request>): Observable<Request> {
    return sendChange(request, events).pipe(
      tap(() => {
        // Until the list is there again, its badges still stand for what was just mended.
        this.transactions.setTransactionsAsRefreshable$.next();
        this.store.startCalculationEvent$.next();
      }),
    );
  }
}
