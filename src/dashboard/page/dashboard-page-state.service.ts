import { Injectable, effect, inject, untracked } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { IS_INITIAL_IMPORT_FINISHED, IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import type { LedgerItem } from '@core/records/ledger-item';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { LedgerFlow } from '@core/vocabulary/transactions';
import { UserTheme } from '@core/vocabulary/user';
import type { DashboardPerformance } from '@data/dashboard/chart/dashboard-chart';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardDataService } from '@data/dashboard/dashboard-data.service';
import { injectRenewals } from '@data/shared/renewals';
import { DashboardInterfaceService } from '@data/store/dashboard-interface.service';
import { GlobalStore } from '@data/store/global-store';
import { LedgerDataService } from '@data/transactions/ledger/ledger-data.service';
import type { TransactionListRequest } from '@data/transactions/list/transaction-filter';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, filter, map, merge } from 'rxjs';

export interface DashboardPageState {
  ledgerItems: readonly LedgerItem[];
  isLedgerLoading: boolean;
  /** The last load of the ledger brought no answer, which tells nothing about how much there is. */
  hasLedgerFailed: boolean;
  /** Charts and figures are shown in full, not as single lines. */
  isDashboardFullMode: boolean;
  timeSelection: TimeScale;
  areIntegrationsAvailable: boolean;
  integrationsLoading: boolean;
  /** Null before the first answer. */
  performance: DashboardPerformance | null;
  isPerformanceLoading: boolean;
  /** Empty while the user counts in something else than a currency. */
  fiatTicker: string;
  userTheme: UserTheme;
  isInitialImportRunning: boolean;
  showFinishedInitialImport: boolean;
  hideWelcomeCard: boolean;
}

/** What belongs to the signed-in person, or lasts as long as they use the app. */
const PERSONAL_START = {
  ledgerItems: [],
  // Until there is an answer, none says that there are no transactions.
  isLedgerLoading: true,
  hasLedgerFailed: false,
  isDashboardFullMode: true,
  timeSelection: TimeScale.ONE_WEEK,
  performance: null,
  isPerformanceLoading: false,
  showFinishedInitialImport: false,
} satisfies Partial<DashboardPageState>;

const START: DashboardPageState = {
  ...PERSONAL_START,
  areIntegrationsAvailable: false,
  integrationsLoading: false,
  fiatTicker: '',
  userTheme: UserTheme.Light,
  isInitialImportRunning: false,
  hideWelcomeCard: true,
};

/** Without fees. */
const LATEST_TRANSACTIONS: TransactionListRequest = {
  meta: { page: 1, pageSize: 4 },
  filter: { flows: [LedgerFlow.IN, LedgerFlow.OUT] },
};

/** The dashboard's own figures and choices. They outlive the page, which shows them at once when it opens again. */
@Injectable({ providedIn: 'root' })
export class DashboardPageStateService {
  private readonly store = inject(GlobalStore);
  private readonly ledger = inject(LedgerDataService);
  private readonly reloads = inject(DashboardInterfaceService);
  private readonly data = inject(DashboardDataService);
  private readonly storage = inject(LocalStorageService);
  private readonly isImportRunning = inject(IS_INITIAL_IMPORT_RUNNING);
  private readonly isImportFinished = inject(IS_INITIAL_IMPORT_FINISHED);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly state = rxState<DashboardPageState>(({ set }) => set(START));

  readonly loadLedgerItemsEvent$ = new Subject<void>();
  readonly loadPerformanceEvent$ = new Subject<void>();
  /** Sent by the page when it opens. */
  readonly loadDashboardDataEvent$ = new Subject<void>();
  readonly refreshDashboardEvent$ = new Subject<void>();
  /** Sent by the page when it closes. */
  readonly clearDashboardStateEvent$ = new Subject<void>();
  readonly closeInitialImportFinishedEvent$ = new Subject<void>();
  /** Carries the new value of the full mode. */
  readonly setCompactModeEvent$ = new Subject<boolean>();
  readonly timeSelectionChangeEvent$ = new Subject<TimeScale>();

  readonly vm$ = this.state.select();

  /** Nobody sees the latest transactions while the dashboard is closed. It loads them when it opens. */
  private isPageOpen = false;

  constructor() {
    this.followSources();
    this.serveLoads();
    this.serveReloads();
    this.followInitialImport();
    this.requests.onSessionEnd(() => this.state.set(PERSONAL_START));
  }

  private followSources(): void {
    const { state, store } = this;
    state.connect('isDashboardFullMode', this.setCompactModeEvent$);
    state.connect('timeSelection', this.timeSelectionChangeEvent$);
    state.connect('areIntegrationsAvailable', store.userIntegrationsAvailability$);
    state.connect('integrationsLoading', store.isIntegrationsAvailabilityLoading$);
    state.connect('fiatTicker', store.fiatTicker$);
    state.connect('userTheme', store.userTheme$);
    state.connect('hideWelcomeCard', this.storage.hideWelcomeCard$);
  }

  private serveLoads(): void {
    const serve = injectRenewals();
    const loadPerformance$ = merge(this.loadPerformanceEvent$, this.reloads.reloadPerformanceTab$);
    serve(this.orRenew(loadPerformance$), {
      start: isRenewal => {
        if (!isRenewal) this.state.set({ isPerformanceLoading: true });
      },
      request: () => this.data.getPerformance(),
      success: performance => this.state.set({ performance, isPerformanceLoading: false }),
      failure: () => this.state.set({ isPerformanceLoading: false }),
    });
    const loadLedger$ = merge(this.loadLedgerItemsEvent$, this.reloads.reloadLedgerItemsTab$);
    serve(this.orRenew(loadLedger$).pipe(filter(() => this.isPageOpen)), {
      start: isRenewal => {
        if (!isRenewal) this.state.set({ isLedgerLoading: true });
      },
      request: () => this.ledger.getLedgerItems(LATEST_TRANSACTIONS, false),
      success: ({ items }) =>
        this.state.set({ ledgerItems: items, isLedgerLoading: false, hasLedgerFailed: false }),
      failure: () => this.state.set({ isLedgerLoading: false, hasLedgerFailed: true }),
    });
  }

  /** Tells whether it is time to load because of a renewal, of which nothing on screen has to tell. */
  private orRenew(load$: Observable<unknown>): Observable<boolean> {
    return merge(load$.pipe(map(() => false)), this.reloads.renewEvent$.pipe(map(() => true)));
  }

  private serveReloads(): void {
    this.effects.register(this.clearDashboardStateEvent$, () => {
      this.isPageOpen = false;
      this.store.clearHoldingsStateEvent$.next();
      this.store.clearDashboardIntegrationsEvent$.next();
    });
    this.effects.register(this.loadDashboardDataEvent$, () => {
      this.isPageOpen = true;
      this.loadLedgerItemsEvent$.next();
      this.loadPerformanceEvent$.next();
    });
    const reload$ = merge(this.refreshDashboardEvent$, this.store.calculationFinishedSuccessfullyEvent$);
    this.effects.register(reload$, () => this.reloads.reloadAllEvent$.next());
    this.effects.register(this.closeInitialImportFinishedEvent$, () =>
      this.state.set({ showFinishedInitialImport: false }),
    );
  }

  private followInitialImport(): void {
    effect(() => {
      const isInitialImportRunning = this.isImportRunning();
      untracked(() => {
        this.state.set({ isInitialImportRunning });
        // The card greets new people, and stays until they close it.
        if (isInitialImportRunning) this.storage.hideWelcomeCardWriteEvent$.next({ hideWelcomeCard: false });
      });
    });
    effect(() => {
      const showFinishedInitialImport = this.isImportFinished();
      untracked(() => this.state.set({ showFinishedInitialImport }));
    });
  }
}
