import {
  DestroyRef,
  Injectable,
  Injector,
  effect,
  inject,
  runInInjectionContext,
  untracked,
} from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { topMarginType$ } from '@core/device/top-margin';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { injectPageAddress } from '@core/navigation/page-address';
import type { PagePlace } from '@core/paging/page-meta';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import { DisabledState, TopMargin } from '@core/vocabulary/layout';
import { DashboardInterfaceService } from '@data/store/dashboard-interface.service';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { rxState } from '@rx-angular/state';
import type { TabItem } from '@ui/tabs/tab-item';
import { Subject, combineLatest, distinctUntilChanged, map } from 'rxjs';
import { DASHBOARD_TABS } from '../dashboard-tabs';
import type { DashboardQueryParams } from './dashboard-address';
import {
  DASHBOARD_PARAMS,
  getDashboardFilterFromStorage,
  mapQueryParams,
  readTabId,
  toQueryParams,
} from './dashboard-address';
import type { DashboardFilter, DashboardTab, DashboardTabList } from './dashboard-tab';

interface DashboardHoldingsState {
  currentTabId: DashboardHoldingTab;
  topMarginType: TopMargin;
  initialIntegrationSyncRunning: boolean;
}

/** In the order of the strip. While the first import runs, only the integrations have something to show. */
const STRIP: readonly (TabItem & { id: DashboardHoldingTab; waitsForImport: boolean })[] = [
  {
    id: DashboardHoldingTab.HOLDINGS,
    label: 'holdings.tab.holdings',
    icon: DsIconType.DATABASE,
    waitsForImport: true,
  },
  {
    id: DashboardHoldingTab.INTEGRATIONS,
    label: 'holdings.tab.integrations',
    icon: DsIconType.WALLET,
    waitsForImport: false,
  },
  { id: DashboardHoldingTab.NFT, label: 'holdings.tab.nft', icon: DsIconType.CUBE, waitsForImport: true },
  {
    id: DashboardHoldingTab.INSIGHTS,
    label: 'holdings.tab.insights',
    icon: DsIconType.EYE,
    waitsForImport: true,
  },
];

/** Which tab is shown, and the address that leads back to it with what its list is narrowed to. */
@Injectable()
export class DashboardHoldingsStateService {
  private readonly isImportRunning = inject(IS_INITIAL_IMPORT_RUNNING);
  private readonly storage = inject(LocalStorageService);
  private readonly effects = injectEffects();
  private readonly state = rxState<DashboardHoldingsState>(({ set }) =>
    set({
      currentTabId: DashboardHoldingTab.HOLDINGS,
      topMarginType: TopMargin.NONE,
      initialIntegrationSyncRunning: false,
    }),
  );

  readonly setTabIdEvent$ = new Subject<DashboardHoldingTab>();
  readonly loadTabDataEvent$ = new Subject<void>();

  readonly vm$ = this.state.select();
  readonly tabs$ = this.state
    .select('initialIntegrationSyncRunning')
    .pipe(map(isImportRunning => this.createStrip(isImportRunning)));

  private readonly tabs = inject(DASHBOARD_TABS);
  /** Knows the services of all tabs: they live as long as this one. */
  readonly tabsInjector = Injector.create({
    providers: this.tabs.flatMap(({ providers = [] }) => providers),
    parent: inject(Injector),
  });
  /** Of the tabs that were shown so far. */
  private readonly lists = new Map<DashboardHoldingTab, DashboardTabList | null>();
  /** What they are narrowed to, and the page shown or asked for. */
  private readonly shown = new Map<DashboardHoldingTab, [DashboardFilter, PagePlace | null]>();
  private readonly address = injectPageAddress({
    names: DASHBOARD_PARAMS,
    read: (query, place) => this.applyQuery(query, place),
    bareAddress: 'restart',
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.tabsInjector.destroy());
    this.state.connect('topMarginType', topMarginType$);
    effect(() => {
      const initialIntegrationSyncRunning = this.isImportRunning();
      untracked(() => this.state.set({ initialIntegrationSyncRunning }));
    });
    this.applyQuery(this.address.query, this.address.place);
    this.effects.register(this.loadTabDataEvent$, () => this.loadTab(this.state.get('currentTabId')));
    this.effects.register(inject(DashboardInterfaceService).renewEvent$, changedAt =>
      this.getList(this.state.get('currentTabId'))?.renew(changedAt ?? undefined),
    );
    this.effects.register(this.setTabIdEvent$, currentTabId => {
      this.state.set({ currentTabId });
      this.loadTabDataEvent$.next();
    });
  }

  getTab(id: DashboardHoldingTab): DashboardTab | undefined {
    return this.tabs.find(tab => tab.id === id);
  }

  setQueryParamsToUrl(tabId: DashboardHoldingTab): void {
    const [filter, place] = this.shown.get(tabId) ?? [];
    this.address.write(
      toQueryParams(tabId, filter),
      place ? { page: place.page, pageSize: place.pageSize } : undefined,
    );
  }

  private getList(id: DashboardHoldingTab): DashboardTabList | null {
    const known = this.lists.get(id);
    if (known !== undefined) return known;
    const connectList = this.getTab(id)?.connectList;
    const list = connectList ? runInInjectionContext(this.tabsInjector, connectList) : null;
    this.lists.set(id, list);
    if (list) this.followFilter(id, list);
    return list;
  }

  private createStrip(isImportRunning: boolean): TabItem[] {
    return STRIP.filter(({ id }) => this.getTab(id)).map(({ waitsForImport, ...item }) =>
      isImportRunning && waitsForImport ? { ...item, disabledState: DisabledState.LOADING } : item,
    );
  }

  private applyQuery(query: DashboardQueryParams, place?: PagePlace): void {
    const namedId = readTabId(query);
    const wantedId = this.isImportRunning() ? DashboardHoldingTab.INTEGRATIONS : namedId;
    const currentTabId = [wantedId, ...STRIP.map(({ id }) => id)].find(id => this.getTab(id)) ?? wantedId;
    this.state.set({ currentTabId });
    const list = this.getList(currentTabId);
    // What an address asks of one tab would only empty the list of another.
    const filter = mapQueryParams(currentTabId === namedId ? query : {});
    list?.filterChangeEvent$.next({
      ...this.withStored(list, filter),
      ...(currentTabId === namedId && place && { place }),
    });
    // A list that has this filter already tells of no change.
    this.setQueryParamsToUrl(currentTabId);
  }

  private loadTab(id: DashboardHoldingTab): void {
    const list = this.getList(id);
    list?.load({
      filter: {
        ...list.switchFilter,
        ...this.withStored(list, this.shown.get(id)?.[0] ?? {}),
      },
      meta: list.getDefaultMeta(),
    });
    // A list that has this filter already tells of no change.
    this.setQueryParamsToUrl(id);
  }

  private withStored(list: DashboardTabList, filter: DashboardFilter): DashboardFilter {
    const { userId } = this.storage.getUserStorage().credentials ?? {};
    return getDashboardFilterFromStorage(list.getStoredSettings(), filter, userId);
  }

  private followFilter(id: DashboardHoldingTab, list: DashboardTabList): void {
    const place$ = list.place$.pipe(distinctUntilChanged<PagePlace | null>(isEqual));
    this.effects.register(combineLatest([list.filter$, place$]), shown => {
      this.shown.set(id, shown);
      if (id === this.state.get('currentTabId')) this.setQueryParamsToUrl(id);
    });
  }
}
