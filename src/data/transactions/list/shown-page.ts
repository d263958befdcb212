import { inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import { rxState } from '@rx-angular/state';
import type { TransactionLoadRequest } from './transaction-filter';
import type { TransactionListMeta } from './transaction-mapping';

interface ShownPageState<Row> {
  rows: Row[];
  meta: TransactionListMeta;
  isLoading: boolean;
  error: unknown;
}

/** The shown page of the transactions list or the ledger. Both keep their page size in the same place on the phone. */
export class ShownPage<Row> {
  private readonly localStorageService = inject(LocalStorageService);
  private readonly state = rxState<ShownPageState<Row>>();

  readonly rows$ = this.state.select('rows');
  readonly meta$ = this.state.select('meta');
  readonly loading$ = this.state.select('isLoading');
  /** Of the last load; null when it brought an answer. */
  readonly error$ = this.state.select('error');

  constructor(private readonly getStartMeta: () => PageMeta) {
    this.reset();
  }

  /** Back to the state before the first load. */
  reset(): void {
    this.state.set({ rows: [], meta: this.getStartMeta(), isLoading: true, error: null });
  }

  start({ meta, skipPersistingMeta }: TransactionLoadRequest): void {
    if (!skipPersistingMeta) {
      this.localStorageService.transactionStorageWriteEvent$.next({ tablePageSize: meta.pageSize });
    }
    this.state.set({ isLoading: true });
  }

  show(rows: Row[], meta: TransactionListMeta, { skipPersistingMeta }: TransactionLoadRequest): void {
    this.state.set({ rows, isLoading: false, error: null, ...(!skipPersistingMeta && { meta }) });
  }

  /** The rows stay: old figures are better than none. */
  fail(error: unknown): void {
    this.state.set({ isLoading: false, error });
  }

  updateRows(update: (row: Row) => Row): void {
    this.state.set(({ rows }) => ({ rows: rows.map(update) }));
  }

  sort(sorting: Pick<PageMeta, 'sortDir' | 'sortKey'>): void {
    this.state.set(({ meta }) => ({
      meta: { ...meta, sortDir: sorting.sortDir, sortKey: sorting.sortKey },
    }));
  }
}
