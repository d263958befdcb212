import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import type { ListState } from '@data/shared/lists/list-state';
import { LedgerStateService } from '@data/transactions/ledger/ledger-state.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { Subject } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';

/** The ledger and the cost basis of opened rows, by transaction. They follow the rows of the page in both modes. */
@Injectable()
export class TransactionDetailsService {
  private readonly transactions = inject(TransactionStateService);
  private readonly ledgerState = inject(LedgerStateService);

  // Both take a transaction's id.
  readonly detailsLedgerClickEvent$ = new Subject<string>();
  readonly costBasisClickEvent$ = new Subject<string>();

  readonly ledger = toSignal(this.ledgerState.ledger$, { requireSync: true });
  readonly costBasis = toSignal(this.transactions.transactionsCostBasis$, { requireSync: true });

  constructor() {
    const effects = injectEffects();
    effects.register(this.detailsLedgerClickEvent$, id => {
      if (isDue(this.ledger()[id])) this.ledgerState.loadOneTransactionLedgerEvent$.next(id);
    });
    effects.register(this.costBasisClickEvent$, id => {
      if (isDue(this.costBasis()[id])) this.transactions.transactionLoadCostBasisEvent$.next(id);
    });
    effects.register(
      inject(TransactionsStateService).pageAnsweredEvent$,
      ({ transactionIds, isReload, isNewView }) => {
        this.transactions.keepTransactionDetailsEvent$.next({ ids: transactionIds });
        // What is asked for again after a failure is no reload, but what has failed may have been one.
        if (isNewView && !isReload) return;
        Object.keys(this.ledger()).forEach(id => this.ledgerState.loadOneTransactionLedgerEvent$.next(id));
        Object.keys(this.costBasis()).forEach(id =>
          this.transactions.transactionLoadCostBasisEvent$.next(id),
        );
      },
    );
  }
}

/** What is empty may have been calculated by now. */
const isDue = (details?: ListState<unknown, { data: readonly unknown[] }>): boolean =>
  !details || (!details.loading && !details.data.length);
