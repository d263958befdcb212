import { Injectable, inject } from '@angular/core';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import { getDefaultMeta } from '@core/paging/paging';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import { Breakpoint } from '@core/vocabulary/layout';
import type {
  CollectionNftQuery,
  NftCollectionList,
  NftGalleryList,
} from '@data/balances/nfts/nft-state.service';
import { GlobalStore } from '@data/store/global-store';
import { rxState } from '@rx-angular/state';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import { Subject, filter, map, merge, scan, skip } from 'rxjs';
import { toCollectionsSort, toGallerySort } from '../lists/sort-tables';
import type {
  DashboardFilter,
  DashboardFilterChange,
  DashboardTabList,
  TabListLoad,
} from '../page/dashboard-tab';

export interface NftTabState {
  filter: DashboardFilter;
  collectionList: NftCollectionList;
  nftList: NftGalleryList;
  /** A collection is being hidden or shown again. */
  isChangingVisibility: boolean;
}

/**
 * What the NFT tab shows, collections or the gallery of all NFTs, and what follows from its events. It lives as long
 * as the dashboard is open.
 */
@Injectable()
export class NftTabStateService implements DashboardTabList {
  private readonly store = inject(GlobalStore);
  private readonly breakpoints = inject(BreakpointService);
  private readonly storage = inject(LocalStorageService);
  private readonly refreshable = inject(REFRESHABLE);
  private readonly effects = injectEffects();
  private readonly state = rxState<NftTabState>(({ set }) =>
    set({ filter: {}, isChangingVisibility: false }),
  );
  /** Nobody has asked for NFTs until there is a first filter. */
  private isAskedFor = false;

  readonly filterChangeEvent$ = new Subject<DashboardFilterChange>();
  readonly loadNftCollectionsEvent$ = new Subject<TabListLoad>();
  readonly loadNftGalleryEvent$ = new Subject<TabListLoad>();
  /** What the tab shows, once more. */
  readonly reloadEvent$ = new Subject<void>();
  /** Carries the basket id of a collection. */
  readonly collectionDetailClickedEvent$ = new Subject<number>();
  readonly collectionMetaChangedEvent$ = new Subject<{ meta: PageMeta; basketId: number }>();
  readonly collectionListMetaChangedEvent$ = new Subject<PageMeta>();
  readonly nftsListMetaChangedEvent$ = new Subject<PageMeta>();
  readonly toggleCollectionNftFavoriteEvent$ = this.store.toggleCollectionNftFavoriteEvent$;
  readonly toggleNftFavoriteEvent$ = this.store.toggleNftFavoriteEvent$;
  readonly toggleCollectionFavoriteEvent$ = this.store.toggleCollectionFavoriteEvent$;
  readonly hideCollectionEvent$ = this.store.hideCollectionEvent$;
  readonly unhideCollectionEvent$ = this.store.unhideCollectionEvent$;

  readonly vm$ = this.state.select();
  readonly filter$ = this.state.select('filter');
  readonly place$ = this.vm$.pipe(
    map(
      ({ filter: { isGalleryActive }, nftList, collectionList }) =>
        (isGalleryActive ? nftList : collectionList).query?.meta ?? null,
    ),
  );
  /** Somebody who comes to the tab starts with the collections. */
  readonly switchFilter: DashboardFilter = { isGalleryActive: false };

  constructor() {
    this.state.connect('collectionList', this.store.nftCollections$);
    this.state.connect('nftList', this.store.nftGalleryList$);
    this.followVisibilityChanges();
    this.serveLists();
    this.serveOpenedCollections();
    this.serveReloads();
  }

  getDefaultMeta(): PageMeta {
    return getDefaultMeta({
      breakpoint: this.breakpoints.breakpoint,
      pageSize: this.getStoredSettings().tablePageSize,
    });
  }

  getStoredSettings() {
    return this.storage.getNftStorage();
  }

  load(request: TabListLoad): void {
    const before = this.state.get('filter');
    this.loadNftCollectionsEvent$.next(request);
    this.store.loadHiddenNftCollectionsEvent$.next();
    const { filter: listFilter, nftList } = this.state.get();
    if (listFilter.isGalleryActive && (nftList.error !== null || !isEqual(before, listFilter))) {
      this.loadNftGalleryEvent$.next({ filter: listFilter, meta: request.meta });
    }
  }

  renew(): void {
    this.store.renewNftsEvent$.next();
    this.renewOpenedCollections();
  }

  private followVisibilityChanges(): void {
    const { store } = this;
    const start$ = merge(store.hideCollectionEvent$, store.unhideCollectionEvent$);
    const end$ = merge(
      store.hideCollectionSuccessEvent$,
      store.hideCollectionFailureEvent$,
      store.unhideCollectionSuccessEvent$,
      store.unhideCollectionFailureEvent$,
    );
    const underWay$ = merge(start$.pipe(map(() => 1)), end$.pipe(map(() => -1))).pipe(
      scan((count, change) => count + change, 0),
    );
    this.state.connect('isChangingVisibility', underWay$.pipe(map(count => count > 0)));
  }

  private serveLists(): void {
    const { effects, store } = this;
    effects.register(this.filterChangeEvent$, ({ place, ...listFilter }) => {
      this.isAskedFor = true;
      this.state.set({ filter: listFilter });
      const request = { filter: listFilter, meta: { ...this.getDefaultMeta(), ...place } };
      if (listFilter.isGalleryActive) {
        this.loadNftGalleryEvent$.next(request);
      } else {
        this.loadNftCollectionsEvent$.next(request);
        store.loadHiddenNftCollectionsEvent$.next();
      }
    });
    effects.register(this.loadNftCollectionsEvent$, ({ filter: change, meta }) => {
      this.isAskedFor = true;
      this.state.set({ filter: { ...this.state.get('filter'), ...change } });
      this.loadCollections(meta);
      // Their NFTs may have been starred in the gallery since.
      this.renewOpenedCollections();
    });
    effects.register(this.collectionListMetaChangedEvent$, meta => this.loadCollections(meta));
    effects.register(this.loadNftGalleryEvent$, ({ filter: listFilter, meta }) =>
      this.loadGallery(listFilter, meta),
    );
    effects.register(this.nftsListMetaChangedEvent$, meta => {
      const listFilter = this.state.get('filter');
      this.remember(listFilter, meta);
      this.loadGallery(listFilter, meta);
    });
  }

  private loadCollections(meta: PageMeta): void {
    const listFilter = this.state.get('filter');
    const { isFavorite, query, sortKey } = listFilter;
    this.remember(listFilter, meta);
    this.store.loadNftCollectionsEvent$.next({ meta, isFavorite, query, ...toCollectionsSort(sortKey) });
  }

  private loadGallery({ isFavorite, query, sortKey }: DashboardFilter, meta: PageMeta): void {
    this.store.loadGalleryNftsEvent$.next({ meta, isFavorite, query, ...toGallerySort(sortKey) });
  }

  /** Collections and gallery share what the phone remembers. */
  private remember({ isFavorite, sortKey }: DashboardFilter, { pageSize }: PageMeta): void {
    this.storage.nftsStorageWriteEvent$.next({
      tablePageSize: pageSize,
      isFavorite,
      userId: this.storage.getUserStorage().credentials?.userId,
      sortKey,
    });
  }

  private serveOpenedCollections(): void {
    const { effects, store } = this;
    effects.register(this.collectionDetailClickedEvent$, basketId => this.loadFirstNfts(basketId));
    effects.register(this.collectionMetaChangedEvent$, request =>
      store.loadCollectionNftsEvent$.next(request),
    );
  }

  /** As many as fit beside each other. */
  private loadFirstNfts(basketId: number): void {
    const meta = { page: 1, pageSize: toCollectionPageSize(this.breakpoints.breakpoint), total: 0 };
    this.store.loadCollectionNftsEvent$.next({ basketId, meta });
  }

  private serveReloads(): void {
    const { effects, store } = this;
    const whenAskedFor = <T>() => filter<T>(() => this.isAskedFor);
    const visibilityChange$ = merge(store.hideCollectionSuccessEvent$, store.unhideCollectionSuccessEvent$);
    effects.register(visibilityChange$.pipe(whenAskedFor()), () => this.reloadCollections());
    const reload$ = merge(this.reloadEvent$, this.refreshable.refreshEvent$).pipe(whenAskedFor());
    effects.register(reload$, () => {
      this.reloadCollections();
      this.renewOpenedCollections();
      const { filter: listFilter, nftList } = this.state.get();
      if (listFilter.isGalleryActive && nftList.error !== null) {
        this.loadGallery(listFilter, nftList.query?.meta ?? this.getDefaultMeta());
      }
    });
    effects.register(this.breakpoints.breakpoint$.pipe(skip(1), whenAskedFor()), breakpoint => {
      this.loadCollections(this.getDefaultMeta());
      this.getOpenedCollections()
        .filter(({ meta }) => meta.pageSize !== toCollectionPageSize(breakpoint))
        .forEach(({ basketId }) => this.loadFirstNfts(basketId));
    });
  }

  private reloadCollections(): void {
    this.loadCollections(this.state.get('collectionList').query?.meta ?? this.getDefaultMeta());
    this.store.loadHiddenNftCollectionsEvent$.next();
  }

  private renewOpenedCollections(): void {
    this.getOpenedCollections().forEach(({ basketId }) =>
      this.store.reloadCollectionNftsEvent$.next(basketId),
    );
  }

  /** What the NFTs of listed collections were last asked for with, also of those that were closed again. */
  private getOpenedCollections(): CollectionNftQuery[] {
    const { collections, nfts } = this.state.get('collectionList');
    return collections.flatMap(({ basketId }) => nfts[basketId]?.query ?? []);
  }
}

function toCollectionPageSize(breakpoint: Breakpoint): number {
  if (breakpoint <= Breakpoint.Phablet) return 1;
  if (breakpoint <= Breakpoint.TabletMd) return 2;
  return breakpoint <= Breakpoint.DesktopMd ? 3 : 5;
}
