import { Injectable, inject } from '@angular/core';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { ErrorService } from '@core/errors/error.service';
import type { PageMeta } from '@core/paging/page-meta';
import { getDefaultMeta } from '@core/paging/paging';
import type { TransactionListItem } from '@core/records/transaction';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { filterTruthy } from '@core/streams/filter-truthy';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, map, merge } from 'rxjs';
import type { TransactionUpdateRequest } from '../form/transaction-requests';
import { LedgerStateService } from '../ledger/ledger-state.service';
import { ShownPage } from './shown-page';
import type { CreateTransactionEvent, FailedChange } from './transaction-changes';
import { applyUpdate, getChangedThing } from './transaction-changes';
import { TransactionDataService } from './transaction-data.service';
import { TransactionDetails } from './transaction-details';
import type { TransactionListRequest, TransactionLoadRequest } from './transaction-filter';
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
}

const START: TransactionState = {
  transactionsWithIssues: null,
  totalNumberOfTransactions: null,
  transactionListNeedRefresh: false,
};

/**
 * The shown page of the transactions list and every change of a transaction. Outcome events carry the value that
 * asked for the change, or the ids that it reached: panels and pages take only their own.
 */
@Injectable({ providedIn: 'root' })
export class TransactionStateService {
  private readonly data = inject(TransactionDataService);
  private readonly ledgerStateService = inject(LedgerStateService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly breakpointService = inject(BreakpointService);
  private readonly errorService = inject(ErrorService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();

  readonly loadTransactionsEvent$ = new Subject<TransactionLoadRequest>();
  readonly reloadTransactionsSuccessEvent$ = new Subject<void>();
  readonly updateSortSelectionEvent$ = new Subject<Pick<PageMeta, 'sortDir' | 'sortKey'>>();
  readonly setTransactionsAsRefreshable$ = new Subject<void>();
  readonly reloadTransactionIssueCountEvent$ = new Subject<void>();
  /** Takes a transaction's id. */
  readonly transactionLoadCostBasisEvent$ = new Subject<string>();

  readonly createTransactionEvent$ = new Subject<CreateTransactionEvent>();
  readonly transactionCreatedEvent$ = new Subject<CreateTransactionEvent>();
  readonly transactionCreateFailedEvent$ = new Subject<FailedChange<CreateTransactionEvent>>();

  readonly updateTransactionEvent$ = new Subject<TransactionUpdateRequest>();
  readonly transactionUpdatedEvent$ = new Subject<TransactionUpdateRequest>();
  /** Carries the text for the user. */
  readonly transactionUpdateFailedEvent$ = new Subject<FailedChange<TransactionUpdateRequest, string>>();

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
  readonly transactionsDownloadFailedForFilterEvent$ = new Subject<void>();

  // Others send these and others listen: the shown list reloads itself, imports report how they ended.
  readonly reloadTransactionsEvent$ = new Subject<void>();
  readonly importFinishedWithSuccessEvent$ = new Subject<{ transactionsInserted: number }>();
  readonly importFinishedWithFailureEvent$ = new Subject<void>();

  private readonly state = rxState<TransactionState>(({ set }) => set(START));
  private readonly page = new ShownPage<TransactionListItem>(() => this.getDefaultMeta());
  private readonly costBasis = new TransactionDetails(
    this.requests,
    this.transactionLoadCostBasisEvent$,
    transactionId => this.data.getCostBasisForTransaction(transactionId),
  );
  private assetValues: CustomRatesUpdate | null = null;

  readonly transactions$ = this.page.rows$;
  readonly transactionsMeta$ = this.page.meta$;
  readonly transactionsLoading$ = this.page.loading$;
  readonly transactionsError$ = this.page.error$;
  readonly transactionsWithIssues$ = this.state.select('transactionsWithIssues');
  readonly totalNumberOfTransactions$ = this.state.select('totalNumberOfTransactions');
  readonly transactionsNeedRefresh$ = this.state.select('transactionListNeedRefresh');
  readonly transactionsCostBasis$ = this.costBasis.byTransaction$;

  constructor() {
    this.serveList();
    this.serveChanges();
    this.serveBulkChanges();
    this.requests.onSessionEnd(() => {
      this.state.set(START);
      this.page.reset();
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

  private serveList(): void {
    this.requests.newest(this.loadTransactionsEvent$, {
      start: request => this.page.start(request),
      request: request => this.data.getTransactions(request),
      success: ({ transactions, meta }, request) => {
        if (request.isReload) {
          this.reloadTransactionsSuccessEvent$.next();
        }
        this.page.show(transactions, meta, request);
        this.state.set({ transactionListNeedRefresh: false });
      },
      failure: error => {
        this.page.fail(error);
        this.state.set({ transactionListNeedRefresh: false });
      },
    });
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
    this.effects.register(this.updateSortSelectionEvent$, sorting => this.page.sort(sorting));
    this.effects.register(this.setTransactionsAsRefreshable$, () =>
      this.state.set({ transactionListNeedRefresh: true }),
    );
    this.requests.newest(this.transactionsDownloadForFilterEvent$, {
      request: request => this.data.downloadCsvTransactions(request),
      success: (_, request) => this.transactionsDownloadedForFilterEvent$.next(request),
      failure: () => this.transactionsDownloadFailedForFilterEvent$.next(),
    });
  }

  private serveChanges(): void {
    this.serveChange(
      this.createTransactionEvent$,
      ({ payload }) => this.data.createTransaction(payload),
      (_, event) => this.transactionCreatedEvent$.next(event),
      this.transactionCreateFailedEvent$,
    );
    this.requests.write(this.updateTransactionEvent$, getChangedThing, {
      request: request =>
        request.isConvert ? this.data.convertTransaction(request) : this.data.updateTransaction(request),
      success: (_, request) => {
        this.page.updateRows(row => applyUpdate(row, request));
        this.reloadLedgers([request.single?.id ?? request.linked?.id ?? '']);
        this.transactionUpdatedEvent$.next(request);
      },
      failure: (failure, request) =>
        this.transactionUpdateFailedEvent$.next({
          request,
          error: this.errorService.getErrorMessage(failure),
        }),
    });
    this.effects.register(this.assetUpdateValueChangeEvent$, values => (this.assetValues = values));
    this.serveChange(
      this.submitAssetUpdateValueChangesEvent$.pipe(
        map(() => this.assetValues),
        filterTruthy(),
      ),
      values => this.data.updateAssetValues(values),
      (_, values) => this.submitAssetUpdateValueSuccessEvent$.next(values),
      this.submitAssetUpdateValueFailedEvent$,
    );
  }

  private serveBulkChanges(): void {
    this.serveChange(
      this.excludeTransactionsEvent$,
      ids => this.data.excludeTransactions(ids),
      excludedIds => this.transactionExcludedEvent$.next(excludedIds),
      this.transactionExcludeFailedEvent$,
    );
    this.serveChange(
      this.includeTransactionsEvent$,
      ids => this.data.includeTransactions(ids),
      (_, ids) => this.transactionIncludedEvent$.next(ids),
      this.transactionIncludeFailedEvent$,
    );
    this.serveChange(
      this.deleteTransactionsEvent$,
      ids => this.data.deleteManualTransactions(ids),
      deletedIds => this.transactionDeletedEvent$.next(deletedIds),
      this.transactionDeleteFailedEvent$,
    );
    this.serveChange(
      this.transactionLinkEvent$,
      request => this.data.linkTransaction(request),
      (_, request) => this.transactionLinkedEvent$.next(request),
      this.transactionLinkFailedEvent$,
    );
    this.serveChange(
      this.transactionUnlinkEvent$,
      ({ transactionIds }) => this.data.unlinkTransactionsById(transactionIds),
      (_, request) => this.transactionUnlinkedEvent$.next(request),
      this.transactionUnlinkFailedEvent$,
    );
    this.serveChange(
      this.transactionResetEvent$,
      ids => this.data.resetTransactions(ids),
      (_, ids) => {
        this.transactionResetSuccessEvent$.next(ids);
        this.reloadLedgers(ids);
      },
      this.transactionResetFailedEvent$,
    );
    this.serveChange(
      this.transactionsRelabelEvent$,
      request => this.data.relabelTransactions(request),
      (_, request) => this.transactionsRelabelSuccessEvent$.next(request),
      this.transactionsRelabelFailedEvent$,
    );
  }

  /** Each event is a change of its own, whose outcome nothing drops. */
  private serveChange<Request, Answer>(
    event$: Observable<Request>,
    send: (request: Request) => Observable<Answer>,
    succeed: (answer: Answer, request: Request) => void,
    failedEvent$: Subject<FailedChange<Request>>,
  ): void {
    this.requests.write(event$, request => request, {
      request: send,
      success: succeed,
      failure: (error, request) => failedEvent$.next({ request, error }),
    });
  }

  private reloadLedgers(transactionIds: string[]): void {
    this.ledgerStateService.reloadExistingLedgerByTransactionsIdsEvent$.next(transactionIds);
  }
}
