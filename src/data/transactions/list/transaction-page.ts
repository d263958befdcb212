import { inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { injectEffects } from '@core/state/effects';
import type { ListState } from '@data/shared/lists/list-state';
import type { PagedList } from '@data/shared/lists/paged-list';
import { injectPagedList } from '@data/shared/lists/paged-list';
import type { RenewalOutcome } from '@data/shared/renewals';
import { rxState } from '@rx-angular/state';
import type { Observable, Subject } from 'rxjs';
import { distinctUntilChanged, map } from 'rxjs';
import type { TransactionLoadRequest } from './transaction-filter';
import type { TransactionListMeta } from './transaction-mapping';

interface TransactionPage<Row> {
  data: readonly Row[];
  meta: TransactionListMeta;
}

/** The rows, and what belongs to them: the request that they answer and its paging. */
export type TransactionList<Row> = ListState<TransactionLoadRequest, TransactionPage<Row>>;

export type TransactionSorting = Pick<PageMeta, 'sortDir' | 'sortKey'>;

interface TransactionPageOptions<Row> {
  load$: Observable<TransactionLoadRequest>;
  sort$: Observable<TransactionSorting>;
  clear$: Observable<unknown>;
  request: (request: TransactionLoadRequest) => Observable<TransactionPage<Row>>;
  getId: (row: Row) => unknown;
  getStartMeta: () => PageMeta;
  loaded?: (request: TransactionLoadRequest) => void;
  failureId: string;
  outcome$: Subject<RenewalOutcome>;
}

export interface ShownPage<Row> {
  readonly list: PagedList<TransactionLoadRequest, TransactionPage<Row>>;
  readonly rows$: Observable<readonly Row[]>;
  /** Paging and sort as they are chosen: views that only borrow the list leave them. */
  readonly meta$: Observable<TransactionListMeta>;
  /** Also before the first load: only an answer says that there is nothing. */
  readonly loading$: Observable<boolean>;
  readonly error$: Observable<unknown>;
}

/** The shown page of the transactions list or the ledger. Both keep their page size in the same place on the phone. */
export function injectTransactionPage<Row>(options: TransactionPageOptions<Row>): ShownPage<Row> {
  const { load$, sort$, clear$, request, getId, getStartMeta, loaded, failureId, outcome$ } = options;
  const localStorageService = inject(LocalStorageService);
  const effects = injectEffects();
  const chosen = rxState<{ meta: TransactionListMeta }>(({ set }) => set({ meta: getStartMeta() }));

  effects.register(load$, ({ meta, skipPersistingMeta }) => {
    if (!skipPersistingMeta) {
      localStorageService.transactionStorageWriteEvent$.next({ tablePageSize: meta.pageSize });
    }
  });
  const list = injectPagedList<TransactionLoadRequest, TransactionPage<Row>>({
    start: { data: [], meta: DEFAULT_META },
    toFilter: ({ filter }) => filter,
    getId,
    load$,
    request,
    loaded: ({ meta }, answered) => {
      if (!answered.skipPersistingMeta) chosen.set({ meta });
      loaded?.(answered);
    },
    failureId,
    tellsFailure: ({ isRenewal }) => !isRenewal,
    outcome$,
  });
  effects.register(sort$, ({ sortDir, sortKey }) =>
    chosen.set(({ meta }) => ({ meta: { ...meta, sortDir, sortKey } })),
  );
  effects.register(clear$, () => {
    list.clear();
    chosen.set({ meta: getStartMeta() });
  });

  function select<Value>(pick: (state: TransactionList<Row>) => Value) {
    return list.state$.pipe(map(pick), distinctUntilChanged());
  }
  return {
    list,
    rows$: select(({ data }) => data),
    meta$: chosen.select('meta'),
    loading$: select(({ loading, isLoaded, error }) => loading || (!isLoaded && error === null)),
    error$: select(({ error }) => error),
  };
}
