import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import type { TransactionListItem } from '@core/records/transaction';
import { injectRequests } from '@core/state/requests';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { Subject } from 'rxjs';

export interface StoredTransaction {
  /** Null until loaded. */
  item: Signal<TransactionListItem | null>;
  hasFailed: Signal<boolean>;
  load(): void;
}

/**
 * What the panel that is being created is about, as the server holds it: the listed row can be older, and a panel sends
 * back each of its fields. Loads at once.
 */
export function injectStoredTransaction(
  listed: TransactionListItem,
  take: (item: TransactionListItem) => void,
): StoredTransaction {
  const data = inject(TransactionDataService);
  const load$ = new Subject<void>();
  const item = signal<TransactionListItem | null>(null);
  const hasFailed = signal(false);
  injectRequests().newest(load$, {
    start: () => hasFailed.set(false),
    request: () => data.getStoredTransaction(listed),
    success: stored => {
      take(stored);
      item.set(stored);
    },
    failure: () => hasFailed.set(true),
  });
  load$.next();
  return { item, hasFailed, load: () => load$.next() };
}
