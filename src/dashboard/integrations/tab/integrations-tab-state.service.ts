import { Injectable, inject } from '@angular/core';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import { getDefaultMeta, mapMetaToPagination } from '@core/paging/paging';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import { GlobalStore } from '@data/store/global-store';
import { rxState } from '@rx-angular/state';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import { Subject, filter, map, merge, take, withLatestFrom } from 'rxjs';
import { toIntegrationsSort } from '../../lists/sort-tables';
import type { DashboardFilterChange, DashboardTabList, TabListLoad } from '../../page/dashboard-tab';
import { EditIntegrationGroupService } from '../panels/edit-integration-group.service';
import { IntegrationBreakdownService } from './integration-breakdown.service';
import { IntegrationMismatchesService } from './integration-mismatches.service';
import { IntegrationPanelsService } from './integration-panels.service';
import { IntegrationSpamService } from './integration-spam.service';
import type { IntegrationsTabState } from './integrations-tab-state';
import { INTEGRATIONS_TAB_START } from './integrations-tab-state';
import { getListReloads } from './list-reloads';

/** What the integrations tab shows, and what follows from its events. It lives as long as the dashboard is open. */
@Injectable()
export class IntegrationsTabStateService implements DashboardTabList {
  private readonly store = inject(GlobalStore);
  private readonly breakdown = inject(IntegrationBreakdownService);
  private readonly mismatches = inject(IntegrationMismatchesService);
  private readonly spam = inject(IntegrationSpamService);
  private readonly panels = inject(IntegrationPanelsService);
  private readonly refreshable = inject(REFRESHABLE);
  private readonly breakpoints = inject(BreakpointService);
  private readonly storage = inject(LocalStorageService);
  private readonly effects = injectEffects();
  private readonly state = rxState<IntegrationsTabState>(({ set }) => set(INTEGRATIONS_TAB_START));

  readonly filterChangeEvent$ = new Subject<DashboardFilterChange>();
  readonly loadIntegrationsEvent$ = new Subject<TabListLoad>();
  /** The page shown or asked for, once more. */
  readonly reloadIntegrationsEvent$ = new Subject<void>();
  readonly changeIntegrationsPaginationEvent$ = new Subject<{ meta: PageMeta }>();

  readonly openEditIntegrationDialogEvent$ = this.panels.openEditIntegrationDialogEvent$;
  readonly openAddIntegrationToGroupDialogEvent$ = this.panels.openAddIntegrationToGroupDialogEvent$;
  readonly openEditIntegrationGroupDialogEvent$ = this.panels.openEditIntegrationGroupDialogEvent$;
  readonly openSyncMissingTransactionsSidebarEvent$ = this.panels.openSyncMissingTransactionsSidebarEvent$;
  readonly openIntegrationSyncSidebarEvent$ = this.store.openIntegrationSyncSidebarEvent$;

  readonly favoriteToggleEvent$ = this.store.toggleIntegrationFavoriteEvent$;
  readonly favoriteGroupToggleEvent$ = this.store.toggleIntegrationGroupFavoriteEvent$;
  readonly syncIntegrationNowEvent$ = this.store.syncIntegrationNowEvent$;
  readonly syncMultipleIntegrationsNowEvent$ = this.store.syncMultipleIntegrationsNowEvent$;
  readonly syncAllIntegrationsEvent$ = this.store.syncAllIntegrationsEvent$;
  /** These two carry the integration's id. */
  readonly deactivateIntegrationEvent$ = this.store.deactivateIntegrationEvent$;
  readonly activateIntegrationEvent$ = this.store.activateIntegrationEvent$;
  readonly removeIntegrationFromGroupEvent$ =
    inject(EditIntegrationGroupService).removeIntegrationFromGroupEvent$;

  readonly initialLoadIntegrationBreakdownEvent$ = this.breakdown.initialLoadIntegrationBreakdownEvent$;
  readonly initialLoadIntegrationMismatchesEvent$ = this.mismatches.initialLoadIntegrationMismatchesEvent$;
  readonly initialLoadIntegrationSpamEvent$ = this.spam.initialLoadIntegrationSpamEvent$;
  readonly changeIntegrationBreakdownPaginationEvent$ =
    this.breakdown.changeIntegrationBreakdownPaginationEvent$;
  readonly changeIntegrationMismatchesPaginationEvent$ =
    this.mismatches.changeIntegrationMismatchesPaginationEvent$;
  readonly changeIntegrationSpamPaginationEvent$ = this.spam.changeIntegrationSpamPaginationEvent$;
  readonly fixMismatchEvent$ = this.mismatches.fixMismatchEvent$;

  readonly vm$ = this.state.select();
  readonly filter$ = this.state.select('filter');
  readonly place$ = this.store.dashboardIntegrations$.pipe(
    map(
      ({ query, meta }) => query && { ...meta, page: query.pagination.page, pageSize: query.pagination.size },
    ),
  );

  private askedAt = 0;

  constructor() {
    this.followSources();
    this.serveList();
    this.serveReloads();
  }

  getDefaultMeta(): PageMeta {
    return getDefaultMeta({
      breakpoint: this.breakpoints.breakpoint,
      pageSize: this.getStoredSettings().tablePageSize,
    });
  }

  getStoredSettings() {
    return this.storage.getIntegrationsStorage();
  }

  load(request: TabListLoad): void {
    this.loadIntegrationsEvent$.next(request);
  }

  renew(changedAt = Infinity): void {
    // Some changes have the list load from its first page at once. A clock that ran ahead may have been put right since.
    if (this.askedAt < changedAt || this.askedAt > Date.now())
      this.store.renewDashboardIntegrationsEvent$.next();
  }

  private followSources(): void {
    const { state, store } = this;
    state.connect(
      store.dashboardIntegrations$.pipe(
        map(({ data, loading, isFavoriteLoading, syncAllLoading, meta, error, isLoaded, ...list }) => ({
          integrations: data,
          loading,
          isFavoriteLoading,
          isSyncAllLoading: syncAllLoading,
          isAnyWidgetSyncing: list.isAnyWidgetSyncing ?? null,
          finishedInitialSync: list.finishedInitialSync ?? null,
          meta,
          isAnswered: isLoaded && error === null,
          hasFailed: error !== null,
        })),
      ),
    );
    state.connect(
      store.hiddenIntegrations$.pipe(
        map(({ data, error, isLoaded }) => ({
          hiddenIntegrations: data,
          isHiddenAnswered: isLoaded,
          hasHiddenFailed: error !== null,
        })),
      ),
    );
    state.connect('breakdownDetails', this.breakdown.breakdownDetails$);
    state.connect('mismatchesDetails', this.mismatches.mismatchesDetails$);
    state.connect('spamDetails', this.spam.spamDetails$);
    state.connect('userTheme', store.userTheme$);
    state.connect(
      'hideMismatchesBelowFiat',
      store.userSettings$.pipe(map(settings => settings?.hideBalancesLtValue ?? 0)),
    );
  }

  private serveList(): void {
    const { effects, state, store } = this;
    const newFilter$ = this.filterChangeEvent$.pipe(
      withLatestFrom(store.dashboardIntegrations$),
      filter(([change, { query }]) => !query || !isEqual(change, state.get('filter'))),
    );
    effects.register(newFilter$, ([{ place, ...change }]) => {
      state.set({ filter: change });
      this.loadPage({ ...this.getDefaultMeta(), ...place });
    });
    effects.register(this.loadIntegrationsEvent$, ({ filter: change, meta }) => {
      state.set({ filter: { ...state.get('filter'), ...change } });
      this.loadPage(meta);
    });
    effects.register(this.changeIntegrationsPaginationEvent$, ({ meta }) => this.loadPage(meta));
    // The panels that the rows open need both catalogues.
    effects.register(
      store.dashboardIntegrations$.pipe(
        filter(({ query }) => !!query),
        take(1),
      ),
      () => {
        store.loadExchangesEvent$.next();
        store.loadBlockchainsEvent$.next();
      },
    );
  }

  private loadPage(meta: PageMeta): void {
    this.askedAt = Date.now();
    const { isFavorite, hasError, query, sortKey } = this.state.get('filter');
    this.storage.integrationsStorageWriteEvent$.next({
      tablePageSize: meta.pageSize,
      hasMismatch: hasError,
      isFavorite,
      userId: this.storage.getUserStorage().credentials?.userId,
      sortKey,
    });
    this.store.loadDashboardIntegrationsEvent$.next({
      pagination: mapMetaToPagination(meta),
      isFavorite,
      hasMismatch: hasError,
      hasError,
      q: query,
      isDeactivated: false,
      ...toIntegrationsSort(sortKey),
    });
  }

  private serveReloads(): void {
    const { effects, store } = this;
    const { atPage$, fromStart$ } = getListReloads(store);
    const reload$ = merge(
      merge(this.reloadIntegrationsEvent$, this.refreshable.refreshEvent$, atPage$).pipe(map(() => false)),
      fromStart$.pipe(map(() => true)),
    ).pipe(
      withLatestFrom(this.place$),
      map(([startsOver, meta]) => (meta && startsOver ? this.getDefaultMeta() : meta)),
      // Nobody has asked for the list yet.
      filter(meta => meta !== null),
    );
    effects.register(reload$, meta => this.loadPage(meta));
  }
}
