import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { getAssetBasketAssetIdCombined } from '@core/assets/asset-identity';
import { injectCurrentlyPressedKey } from '@core/device/currently-hold-key';
import { DEFAULT_META } from '@core/paging/page-meta';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import { injectDetailsByKey } from '@data/shared/lists/details-by-key';
import { injectPagedList } from '@data/shared/lists/paged-list';
import { TaxOptimizationDataService } from '@data/tax/optimization/tax-optimization-data.service';
import type {
  UnrealizedAssetIntegrationPage,
  UnrealizedAssetPage,
  UnrealizedAssetQuery,
  UnrealizedIntegrationQuery,
} from '@data/tax/optimization/unrealized';
import type { Observable } from 'rxjs';
import { Subject, filter, forkJoin, map, merge, scan, tap } from 'rxjs';
import type { ReloadTrigger } from '../page/reloads';
import { TaxOptimizationService } from '../page/tax-optimization.service';
import { UNREALIZED_SORTING } from '../page/unrealized-sorting';
import { getAssetState, isWholeListSelected } from '../selection/checkbox-states';
import { getRange } from '../selection/sale-selection';
import type { AssetSelectionEvent, SelectAllEvent, SoldAssetIds } from '../selection/selection-events';
import { SimulationService } from '../simulation/simulation.service';
import { UnrealizedTranchesStateService } from './unrealized-tranches-state.service';

const ASSETS_PAGE_SIZE = 50;
const INTEGRATIONS_PAGE_SIZE = 10;

/** The assets with unrealized gains, the integrations of those that were opened, and what their checkboxes select. */
@Injectable()
export class UnrealizedAssetsService {
  private readonly data = inject(TaxOptimizationDataService);
  private readonly page = inject(TaxOptimizationService);
  private readonly simulation = inject(SimulationService);
  private readonly tranches = inject(UnrealizedTranchesStateService);
  private readonly heldKey = injectCurrentlyPressedKey();
  private readonly effects = injectEffects();
  private readonly reload$ = this.page.reloadsOf('assets');

  /** The first page once more, for a list that could not be loaded. */
  readonly refreshEvent$ = new Subject<void>();
  /** What comes below the shown rows. After a failure it is asked for again. */
  readonly loadNextAssetsPageEvent$ = new Subject<void>();
  /** An asset was opened. */
  readonly initialIntegrationsLoadEvent$ = new Subject<SoldAssetIds>();
  readonly loadMoreIntegrationsEvent$ = new Subject<SoldAssetIds>();
  /** An integration was opened: in spite of its name this loads tranches, which once stood by tax category. */
  readonly initialLoadUnrealizedTaxCategoriesEvent$ = this.tranches.initialLoadUnrealizedTranchesEvent$;
  readonly loadMoreTranchesEvent$ = this.tranches.loadMoreTranchesEvent$;

  /** With Shift held down it selects a range. */
  readonly selectAssetEvent$ = new Subject<AssetSelectionEvent>();
  readonly selectAllEvent$ = new Subject<Pick<SelectAllEvent, 'isSelected'>>();
  readonly selectIntegrationEvent$ = this.simulation.selectIntegrationEvent$;
  readonly selectTrancheEvent$ = this.simulation.selectTrancheEvent$;

  private readonly answeredEvent$ = new Subject<void>();
  private readonly assetList = injectPagedList<UnrealizedAssetQuery, UnrealizedAssetPage>({
    start: {
      data: [],
      meta: {
        ...DEFAULT_META,
        ...UNREALIZED_SORTING[this.page.sort()],
        pageSize: ASSETS_PAGE_SIZE,
        totalPages: 0,
      },
      totalTranches: 0,
    },
    getId: ({ asset }) => getAssetBasketAssetIdCombined(asset),
    load$: merge(
      merge(this.reload$.pipe(tap(trigger => this.forgetRows(trigger))), this.refreshEvent$).pipe(
        map(() => this.getAssetQuery()),
      ),
      this.page.comebacksTo(this.answeredEvent$).pipe(map(() => this.getShownQuery())),
    ),
    loadMore$: this.loadNextAssetsPageEvent$.pipe(
      filter(() => this.canLoadMore()),
      map(() => this.getAssetQuery()),
    ),
    request: query => this.requestAssets(query),
    loaded: () => this.answeredEvent$.next(),
    failureId: 'unrealized-assets-error',
  });
  private readonly integrationLists = injectDetailsByKey<
    UnrealizedIntegrationQuery,
    UnrealizedAssetIntegrationPage
  >({
    start: { data: [], meta: { ...DEFAULT_META, pageSize: INTEGRATIONS_PAGE_SIZE } },
    getKey: getAssetBasketAssetIdCombined,
    getId: ({ integration }) => integration.integrationId,
    load$: this.initialIntegrationsLoadEvent$.pipe(map(asset => this.getIntegrationQuery(asset))),
    loadMore$: this.loadMoreIntegrationsEvent$.pipe(map(asset => this.getIntegrationQuery(asset))),
    request: query => this.data.loadUnrealizedAssetIntegrations(query),
    failureId: 'unrealized-integrations-error',
  });

  readonly assets = toSignal(this.assetList.state$, { requireSync: true });
  /** By `getAssetBasketAssetIdCombined`; absent for what was never opened. */
  readonly integrations = toSignal(this.integrationLists.state$, { requireSync: true });
  /** By `getCombinedAssetIntegrationId`; absent for what was never opened. */
  readonly unrealizedTranches = this.tranches.unrealizedTranches;

  /** Another one for each change of the list: its cards close. */
  readonly listNumber = toSignal(this.reload$.pipe(scan(count => count + 1, 0)), { requireSync: true });
  readonly hasMore = computed(() => {
    const { isLoaded, meta } = this.assets();
    return isLoaded && meta.page < meta.totalPages;
  });
  readonly areAllSelected = computed(() => {
    const selection = this.simulation.quickOptimizerAssets();
    const { data, isLoaded } = this.assets();
    const rowStates = data.map(({ asset }) =>
      getAssetState(asset, this.getIntegrationCount(asset), selection),
    );
    return isWholeListSelected(selection, isLoaded && !this.hasMore() ? rowStates : null);
  });

  constructor() {
    this.effects.register(this.selectAssetEvent$, event => this.selectAsset(event));
    this.effects.register(this.selectAllEvent$, ({ isSelected }) => {
      const { data, totalTranches } = this.assets();
      const { filter: current } = this.page;
      this.simulation.selectAllEvent$.next({
        isSelected,
        totalTranches,
        filter: current(),
        filteredAssets: data,
      });
    });
  }

  /** 0 while nobody knows: under another choice of tax categories there were others. */
  getIntegrationCount(asset: SoldAssetIds): number {
    const held = this.integrations()[getAssetBasketAssetIdCombined(asset)];
    const isCurrent =
      held?.isLoaded &&
      !held.isOutdated &&
      isEqual(held.query?.taxCategories, this.page.filter().taxCategories);
    return isCurrent ? held.meta.total : 0;
  }

  private selectAsset(event: AssetSelectionEvent): void {
    const { data } = this.assets();
    const last = this.simulation.previousSelectedAsset();
    const key = last && getAssetBasketAssetIdCombined(last);
    const anchor = last ? data.findIndex(({ asset }) => getAssetBasketAssetIdCombined(asset) === key) : 0;
    const isRange = this.heldKey() === 'Shift' && anchor >= 0;
    const events = isRange ? getRange(data, anchor, event) : [event];
    this.simulation.selectMultipleAssetsEvent$.next(
      events.map(each => ({ ...each, integrationTranches: this.getIntegrationTranches(each.asset) })),
    );
  }

  private getIntegrationTranches(asset: SoldAssetIds): ReadonlyMap<number, number> {
    const rows = this.integrations()[getAssetBasketAssetIdCombined(asset)]?.data ?? [];
    return new Map(rows.map(({ integration, totalTranches }) => [integration.integrationId, totalTranches]));
  }

  /** After a calculation nobody plans sales with what they held before, also when the new rows can't be loaded. */
  private forgetRows(trigger: ReloadTrigger): void {
    if (trigger !== 'calculationSucceeded') return;
    this.assetList.clear();
    this.integrationLists.keepOnly([]);
    this.tranches.clear();
  }

  private canLoadMore(): boolean {
    const { loading, error, isLoaded } = this.assets();
    return !loading && (this.hasMore() || (!isLoaded && error !== null));
  }

  private getAssetQuery(): UnrealizedAssetQuery {
    const { filter: current, sort } = this.page;
    return { page: 1, pageSize: ASSETS_PAGE_SIZE, ...UNREALIZED_SORTING[sort()], filter: current() };
  }

  /** All pages that are shown: fewer rows would move the page under whoever reads further down. */
  private getShownQuery(): UnrealizedAssetQuery {
    return { ...this.getAssetQuery(), page: this.assets().meta.page };
  }

  private requestAssets(query: UnrealizedAssetQuery): Observable<UnrealizedAssetPage> {
    const isNextPage = query.page === 1 || query.page > this.assets().meta.page;
    if (isNextPage) return this.data.loadUnrealizedAssets(query);
    const pages = Array.from({ length: query.page }, (_, index) =>
      this.data.loadUnrealizedAssets({ ...query, page: index + 1 }),
    );
    return forkJoin(pages).pipe(
      map(answers => answers.reduce((all, next) => ({ ...next, data: [...all.data, ...next.data] }))),
    );
  }

  private getIntegrationQuery({ assetId, basketId }: SoldAssetIds): UnrealizedIntegrationQuery {
    const { filter: current, sort } = this.page;
    return {
      page: 1,
      pageSize: INTEGRATIONS_PAGE_SIZE,
      ...UNREALIZED_SORTING[sort()],
      assetId,
      basketId,
      taxCategories: current().taxCategories,
    };
  }
}
