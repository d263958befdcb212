import { Injectable, inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { getDefaultMeta } from '@core/paging/paging';
import type { LedgerItem } from '@core/records/ledger-item';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import { injectDetailsByKey } from '@data/shared/lists/details-by-key';
import type { RenewalOutcome } from '@data/shared/renewals';
import { Subject, map, merge } from 'rxjs';
import type { TransactionLoadRequest } from '../list/transaction-filter';
import type { TransactionSorting } from '../list/transaction-page';
import { injectTransactionPage } from '../list/transaction-page';
import { LedgerDataService } from './ledger-data.service';

interface TransactionLedger {
  data: readonly LedgerItem[];
}

/** The movements behind the transactions: one page of all of them, and those of each transaction that was opened. */
@Injectable({ providedIn: 'root' })
export class LedgerStateService {
  private readonly data = inject(LedgerDataService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly sessionEnd = inject(SessionEndService);
  private readonly effects = injectEffects();

  readonly loadLedgerItemsEvent$ = new Subject<TransactionLoadRequest>();
  /** For a page that opens, closes or turns to the other list: nobody is greeted by the rows of an earlier visit. */
  readonly clearLedgerItemsEvent$ = new Subject<void>();
  readonly updateSortSelectionEvent$ = new Subject<TransactionSorting>();
  /** For the view that shows the ledger: it knows the filter to load with. */
  readonly reloadLedgerItemsEvent$ = new Subject<void>();
  /** Takes a transaction's id. */
  readonly loadOneTransactionLedgerEvent$ = new Subject<string>();
  /** Loads those of the given transactions again that were opened before. */
  readonly reloadExistingLedgerByTransactionsIdsEvent$ = new Subject<readonly string[]>();
  /** Forgets the details of all other transactions: their ledgers and their cost basis. */
  readonly keepTransactionDetailsEvent$ = new Subject<{ ids: readonly string[] }>();

  /** How the loads of both lists and of their details end. */
  readonly renewalOutcome$ = new Subject<RenewalOutcome>();

  private readonly page = injectTransactionPage<LedgerItem>({
    load$: this.loadLedgerItemsEvent$,
    sort$: this.updateSortSelectionEvent$,
    clear$: merge(this.clearLedgerItemsEvent$, this.sessionEnd.sessionEnd$),
    request: request =>
      this.data.getLedgerItems(request).pipe(map(({ items, meta }) => ({ data: items, meta }))),
    getId: ({ id }) => id,
    getStartMeta: () =>
      getDefaultMeta({ pageSize: this.localStorageService.getTransactionStorage().tablePageSize }),
    failureId: 'transactions-error',
    outcome$: this.renewalOutcome$,
  });
  private readonly details = injectDetailsByKey<string, TransactionLedger>({
    start: { data: [] },
    getId: ({ id }) => id,
    load$: this.loadOneTransactionLedgerEvent$,
    getKey: transactionId => transactionId,
    request: transactionId => this.data.getTransactionLedger(transactionId).pipe(map(data => ({ data }))),
    failureId: 'transaction-details-error',
    tellsFailure: () => false,
    outcome$: this.renewalOutcome$,
  });

  /** By transaction. */
  readonly ledger$ = this.details.state$;
  readonly ledgerList$ = this.page.list.state$;
  readonly ledgerItems$ = this.page.rows$;
  readonly ledgerItemsMeta$ = this.page.meta$;
  readonly ledgerItemsLoading$ = this.page.loading$;
  readonly ledgerItemsError$ = this.page.error$;

  constructor() {
    this.effects.register(this.reloadExistingLedgerByTransactionsIdsEvent$, ids =>
      ids
        .filter(id => this.details.get(id).query !== null)
        .forEach(id => this.loadOneTransactionLedgerEvent$.next(id)),
    );
    this.effects.register(this.keepTransactionDetailsEvent$, ({ ids }) => this.details.keepOnly(ids));
  }
}
