import { Injectable, inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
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

/** A fix that is sent when somebody listens. */
export interface IssueFix {
  /** What the events of its outcome hand back. */
  request: unknown;
  outcome$: Observable<unknown>;
}

/** Carries out the fixes of issues. The page under the panel loads its list again. */
@Injectable({ providedIn: 'root' })
export class TransactionIssueResolutionService {
  private readonly transactions = inject(TransactionStateService);
  private readonly store = inject(GlobalStore);

  /** The balancing transactions that are being created. */
  private readonly balancing = new Map<string, IssueFix>();

  constructor() {
    // What the end of a session cuts off has no outcome: nobody may join in that.
    injectEffects().register(inject(SessionEndService).sessionEnd$, () => this.balancing.clear());
  }

  resolveTransactionLoop(transactionIds: string[]): IssueFix {
    return toFix(
      { transactionIds },
      {
        event$: this.transactions.transactionUnlinkEvent$,
        success$: this.transactions.transactionUnlinkedEvent$,
        failure$: this.transactions.transactionUnlinkFailedEvent$,
      },
    );
  }

  resolveUnlabeled(request: TransactionRelabelRequest): IssueFix {
    return toFix(request, {
      event$: this.transactions.transactionsRelabelEvent$,
      success$: this.transactions.transactionsRelabelSuccessEvent$,
      failure$: this.transactions.transactionsRelabelFailedEvent$,
    });
  }

  resolveMissingValue(rates: CustomRatesUpdate): IssueFix {
    return this.toTaxRelevantFix(rates, toRatesChange(this.transactions));
  }

  /** A panel that was closed and opened again joins in what is still being sent: a second one would be one too many. */
  resolveMissingHistory(payload: TransactionCreateRequest): IssueFix {
    const key = JSON.stringify(payload);
    const underWay = this.balancing.get(key);
    if (underWay) return underWay;
    const { request, outcome$ } = this.toTaxRelevantFix<CreateTransactionEvent>(
      { payload },
      {
        event$: this.transactions.createTransactionEvent$,
        success$: this.transactions.transactionCreatedEvent$,
        failure$: this.transactions.transactionCreateFailedEvent$,
      },
    );
    const created$ = outcome$.pipe(
      finalize(() => this.balancing.delete(key)),
      share(),
    );
    const fix = { request, outcome$: created$ };
    this.balancing.set(key, fix);
    return fix;
  }

  private toTaxRelevantFix<Request>(request: Request, events: ChangeEvents<Request>): IssueFix {
    const outcome$ = sendChange(request, events).pipe(
      tap(() => {
        // Until the list is there again, its badges still stand for what was just mended.
        this.transactions.setTransactionsAsRefreshable$.next();
        this.store.startCalculationEvent$.next();
      }),
    );
    return { request, outcome$ };
  }
}

const toFix = <Request>(request: Request, events: ChangeEvents<Request>): IssueFix => ({
  request,
  outcome$: sendChange(request, events),
});
