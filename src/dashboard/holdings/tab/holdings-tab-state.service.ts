import { Injectable, inject } from '@angular/core';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import { getDefaultMeta, mapMetaToPagination } from '@core/paging/paging';
import { injectEffects } from '@core/state/effects';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import type { SpamMark } from '@data/balances/holdings/holding-state.service';
import type { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardInterfaceService } from '@data/store/dashboard-interface.service';
import { GlobalStore } from '@data/store/global-store';
import { rxState } from '@rx-angular/state';
import { MarkAsSpamInfoService } from '@ui/modal/mark-as-spam-info/mark-as-spam-info.service';
import { ModalService } from '@ui/modal/modal.service';
import { Subject, filter, map, merge, withLatestFrom } from 'rxjs';
import { injectDetailsPaging } from '../../lists/details-paging';
import { injectRowLayout } from '../../lists/row-layout';
import { isSortedByChange, toHoldingsSort } from '../../lists/sort-tables';
import type { DashboardFilterChange, DashboardTabList, TabListLoad } from '../../page/dashboard-tab';
import { HoldingsSpamService } from './holdings-spam.service';
import type { HoldingsTabState } from './holdings-tab-state';
import { HOLDINGS_TAB_START } from './holdings-tab-state';

interface DetailsPaging {
  assetId: string;
  meta: PageMeta;
}

/** What the holdings tab shows, and what follows from its events. It lives as long as the dashboard is open. */
@Injectable()
export class HoldingsTabStateService implements DashboardTabList {
  private readonly store = inject(GlobalStore);
  private readonly spam = inject(HoldingsSpamService);
  private readonly reloads = inject(DashboardInterfaceService);
  private readonly modalService = inject(ModalService);
  private readonly spamGate = inject(MarkAsSpamInfoService);
  private readonly breakpoints = inject(BreakpointService);
  private readonly storage = inject(LocalStorageService);
  private readonly layout = injectRowLayout();
  private readonly pageDetails = injectDetailsPaging();
  private readonly effects = injectEffects();
  private readonly state = rxState<HoldingsTabState>(({ set }) => set(HOLDINGS_TAB_START));

  readonly filterChangeEvent$ = new Subject<DashboardFilterChange>();
  readonly loadHoldingsEvent$ = new Subject<TabListLoad>();
  /** The page shown or asked for, once more. */
  readonly reloadHoldingsEvent$ = new Subject<void>();
  readonly changeHoldingsPaginationEvent$ = new Subject<{ meta: PageMeta }>();
  readonly setTimeSelectionEvent$ = new Subject<TimeScale>();
  /** These two carry the id of an asset. */
  readonly initialLoadHoldingBreakdownEvent$ = new Subject<string>();
  readonly initialLoadHoldingMismatchesEvent$ = new Subject<string>();
  readonly changeBreakdownPaginationEvent$ = new Subject<DetailsPaging>();
  readonly changeMismatchesPaginationEvent$ = new Subject<DetailsPaging>();
  readonly setHoldingAsSpamEvent$ = new Subject<SpamMark>();
  readonly openAddToGroupSidebarEvent$ = new Subject<AssetBalance>();
  readonly openEditGroupSidebarEvent$ = new Subject<BalanceGroupItem>();
  readonly favoriteToggleEvent$ = this.store.toggleAssetFavoriteEvent$;
  readonly removeAssetFromGroupEvent$ = this.store.removeAssetFromGroupEvent$;
  readonly toggleFavoriteGroupEvent$ = this.store.toggleFavoriteGroupEvent$;

  readonly vm$ = this.state.select();
  readonly filter$ = this.state.select('filter');
  readonly place$ = this.store.holdings$.pipe(
    map(
      ({ query, meta }) => query && { ...meta, page: query.pagination.page, pageSize: query.pagination.size },
    ),
  );

  constructor() {
    this.followStore();
    this.serveList();
    this.serveReloads();
    this.serveDetails();
    this.servePanels();
  }

  getDefaultMeta(): PageMeta {
    return getDefaultMeta({
      breakpoint: this.breakpoints.breakpoint,
      pageSize: this.getStoredSettings().tablePageSize,
    });
  }

  getStoredSettings() {
    return this.storage.getHoldingsStorage();
  }

  load(request: TabListLoad): void {
    this.loadHoldingsEvent$.next(request);
  }

  renew(): void {
    this.store.renewHoldingsEvent$.next();
  }

  private followStore(): void {
    const { state, store } = this;
    state.connect(
      store.holdings$.pipe(
        map(({ data, loading, isFavoriteLoading, meta, error, isLoaded, breakdown, mismatches }) => ({
          holdings: data,
          loading,
          isFavoriteLoading,
          meta,
          isAnswered: isLoaded && error === null,
          hasFailed: error !== null,
          breakdownDetails: breakdown,
          mismatchesDetails: mismatches,
        })),
      ),
    );
    state.connect(
      this.spam.spamState$.pipe(
        map(({ data, isLoaded, error }) => ({
          spamHoldings: data,
          isSpamAnswered: isLoaded,
          hasSpamFailed: error !== null,
        })),
      ),
    );
    state.connect('groupsLoading', store.balanceGroupLoading$);
    state.connect(
      'hideMismatchesBelowFiat',
      store.userSettings$.pipe(map(settings => settings?.hideBalancesLtValue ?? 0)),
    );
    state.connect('userTheme', store.userTheme$);
    state.connect('isGlobalCalculationRunning', store.isCalculationPollingRunning$);
  }

  private serveList(): void {
    this.effects.register(this.loadHoldingsEvent$, ({ filter: change, meta }) => {
      this.state.set({ filter: { ...this.state.get('filter'), ...change } });
      this.loadPage(meta);
    });
    this.effects.register(this.changeHoldingsPaginationEvent$, ({ meta }) => this.loadPage(meta));
    this.effects.register(this.filterChangeEvent$, ({ place, ...listFilter }) => {
      this.state.set({ filter: listFilter });
      this.loadPage({ ...this.getDefaultMeta(), ...place });
    });
    const newScale$ = this.setTimeSelectionEvent$.pipe(
      filter(scale => scale !== this.state.get('timeSelection')),
    );
    this.effects.register(newScale$, timeSelection => {
      this.state.set({ timeSelection });
      if (isSortedByChange(this.state.get('filter').sortKey)) this.loadPage(this.getDefaultMeta());
    });
  }

  private loadPage(meta: PageMeta): void {
    const { filter: listFilter, timeSelection } = this.state.get();
    const { isFavorite, hasError: hasMismatch, query, sortKey } = listFilter;
    this.storage.holdingsStorageWriteEvent$.next({
      tablePageSize: meta.pageSize,
      hasMismatch,
      isFavorite,
      userId: this.storage.getUserStorage().credentials?.userId,
      sortKey,
    });
    this.store.loadHoldingsEvent$.next({
      pagination: mapMetaToPagination(meta),
      isFavorite,
      hasMismatch,
      query,
      isSpam: false,
      ...toHoldingsSort(sortKey, timeSelection),
    });
    this.spam.loadSpamHoldingsEvent$.next();
  }

  private serveReloads(): void {
    const { store } = this;
    const reload$ = merge(
      this.reloadHoldingsEvent$,
      this.reloads.reloadHoldingsTab$,
      store.toggleAssetFavoriteSuccessEvent$,
      store.updateBalanceGroupSuccessEvent$,
      store.createBalanceGroupSuccessEvent$,
      store.removeAssetFromGroupSuccessEvent$,
      store.toggleFavoriteGroupSuccessEvent$,
    ).pipe(
      withLatestFrom(this.place$),
      map(([, meta]) => meta),
      // Nobody has asked for the list yet.
      filter(meta => meta !== null),
    );
    this.effects.register(reload$, meta => this.loadPage(meta));
  }

  private serveDetails(): void {
    const { store, storage } = this;
    const toOwner = map((assetId: string) => ({ assetId }));
    this.pageDetails({
      open$: this.initialLoadHoldingBreakdownEvent$.pipe(toOwner),
      turnPage$: this.changeBreakdownPaginationEvent$,
      getStored: () => storage.getHoldingBreakdownStorage(),
      wideSize: 6,
      load: ({ assetId }, pagination) => {
        const returnGroups = this.layout() === 'wide';
        store.loadHoldingBreakdownEvent$.next({ assetId, pagination, returnGroups, isSpam: false });
      },
    });
    this.pageDetails({
      open$: this.initialLoadHoldingMismatchesEvent$.pipe(toOwner),
      turnPage$: this.changeMismatchesPaginationEvent$,
      getStored: () => storage.getHoldingMismatchesStorage(),
      wideSize: 4,
      load: ({ assetId }, pagination) =>
        store.loadHoldingMismatchesEvent$.next({ assetId, pagination, hasMismatch: true, isSpam: false }),
    });
  }

  private servePanels(): void {
    this.effects.register(this.openAddToGroupSidebarEvent$, holding =>
      this.modalService.openLazy(
        () => import('../groups/add-to-group.component').then(file => file.AddToGroupComponent),
        holding,
      ),
    );
    this.effects.register(this.openEditGroupSidebarEvent$, group =>
      this.modalService.openLazy(
        () => import('../groups/edit-group.component').then(file => file.EditGroupComponent),
        group,
      ),
    );
    this.effects.register(this.setHoldingAsSpamEvent$, markAsSpamParams =>
      this.spamGate.markAsSpamEvent$.next({
        markAsSpamAction: this.spam.setHoldingAsSpamEvent$,
        markAsSpamParams,
      }),
    );
  }
}
