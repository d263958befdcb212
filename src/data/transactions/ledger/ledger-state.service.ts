import { Injectable, inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { getDefaultMeta } from '@core/paging/paging';
import type { LedgerItem } from '@core/records/ledger-item';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { SortingDirection } from '@core/vocabulary/sorting';
import { Subject, map } from 'rxjs';
import { ShownPage } from '../list/shown-page';
import { TransactionDetails } from '../list/transaction-details';
import type { TransactionLoadRequest } from '../list/transaction-filter';
import { LedgerDataService } from './ledger-data.service';

/** The movements behind the transactions: one page of all of them, and those of each transaction that was opened. */
@Injectable({ providedIn: 'root' })
export class LedgerStateService {
  private readonly data = inject(LedgerDataService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();

  readonly loadLedgerItemsEvent$ = new Subject<TransactionLoadRequest>();
  /** Takes a transaction's id. */
  readonly loadOneTransactionLedgerEvent$ = new Subject<string>();
  /** Loads those of the given transactions again that were opened before. */
  readonly reloadExistingLedgerByTransactionsIdsEvent$ = new Subject<readonly string[]>();
  readonly updateSortSelectionEvent$ = new Subject<Pick<PageMeta, 'sortDir' | 'sortKey'>>();
  /** For the view that shows the ledger: it knows the filter to load with. */
  readonly reloadLedgerItemsEvent$ = new Subject<void>();

  private readonly page = new ShownPage<LedgerItem>(() =>
    getDefaultMeta({ pageSize: this.localStorageService.getTransactionStorage().tablePageSize }),
  );
  private readonly details = new TransactionDetails(
    this.requests,
    this.loadOneTransactionLedgerEvent$,
    transactionId => this.loadOne(transactionId),
  );

  readonly ledger$ = this.details.byTransaction$;
  readonly ledgerItems$ = this.page.rows$;
  readonly ledgerItemsMeta$ = this.page.meta$;
  readonly ledgerItemsLoading$ = this.page.loading$;
  readonly ledgerItemsError$ = this.page.error$;

  constructor() {
    this.requests.newest(this.loadLedgerItemsEvent$, {
      start: request => this.page.start(request),
      request: request => this.data.getLedgerItems(request),
      success: ({ items, meta }, request) => this.page.show(items, meta, request),
      failure: error => this.page.fail(error),
    });
    this.effects.register(this.reloadExistingLedgerByTransactionsIdsEvent$, ids =>
      ids.filter(id => this.details.has(id)).forEach(id => this.loadOneTransactionLedgerEvent$.next(id)),
    );
    this.effects.register(this.updateSortSelectionEvent$, sorting => this.page.sort(sorting));
    this.requests.onSessionEnd(() => this.page.reset());
  }

  private loadOne(transactionId: string) {
    const request = {
      meta: { ...DEFAULT_META, sortDir: SortingDirection.ASCENDING },
      filter: { transactionIds: [transactionId] },
    };
    return this.data.getLedgerItems(request, false).pipe(map(({ items }) => items));
  }
}
