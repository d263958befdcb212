import { Injectable, inject } from '@angular/core';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { LedgerItem } from '@core/records/ledger-item';
import { SortingDirection } from '@core/vocabulary/sorting';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { TransactionListRequest } from '../list/transaction-filter';
import { mapTransactionListQuery } from '../list/transaction-list-query';
import type { TransactionListMeta } from '../list/transaction-mapping';
import { mapListMeta } from '../list/transaction-mapping';
import { mapLedgerItems } from './ledger-mapping';
import { LedgerResource } from './ledger.resource';

@Injectable({ providedIn: 'root' })
export class LedgerDataService {
  private readonly resource = inject(LedgerResource);

  getLedgerItems(
    request: TransactionListRequest,
    returnFilters = true,
  ): Observable<{ items: LedgerItem[]; meta: TransactionListMeta }> {
    return this.resource.getLedgerItems(mapTransactionListQuery(request, returnFilters)).pipe(
      map(answer => ({ items: mapLedgerItems(answer), meta: mapListMeta(answer.meta) })),
      logFailure(),
    );
  }

  /** The movements of one transaction, from the first to the last. */
  getTransactionLedger(transactionId: string): Observable<LedgerItem[]> {
    const request = {
      meta: { ...DEFAULT_META, sortDir: SortingDirection.ASCENDING },
      filter: { transactionIds: [transactionId] },
    };
    return this.getLedgerItems(request, false).pipe(map(({ items }) => items));
  }
}
