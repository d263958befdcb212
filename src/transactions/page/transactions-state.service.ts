import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectPageAddress } from '@core/navigation/page-address';
import type { PageMeta, PagePlace } from '@core/paging/page-meta';
import type { TransactionDepot } from '@core/records/transaction';
import { getTransactionId } from '@core/transactions/transaction-item';
import { injectEffects } from '@core/state/effects';
import { TransactionStatusFilter } from '@core/vocabulary/transactions';
import { GlobalStore } from '@data/store/global-store';
import { LedgerStateService } from '@data/transactions/ledger/ledger-state.service';
import type { TransactionFilter, TransactionLoadRequest } from '@data/transactions/list/transaction-filter';
import type { TransactionListMeta } from '@data/transactions/list/transaction-mapping';
import type { TransactionList } from '@data/transactions/list/transaction-page';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import type { Observable } from 'rxjs';
import { Subject, distinctUntilChanged, filter } from 'rxjs';
import { TableMode } from './table-mode';
import { TransactionFilterOptionsService } from './transaction-filter-options.service';
import type { TransactionsAddress } from './transaction-query';
import { TRANSACTIONS_PARAMS, normalizeFilter, readAddress, toList, writeAddress } from './transaction-query';
import type { TransactionSortEnum } from './transaction-sorting';
import { TRANSACTION_SORT_META_BY_VALUE, toSortChoice } from './transaction-sorting';

/** All that decides which rows are asked for. */
interface View extends TransactionsAddress {
  pageSize: number;
  /** Each mode keeps its place until something else than the mode changes. */
  pages: Readonly<Record<TableMode, number>>;
}

/** The shown list has an answer. */
export interface PageAnswer {
  transactionIds: readonly string[];
  isReload: boolean;
  /** The first since another view was chosen; none is chosen by opening the page. */
  isNewView: boolean;
}

const EXCLUDED: `${TransactionStatusFilter}` = TransactionStatusFilter.EXCLUDED_FROM_REPORT;
const FIRST_PAGES: View['pages'] = { [TableMode.TRANSACTIONS]: 1, [TableMode.LEDGER]: 1 };

const toView = (address: TransactionsAddress, { page, pageSize }: PagePlace): View => ({
  ...address,
  pageSize,
  pages: { ...FIRST_PAGES, [address.tableMode]: page },
});

/** Of a pair, whose id names both. */
const getHalves = (id: string): string[] => (id.includes(':') ? id.split(':') : []);

/** What the page shows: mode, filter, order and page, which its address remembers, and how the list's load stands. */
@Injectable()
export class TransactionsStateService {
  private readonly transactions = inject(TransactionStateService);
  private readonly ledger = inject(LedgerStateService);
  private readonly options = inject(TransactionFilterOptionsService);
  private readonly effects = injectEffects();
  private readonly address = injectPageAddress({
    names: TRANSACTIONS_PARAMS,
    read: (query, place = { page: 1, pageSize: this.view().pageSize }) =>
      this.show(toView(readAddress(query), place)),
  });

  readonly filterChangeEvent$ = new Subject<TransactionFilter>();
  readonly detailsIntegrationClickEvent$ = new Subject<Pick<TransactionDepot, 'widgetId'>>();
  /** True stands for the ledger. */
  readonly setLedgerModeEvent$ = new Subject<boolean>();
  readonly sortingSelectionChangedEvent$ = new Subject<TransactionSortEnum>();
  readonly paginationChangeEvent$ = new Subject<PageMeta>();
  /** The page shown, once more. */
  readonly reloadPageDataEvent$ = new Subject<void>();
  /** The same, without anybody asking for it: a failure is told when further tries were in vain. */
  readonly renewPageDataEvent$ = new Subject<void>();
  readonly initiateCsvDownloadEvent$ = new Subject<void>();
  readonly pageAnsweredEvent$ = new Subject<PageAnswer>();
  /** The rows and paging of before are shown again. */
  readonly pageFailedEvent$ = new Subject<void>();

  private readonly view = signal(
    toView(readAddress(this.address.query), this.address.place ?? this.transactions.getDefaultMeta()),
  );
  private isNewView = false;
  /** How many there were of each kind of issue since the filter last changed. */
  private knownIssues: NonNullable<TransactionListMeta['filters']>['issues'] = {};
  private readonly transactionList = toSignal(this.transactions.transactionList$, { requireSync: true });
  private readonly ledgerList = toSignal(this.ledger.ledgerList$, { requireSync: true });

  readonly tableMode = computed(() => this.view().tableMode);
  readonly isLedgerMode = computed(() => this.tableMode() === TableMode.LEDGER);
  readonly filter = computed(() => this.view().filter);
  readonly selectedSortMode = computed(() => toSortChoice(this.view().sorting));

  /** Of the mode. Its rows are drawn by components of their own. */
  private readonly list = computed(
    (): Omit<TransactionList<unknown>, 'data'> & { data: readonly unknown[] } =>
      this.isLedgerMode() ? this.ledgerList() : this.transactionList(),
  );
  readonly meta = computed((): TransactionListMeta => this.list().meta);
  readonly isLoading = computed(() => {
    const { loading, isLoaded, error } = this.list();
    return loading || (!isLoaded && error === null);
  });
  /** The rows are those of another filter: to be read, not to be changed. */
  readonly isOutdated = computed(() => this.list().isOutdated);
  readonly hasRows = computed(() => this.list().data.length > 0);
  readonly hasFailed = computed(() => this.list().error !== null && !this.hasRows());
  readonly isEmpty = computed(() => !this.isLoading() && !this.hasFailed() && !this.hasRows());

  constructor() {
    this.clearLists();
    this.followList(TableMode.TRANSACTIONS, this.transactions.transactionList$, getTransactionId);
    this.followList(TableMode.LEDGER, this.ledger.ledgerList$, ({ transactionId }) => transactionId);
    this.serveChanges();
    this.serveRequests();
    inject(DestroyRef).onDestroy(() => this.clearLists());
    this.writeAddress();
    this.load();
  }

  private serveChanges(): void {
    const { effects } = this;
    effects.register(this.filterChangeEvent$, change => this.setFilter(change));
    effects.register(this.detailsIntegrationClickEvent$, ({ widgetId }) =>
      this.setFilter({ ...this.filter(), transactionIds: null, integration: widgetId }),
    );
    effects.register(this.setLedgerModeEvent$, isLedgerMode => this.setMode(isLedgerMode));
    effects.register(this.sortingSelectionChangedEvent$, choice =>
      this.show({ sorting: TRANSACTION_SORT_META_BY_VALUE[choice] }),
    );
    effects.register(this.paginationChangeEvent$, ({ page, pageSize }) => {
      const { pages, tableMode, pageSize: before } = this.view();
      this.show(pageSize === before ? { pages: { ...pages, [tableMode]: page } } : { pageSize });
    });
    effects.register(inject(GlobalStore).setTransactionListMetaEvent$, ({ filter: change, isLedgerMode }) =>
      this.setFilter(change, isLedgerMode ? TableMode.LEDGER : TableMode.TRANSACTIONS),
    );
    effects.register(this.transactions.transactionUnlinkedEvent$, ({ transactionIds: singleIds }) => {
      const ids = toList<string>(this.filter().transactionIds);
      const pairs = ids.filter(id => getHalves(id).some(half => singleIds.includes(half)));
      this.showHalves(pairs, { besides: ids.filter(id => !pairs.includes(id)) });
    });
  }

  private serveRequests(): void {
    this.effects.register(this.reloadPageDataEvent$, () => this.load({ isReload: true }));
    this.effects.register(this.renewPageDataEvent$, () =>
      this.load({ isReload: true, isRenewal: !this.isNewView }),
    );
    this.effects.register(this.initiateCsvDownloadEvent$, () =>
      this.transactions.transactionsDownloadForFilterEvent$.next(this.getRequest()),
    );
  }

  private setFilter(change: TransactionFilter, tableMode = this.tableMode()): void {
    this.options.loadTaxCategories();
    this.show({ filter: normalizeFilter(change), tableMode });
  }

  /** A pair that was opened by its id stays in view when it is unmerged, whatever assets its halves have. */
  private showHalves(pairs: readonly string[], { besides }: { besides: readonly string[] }): void {
    const transactionIds = [...new Set([...besides, ...pairs.flatMap(getHalves)])];
    if (pairs.length) this.show({ filter: { ...this.filter(), asset: null, transactionIds } });
  }

  /** Nobody heard whether the pairs that are not found were unmerged: by a lost answer, or from elsewhere. */
  private findUnmerged(): void {
    const ids = toList<string>(this.filter().transactionIds);
    const pairs = ids.filter(id => getHalves(id).some(half => !ids.includes(half)));
    this.showHalves(pairs, { besides: ids });
  }

  private setMode(isLedgerMode: boolean): void {
    const { filter: before, pages } = this.view();
    const status = toList(before.status);
    const kept = status.filter(each => each !== EXCLUDED);
    // The ledger has no entries of excluded transactions.
    if (isLedgerMode && kept.length < status.length) {
      this.setFilter({ ...before, status: kept }, TableMode.LEDGER);
    } else {
      this.show({ tableMode: isLedgerMode ? TableMode.LEDGER : TableMode.TRANSACTIONS, pages });
    }
  }

  /** The one way to other rows. Whatever changes, the lists start at their first page, unless told otherwise. */
  private show(change: Partial<View>): void {
    if (change.tableMode && change.tableMode !== this.tableMode()) this.clearLists();
    if (change.tableMode || change.filter) this.knownIssues = {};
    this.view.update(view => ({ ...view, pages: FIRST_PAGES, ...change }));
    this.isNewView = true;
    this.writeAddress();
    this.load();
  }

  private load(reload?: Pick<TransactionLoadRequest, 'isReload' | 'isRenewal'>): void {
    this.options.loadFailed();
    const load$ = this.isLedgerMode()
      ? this.ledger.loadLedgerItemsEvent$
      : this.transactions.loadTransactionsEvent$;
    load$.next({ ...this.getRequest(), ...reload });
  }

  private getRequest() {
    const { filter: current, sorting, pageSize, pages, tableMode } = this.view();
    return { meta: { page: pages[tableMode], pageSize, ...sorting }, filter: current };
  }

  private followList<Row>(
    tableMode: TableMode,
    list$: Observable<TransactionList<Row>>,
    getId: (row: Row) => string,
  ): void {
    const ended$ = list$.pipe(
      filter(({ loading, isLoaded }) => isLoaded && !loading),
      distinctUntilChanged((a, b) => a.query === b.query && a.error === b.error),
      filter(() => tableMode === this.tableMode()),
    );
    this.effects.register(ended$, ({ data, meta, query, error }) => {
      this.takeMeta(meta);
      if (error !== null) {
        // The rows of before are asked for again: these are no news.
        this.isNewView &&= !data.length;
        this.pageFailedEvent$.next();
        return;
      }
      const { isNewView } = this;
      this.isNewView = false;
      this.pageAnsweredEvent$.next({
        transactionIds: data.map(getId),
        isReload: !!query?.isReload,
        isNewView,
      });
      this.pruneIssues(meta);
      // A filter that was just chosen may find nothing.
      if (!data.length && !isNewView) this.findUnmerged();
    });
  }

  /** What is shown by now: the server's own order, the last page in place of one that is gone, or the page before. */
  private takeMeta({ page, pageSize, sortKey, sortDir }: TransactionListMeta): void {
    this.view.update(view => ({
      ...view,
      sorting: { sortKey, sortDir },
      pageSize,
      pages: { ...view.pages, [view.tableMode]: page },
    }));
    this.writeAddress();
  }

  /** Takes out the kinds of issues that were dealt with, not those that another filter leaves without a row. */
  private pruneIssues({ filters }: TransactionListMeta): void {
    if (!filters) return;
    const issues = toList(this.filter().issue);
    const left = issues.filter(issue => !!filters.issues[issue] || !this.knownIssues[issue]);
    if (left.length < issues.length) this.setFilter({ ...this.filter(), issue: left });
    this.knownIssues = filters.issues;
  }

  private writeAddress(): void {
    const { pages, pageSize, tableMode } = this.view();
    this.address.write(writeAddress(this.view()), { page: pages[tableMode], pageSize });
  }

  /** Nobody is greeted by the rows of an earlier visit, or of the other mode's filter. */
  private clearLists(): void {
    this.transactions.clearTransactionsEvent$.next();
    this.ledger.clearLedgerItemsEvent$.next();
    this.transactions.keepTransactionDetailsEvent$.next({ ids: [] });
  }
}
