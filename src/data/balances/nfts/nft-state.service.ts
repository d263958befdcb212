import { Injectable, inject } from '@angular/core';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { injectRequests } from '@core/state/requests';
import { BalanceDataService } from '@data/balances/balance-data.service';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject } from 'rxjs';
import type { Nft, NftCollection, NftCollectionQuery, NftPage, NftQuery } from './nft';

interface Load {
  loading: boolean;
  /** Of the last load, null after a success. */
  error: unknown;
}

/** The loaded NFTs of an opened collection; without them while the first page loads and after a failure. */
export interface CollectionNftPage extends Load, Partial<NftPage> {}

export type CollectionNftPages = Readonly<Record<number, CollectionNftPage>>;

export interface NftCollectionList extends Load {
  collections: NftCollection[];
  hiddenCollections: NftCollection[];
  /** By the collection's basket id. */
  nfts: CollectionNftPages;
  meta: PageMeta;
}

/** All NFTs, whatever their collection. */
export interface NftGalleryList extends Load {
  nfts: Nft[];
  meta: PageMeta;
}

export interface CollectionNftQuery extends NftQuery {
  basketId: number;
}

/** Both loads of collections run side by side, so each has its own outcome. */
interface NftState extends Omit<NftCollectionList, keyof Load> {
  collectionsLoad: Load;
  hiddenLoad: Load;
  gallery: NftGalleryList;
}

const LOADING: Load = { loading: true, error: null };
const LOADED: Load = { loading: false, error: null };
const HIDDEN_COLLECTIONS: NftCollectionQuery = { isHidden: true, meta: { page: 1, pageSize: 100, total: 0 } };

const START: NftState = {
  collections: [],
  hiddenCollections: [],
  nfts: {},
  meta: DEFAULT_META,
  collectionsLoad: LOADED,
  hiddenLoad: LOADED,
  gallery: { nfts: [], meta: DEFAULT_META, ...LOADED },
};

/** The user's NFTs, by collection and all together. Favourites are marked in the lists; what is hidden is not. */
@Injectable({ providedIn: 'root' })
export class NftStateService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly requests = injectRequests();
  private readonly state = rxState<NftState>(({ set }) => set(START));

  readonly loadNftCollectionsEvent$ = new Subject<NftCollectionQuery>();
  readonly loadHiddenNftCollectionsEvent$ = new Subject<void>();
  readonly loadCollectionNftsEvent$ = new Subject<CollectionNftQuery>();
  readonly loadGalleryNftsEvent$ = new Subject<NftQuery>();
  readonly toggleCollectionNftFavoriteEvent$ = new Subject<{ basketId: number; nft: Nft }>();
  readonly toggleNftFavoriteEvent$ = new Subject<Nft>();
  readonly toggleCollectionFavoriteEvent$ = new Subject<NftCollection>();
  /** These four carry the basket id of the collection. */
  readonly hideCollectionEvent$ = new Subject<number>();
  readonly hideCollectionSuccessEvent$ = new Subject<number>();
  readonly unhideCollectionEvent$ = new Subject<number>();
  readonly unhideCollectionSuccessEvent$ = new Subject<number>();

  readonly nftCollectionList$ = this.state.select(
    ['collections', 'hiddenCollections', 'nfts', 'meta', 'collectionsLoad', 'hiddenLoad'],
    ({ collectionsLoad, hiddenLoad, ...lists }): NftCollectionList => ({
      ...lists,
      loading: collectionsLoad.loading || hiddenLoad.loading,
      error: collectionsLoad.error ?? hiddenLoad.error,
    }),
  );
  readonly nftGalleryList$ = this.state.select('gallery');

  constructor() {
    this.serveCollections();
    this.serveCollectionNfts();
    this.serveGallery();
    this.serveCollectionMarks();
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  private serveCollections(): void {
    // A new list may lack the collections that were opened, so their NFTs are asked for again.
    this.requests.newest(this.loadNftCollectionsEvent$, {
      start: () => this.state.set({ collectionsLoad: LOADING, nfts: {} }),
      request: query => this.balanceData.getNftCollections(query),
      success: ({ data, meta }) => this.state.set({ collections: data, meta, collectionsLoad: LOADED }),
      failure: error => this.state.set({ collectionsLoad: { loading: false, error } }),
    });
    this.requests.newest(this.loadHiddenNftCollectionsEvent$, {
      start: () => this.state.set({ hiddenLoad: LOADING, nfts: {} }),
      request: () => this.balanceData.getNftCollections(HIDDEN_COLLECTIONS),
      success: ({ data }) => this.state.set({ hiddenCollections: data, hiddenLoad: LOADED }),
      failure: error => this.state.set({ hiddenLoad: { loading: false, error } }),
    });
  }

  private serveCollectionNfts(): void {
    const setPage = (basketId: number, toPage: (page?: CollectionNftPage) => CollectionNftPage) =>
      this.state.set('nfts', ({ nfts }) => ({ ...nfts, [basketId]: toPage(nfts[basketId]) }));
    this.requests.newestPerKey(this.loadCollectionNftsEvent$, ({ basketId }) => basketId, {
      start: ({ basketId }) => setPage(basketId, page => ({ ...page, ...LOADING })),
      request: query => this.balanceData.getNfts(query),
      success: ({ data, meta }, { basketId }) => setPage(basketId, () => ({ data, meta, ...LOADED })),
      failure: (error, { basketId }) => setPage(basketId, () => ({ loading: false, error })),
    });
    this.requests.write(this.toggleCollectionNftFavoriteEvent$, ({ nft }) => nft.assetId, {
      request: ({ nft }) => this.toggleFavorite(nft),
      success: (_, { basketId, nft }) =>
        this.state.set('nfts', ({ nfts }) => {
          const page = nfts[basketId];
          return page?.data ? { ...nfts, [basketId]: { ...page, data: markToggled(page.data, nft) } } : nfts;
        }),
      failure: alreadyLogged,
    });
  }

  private serveGallery(): void {
    const setGallery = (toChange: (gallery: NftGalleryList) => Partial<NftGalleryList>) =>
      this.state.set('gallery', ({ gallery }) => ({ ...gallery, ...toChange(gallery) }));
    this.requests.newest(this.loadGalleryNftsEvent$, {
      start: () => setGallery(() => LOADING),
      request: query => this.balanceData.getNfts(query),
      success: ({ data, meta }) => setGallery(() => ({ nfts: data, meta, ...LOADED })),
      failure: error => setGallery(() => ({ loading: false, error })),
    });
    this.requests.write(this.toggleNftFavoriteEvent$, ({ assetId }) => assetId, {
      request: nft => this.toggleFavorite(nft),
      success: (_, nft) => setGallery(({ nfts }) => ({ nfts: markToggled(nfts, nft) })),
      failure: error => setGallery(() => ({ error })),
    });
  }

  private serveCollectionMarks(): void {
    this.requests.write(this.toggleCollectionFavoriteEvent$, ({ basketId }) => basketId, {
      request: ({ basketId, isFavorite }) =>
        isFavorite
          ? this.balanceData.removeCollectionFavorite(basketId)
          : this.balanceData.setCollectionFavorite(basketId),
      success: (_, toggled) =>
        this.state.set('collections', ({ collections }) =>
          collections.map(collection =>
            collection.basketId === toggled.basketId
              ? { ...toggled, isFavorite: !toggled.isFavorite }
              : collection,
          ),
        ),
      failure: alreadyLogged,
    });
    this.requests.write(this.hideCollectionEvent$, basketId => basketId, {
      request: basketId => this.balanceData.hideNftCollection(basketId),
      success: (_, basketId) => this.hideCollectionSuccessEvent$.next(basketId),
      failure: alreadyLogged,
    });
    this.requests.write(this.unhideCollectionEvent$, basketId => basketId, {
      request: basketId => this.balanceData.unhideNftCollection(basketId),
      success: (_, basketId) => this.unhideCollectionSuccessEvent$.next(basketId),
      failure: alreadyLogged,
    });
  }

  private toggleFavorite({ assetId, isFavorite }: Nft): Observable<unknown> {
    return isFavorite ? this.balanceData.removeFavorite(assetId) : this.balanceData.setFavorite(assetId);
  }
}

/** A card that was turned over stays so when its record is replaced. */
const markToggled = (nfts: readonly Nft[], toggled: Nft): Nft[] =>
  nfts.map(nft =>
    nft.assetId === toggled.assetId ? { ...toggled, isFavorite: !toggled.isFavorite, isFlipped: true } : nft,
  );

/** The lists stay as they are, and the data service has written the failure to the console. */
const alreadyLogged = () => undefined;
