import type { Requests } from '@core/state/requests';
import type { Observable } from 'rxjs';
import { BehaviorSubject } from 'rxjs';

export interface TransactionDetail<Item> {
  items: Item[];
  loading: boolean;
  /** Tells a failed load from a transaction that has no items. */
  error?: unknown;
}

/**
 * One kind of detail of the transactions that were opened, by their ids. A plain subject: one reaction to a state
 * change asks for several transactions at once, and the state container would lose all entries but the last.
 */
export class TransactionDetails<Item> {
  private readonly entries$ = new BehaviorSubject<Readonly<Record<string, TransactionDetail<Item>>>>({});

  readonly byTransaction$ = this.entries$.asObservable();

  constructor(
    requests: Requests,
    loadEvent$: Observable<string>,
    load: (transactionId: string) => Observable<Item[]>,
  ) {
    requests.newestPerKey(loadEvent$, transactionId => transactionId, {
      start: transactionId => this.set(transactionId, { items: [], loading: true }),
      request: load,
      success: (items, transactionId) => this.set(transactionId, { items, loading: false }),
      failure: (error, transactionId) => this.set(transactionId, { items: [], loading: false, error }),
    });
    requests.onSessionEnd(() => this.entries$.next({}));
  }

  has(transactionId: string): boolean {
    return transactionId in this.entries$.value;
  }

  private set(transactionId: string, detail: TransactionDetail<Item>): void {
    this.entries$.next({ ...this.entries$.value, [transactionId]: detail });
  }
}
