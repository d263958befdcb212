import { Injectable, inject } from '@angular/core';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import { getDefaultMeta } from '@core/paging/paging';
import type { CostBasisItem } from '@core/records/cost-basis-item';
import type { TransactionListItem } from '@core/records/transaction';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { filterTruthy } from '@core/streams/filter-truthy';
import { ChosenChanges } from '@data/shared/chosen-changes';
import { injectDetailsByKey } from '@data/shared/lists/details-by-key';
import type { FailedChange } from '@data/shared/outcomes';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, distinctUntilChanged, map, merge, tap } from 'rxjs';
import type { TransactionUpdateRequest } from '../form/transaction-requests';
import type { ExchangeUploadRequest, FinishedImport } from '../imports/import-requests';
import { LedgerStateService } from '../ledger/ledger-state.service';
import type { RowsChange } from './changed-rows';
import { deleted, excluded, merged, relabeled, unmerged, updated } from './changed-rows';
import type { CreateTransactionEvent } from './transaction-changes';
import { TransactionDataService } from './transaction-data.service';
import type { TransactionListRequest, TransactionLoadRequest } from './transaction-filter';
import type { TransactionSorting } from './transaction-page';
import { injectTransactionPage } from './transaction-page';
import type {
  CustomRatesUpdate,
  LinkTransactionsRequest,
  TransactionRelabelRequest,
} from './transaction-requests';

interface TransactionState {
  /** Null until they were counted. */
  transactionsWithIssues: number | null;
  totalNumberOfTransactions: number | null;
  transactionListNeedRefresh: boolean;
  exportsUnderWay: number;
}

/** What a change does to the shown rows, and whether that is seen before the server has answered. */
interface ShownChange<Request> {
  toRows?: (request: Request) => RowsChange;
  isShownAtOnce?: boolean;
}

/** The failure, and its text, of a deletion that the server did in part. */
export const NOT_ALL_DELETED = 'client.notAllDeleted';

const START: TransactionState = {
  transactionsWithIssues: null,
  totalNumberOfTransactions: null,
  transactionListNeedRefresh: false,
  exportsUnderWay: 0,
};

/**
 * The shown page of the transactions list and every change of a transaction. Outcome events hand back the very value
 * that asked for the change: panels and pages take only their own.
 */
@Injectable({ providedIn: 'root' })
export class TransactionStateService {
  private readonly data = inject(TransactionDataService);
  private readonly ledgerStateService = inject(LedgerStateService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly breakpointService = inject(BreakpointService);
  private readonly sessionEnd = inject(SessionEndService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();

  readonly loadTransactionsEvent$ = new Subject<TransactionLoadRequest>();
  /** For a page that opens, closes or turns to the ledger: nobody is greeted by the rows of an earlier visit. */
  readonly clearTransactionsEvent$ = new Subject<void>();
  /** The reloaded page is shown. */
  readonly reloadTransactionsSuccessEvent$ = new Subject<void>();
  readonly updateSortSelectionEvent$ = new Subject<TransactionSorting>();
  readonly setTransactionsAsRefreshable$ = new Subject<void>();
  readonly reloadTransactionIssueCountEvent$ = new Subject<void>();
  /** Takes a transaction's id. */
  readonly transactionLoadCostBasisEvent$ = new Subject<string>();
  readonly keepTransactionDetailsEvent$ = this.ledgerStateService.keepTransactionDetailsEvent$;
  readonly renewalOutcome$ = this.ledgerStateService.renewalOutcome$;

  readonly createTransactionEvent$ = new Subject<CreateTransactionEvent>();
  readonly transactionCreatedEvent$ = new Subject<CreateTransactionEvent>();
  readonly transactionCreateFailedEvent$ = new Subject<FailedChange<CreateTransactionEvent>>();

  readonly updateTransactionEvent$ = new Subject<TransactionUpdateRequest>();
  readonly transactionUpdatedEvent$ = new Subject<TransactionUpdateRequest>();
  readonly transactionUpdateFailedEvent$ = new Subject<FailedChange<TransactionUpdateRequest>>();

  readonly excludeTransactionsEvent$ = new Subject<string[]>();
  readonly transactionExcludedEvent$ = new Subject<string[]>();
  readonly transactionExcludeFailedEvent$ = new Subject<FailedChange<string[]>>();

  readonly includeTransactionsEvent$ = new Subject<string[]>();
  readonly transactionIncludedEvent$ = new Subject<string[]>();
  readonly transactionIncludeFailedEvent$ = new Subject<FailedChange<string[]>>();

  readonly deleteTransactionsEvent$ = new Subject<string[]>();
  readonly transactionDeletedEvent$ = new Subject<string[]>();
  readonly transactionDeleteFailedEvent$ = new Subject<FailedChange<string[]>>();

  readonly transactionLinkEvent$ = new Subject<LinkTransactionsRequest>();
  readonly transactionLinkedEvent$ = new Subject<LinkTransactionsRequest>();
  readonly transactionLinkFailedEvent$ = new Subject<FailedChange<LinkTransactionsRequest>>();

  readonly transactionUnlinkEvent$ = new Subject<{ transactionIds: string[] }>();
  readonly transactionUnlinkedEvent$ = new Subject<{ transactionIds: string[] }>();
  readonly transactionUnlinkFailedEvent$ = new Subject<FailedChange<{ transactionIds: string[] }>>();

  readonly transactionResetEvent$ = new Subject<string[]>();
  readonly transactionResetSuccessEvent$ = new Subject<string[]>();
  readonly transactionResetFailedEvent$ = new Subject<FailedChange<string[]>>();

  readonly transactionsRelabelEvent$ = new Subject<TransactionRelabelRequest>();
  readonly transactionsRelabelSuccessEvent$ = new Subject<TransactionRelabelRequest>();
  readonly transactionsRelabelFailedEvent$ = new Subject<FailedChange<TransactionRelabelRequest>>();

  /** Only remembers the values; the submit sends those remembered last. */
  readonly assetUpdateValueChangeEvent$ = new Subject<CustomRatesUpdate>();
  readonly submitAssetUpdateValueChangesEvent$ = new Subject<void>();
  readonly submitAssetUpdateValueSuccessEvent$ = new Subject<CustomRatesUpdate>();
  readonly submitAssetUpdateValueFailedEvent$ = new Subject<FailedChange<CustomRatesUpdate>>();

  readonly transactionsDownloadForFilterEvent$ = new Subject<TransactionListRequest>();
  readonly transactionsDownloadedForFilterEvent$ = new Subject<TransactionListRequest>();
  readonly transactionsDownloadFailedForFilterEvent$ = new Subject<FailedChange<TransactionListRequest>>();

  // Others send these and others listen: the shown list reloads itself, imports report how they ended.
  readonly reloadTransactionsEvent$ = new Subject<void>();
  readonly importFinishedWithSuccessEvent$ = new Subject<FinishedImport>();
  readonly importFinishedWithFailureEvent$ = new Subject<FailedChange<ExchangeUploadRequest>>();

  private readonly state = rxState<TransactionState>(({ set }) => set(START));
  private readonly page = injectTransactionPage<TransactionListItem>({
    load$: this.loadTransactionsEvent$,
    sort$: this.updateSortSelectionEvent$,
    clear$: merge(this.clearTransactionsEvent$, this.sessionEnd.sessionEnd$),
    request: request => this.loadPage(request),
    getId: ({ single, linked }) => single?.id ?? linked?.id,
    getStartMeta: () => this.getDefaultMeta(),
    loaded: ({ isReload }) => {
      if (isReload) this.reloadTransactionsSuccessEvent$.next();
    },
    failureId: 'transactions-error',
    outcome$: this.renewalOutcome$,
  });
  private readonly costBasis = injectDetailsByKey<string, { data: readonly CostBasisItem[] }>({
    start: { data: [] },
    getId: ({ id }) => id,
    load$: this.transactionLoadCostBasisEvent$,
    getKey: transactionId => transactionId,
    request: transactionId =>
      this.data.getCostBasisForTransaction(transactionId).pipe(map(data => ({ data }))),
    failureId: 'transaction-details-error',
    tellsFailure: () => false,
    outcome$: this.renewalOutcome$,
  });
  private assetValues: CustomRatesUpdate | null = null;
  private readonly chosen = new ChosenChanges<readonly TransactionListItem[]>();

  readonly transactionList$ = this.page.list.state$;
  readonly transactions$ = this.chosen.over(this.page.rows$);
  readonly transactionsMeta$ = this.page.meta$;
  readonly transactionsLoading$ = this.page.loading$;
  readonly transactionsError$ = this.page.error$;
  readonly transactionsWithIssues$ = this.state.select('transactionsWithIssues');
  readonly totalNumberOfTransactions$ = this.state.select('totalNumberOfTransactions');
  readonly transactionsNeedRefresh$ = this.state.select('transactionListNeedRefresh');
  /** By transaction. */
  readonly transactionsCostBasis$ = this.costBasis.state$;
  readonly isExportRunning$ = this.state.select('exportsUnderWay').pipe(
    map(count => count > 0),
    distinctUntilChanged(),
  );

  constructor() {
    this.serveCounts();
    this.serveExport();
    this.serveChanges();
    this.serveBulkChanges();
    this.effects.register(this.setTransactionsAsRefreshable$, () =>
      this.state.set({ transactionListNeedRefresh: true }),
    );
    // The ledger shows the same issues.
    this.effects.register(this.ledgerStateService.ledgerItemsLoading$, isLoading => {
      if (!isLoading) this.state.set({ transactionListNeedRefresh: false });
    });
    this.effects.register(this.keepTransactionDetailsEvent$, ({ ids }) => this.costBasis.keepOnly(ids));
    this.requests.onSessionEnd(() => {
      this.state.set(START);
      this.assetValues = null;
    });
  }

  /** The page size that the user chose last. */
  getTransactionsPageSize(): number | undefined {
    return this.localStorageService.getTransactionStorage().tablePageSize;
  }

  getDefaultMeta(): PageMeta {
    const { breakpoint } = this.breakpointService;
    return getDefaultMeta({ breakpoint, pageSize: this.getTransactionsPageSize() });
  }

  private loadPage(request: TransactionLoadRequest) {
    const end = () => this.state.set({ transactionListNeedRefresh: false });
    return this.data.getTransactions(request).pipe(
      map(({ transactions, meta }) => ({ data: transactions, meta })),
      tap({ next: end, error: end }),
    );
  }

  private serveCounts(): void {
    // Both lists show the counts above their rows.
    const countEvent$ = merge(
      this.reloadTransactionIssueCountEvent$,
      this.loadTransactionsEvent$,
      this.ledgerStateService.loadLedgerItemsEvent$,
    );
    this.requests.newest(countEvent$, {
      request: () => this.data.getTransactionIssueCount(),
      success: count => this.state.set(count),
      // The old counts stay, and the next page of either list asks again.
      failure: () => undefined,
    });
  }

  /**
   * Whoever asked is told, unless they wanted no file after all. None reaches the next person: the session's end drops
   * it.
   */
  private serveExport(): void {
    const count = (change: number) =>
      this.state.set(({ exportsUnderWay }) => ({ exportsUnderWay: exportsUnderWay + change }));
    this.requests.every(this.transactionsDownloadForFilterEvent$, {
      start: () => count(1),
      request: request => this.data.downloadCsvTransactions(request),
      success: (isTaken, request) => {
        count(-1);
        if (isTaken) this.transactionsDownloadedForFilterEvent$.next(request);
      },
      failure: (error, request) => {
        count(-1);
        this.transactionsDownloadFailedForFilterEvent$.next({ request, error });
      },
    });
  }

  private serveChanges(): void {
    this.serveChange(
      this.createTransactionEvent$,
      ({ payload }) => this.data.createTransaction(payload),
      event => this.transactionCreatedEvent$.next(event),
      this.transactionCreateFailedEvent$,
    );
    this.serveChange(
      this.updateTransactionEvent$,
      request =>
        request.isConvert ? this.data.convertTransaction(request) : this.data.updateTransaction(request),
      request => {
        this.reloadLedgers([request.single?.id ?? request.linked?.id ?? '']);
        this.transactionUpdatedEvent$.next(request);
      },
      this.transactionUpdateFailedEvent$,
      { toRows: updated, isShownAtOnce: true },
    );
    this.effects.register(this.assetUpdateValueChangeEvent$, values => (this.assetValues = values));
    this.serveChange(
      this.submitAssetUpdateValueChangesEvent$.pipe(
        map(() => this.assetValues),
        filterTruthy(),
      ),
      values => this.data.updateAssetValues(values),
      values => this.submitAssetUpdateValueSuccessEvent$.next(values),
      this.submitAssetUpdateValueFailedEvent$,
    );
  }

  private serveBulkChanges(): void {
    this.serveChange(
      this.excludeTransactionsEvent$,
      ids => this.data.excludeTransactions(ids),
      ids => this.transactionExcludedEvent$.next(ids),
      this.transactionExcludeFailedEvent$,
      { toRows: ids => excluded(ids, true), isShownAtOnce: true },
    );
    this.serveChange(
      this.includeTransactionsEvent$,
      ids => this.data.includeTransactions(ids),
      ids => this.transactionIncludedEvent$.next(ids),
      this.transactionIncludeFailedEvent$,
      { toRows: ids => excluded(ids, false), isShownAtOnce: true },
    );
    this.serveChange(
      this.deleteTransactionsEvent$,
      ids => this.data.deleteManualTransactions(ids),
      (ids, deletedIds) => this.endDeletion(ids, deletedIds),
      this.transactionDeleteFailedEvent$,
    );
    this.serveChange(
      this.transactionLinkEvent$,
      request => this.data.linkTransaction(request),
      request => this.transactionLinkedEvent$.next(request),
      this.transactionLinkFailedEvent$,
      { toRows: merged },
    );
    this.serveChange(
      this.transactionUnlinkEvent$,
      ({ transactionIds }) => this.data.unlinkTransactionsById(transactionIds),
      request => this.transactionUnlinkedEvent$.next(request),
      this.transactionUnlinkFailedEvent$,
      { toRows: ({ transactionIds }) => unmerged(transactionIds) },
    );
    this.serveChange(
      this.transactionResetEvent$,
      ids => this.data.resetTransactions(ids),
      ids => {
        this.transactionResetSuccessEvent$.next(ids);
        this.reloadLedgers(ids);
      },
      this.transactionResetFailedEvent$,
    );
    this.serveChange(
      this.transactionsRelabelEvent$,
      request => this.data.relabelTransactions(request),
      request => this.transactionsRelabelSuccessEvent$.next(request),
      this.transactionsRelabelFailedEvent$,
      { toRows: relabeled, isShownAtOnce: true },
    );
  }

  /** Whoever asked gets one outcome. Where only some are gone, all others hear of these. */
  private endDeletion(ids: string[], deletedIds: string[]): void {
    const isDone = deletedIds.length === ids.length;
    this.page.list.update(({ data }) => ({ data: deleted(deletedIds)(data) }));
    if (deletedIds.length) this.transactionDeletedEvent$.next(isDone ? ids : deletedIds);
    const error = deletedIds.length ? NOT_ALL_DELETED : null;
    if (!isDone) this.transactionDeleteFailedEvent$.next({ request: ids, error });
  }

  /** What the server has taken stays in the rows, also when they can't be loaded again. */
  private serveChange<Request, Answer>(
    event$: Observable<Request>,
    send: (request: Request) => Observable<Answer>,
    succeed: (request: Request, answer: Answer) => void,
    failedEvent$: Subject<FailedChange<Request>>,
    { toRows = () => rows => rows, isShownAtOnce = false }: ShownChange<Request> = {},
  ): void {
    this.requests.write(event$, request => request, {
      start: request => isShownAtOnce && this.chosen.start(request, toRows(request)),
      request: send,
      success: (answer, request) => {
        this.page.list.update(({ data }) => ({ data: toRows(request)(data) }));
        this.chosen.end(request);
        succeed(request, answer);
      },
      failure: (error, request) => {
        this.chosen.end(request);
        failedEvent$.next({ request, error });
      },
    });
  }

  private reloadLedgers(transactionIds: string[]): void {
    this.ledgerStateService.reloadExistingLedgerByTransactionsIdsEvent$.next(transactionIds);
  }
}
