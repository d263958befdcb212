import { Injectable, inject } from '@angular/core';
import type { LedgerItem } from '@core/records/ledger-item';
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
}
