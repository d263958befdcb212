/*
 * Holds the shown collections, the hidden ones, the NFTs of opened collections by basket id, and
 * the gallery, and joins them into one stream for the collections and one for the gallery.
 * Components push events into the subjects; loads fill the held data, and whenever a list of
 * collections has loaded, opened collections that are in neither list are dropped. A tapped star
 * is first laid over the streams and written into the held data once the server has agreed. Hiding
 * and unhiding change no list here and only report how they ended.
 */
import { Injectable, inject } from '@angular/core';
import { DEFAULT_META } from '@core/paging/page-meta';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectRequests } from '@core/state/requests';
import { BalanceDataService } from '@data/balances/balance-data.service';
import type { Load } from '@data/shared/held-data';
import { ChosenChanges } from '@data/shared/chosen-changes';
import { requestAllPages } from '@data/shared/lists/all-pages';
import type { Details } from '@data/shared/lists/details-by-key';
import { injectDetailsByKey } from '@data/shared/lists/details-by-key';
import type { ListState } from '@data/shared/lists/list-state';
import { injectPagedList } from '@data/shared/lists/paged-list';
import type { FailedChange } from '@data/shared/outcomes';
import type { Observable } from 'rxjs';
import { Subject, combineLatest, map } from 'rxjs';
import type { Nft, NftCollection, NftCollectionPage, NftCollectionQuery, NftPage, NftQuery } from './nft';

/**
 * Requires the basket id that `NftQuery` leaves optional, because the opened collections are held
 * under it.
 */
export interface CollectionNftQuery extends NftQuery {
  basketId: number;
}

/** What opened collections show, by their basket ids. */
export type CollectionNftPages = Details<CollectionNftQuery, NftPage>;
export type CollectionNftPage = ListState<CollectionNftQuery, NftPage>;

/**
 * The inherited `loading`, `error` and `meta` belong to the shown collections; the load of the
 * hidden ones is reported apart, so that one can fail without the other.
 */
export interface NftCollectionList extends Omit<ListState<NftCollectionQuery, NftCollectionPage>, 'data'> {
  collections: readonly NftCollection[];
  hiddenCollections: readonly NftCollection[];
  hiddenCollectionsLoad: Load;
  nfts: CollectionNftPages;
}

/** All NFTs, whatever their collection. */
export interface NftGalleryList extends Omit<ListState<NftQuery, NftPage>, 'data'> {
  nfts: readonly Nft[];
}

/**
 * The first page of the hidden collections; `requestAllPages` starts from it and fetches what lies
 * beyond 100.
 */
const HIDDEN_COLLECTIONS: NftCollectionQuery = { isHidden: true, meta: { page: 1, pageSize: 100, total: 0 } };
const COLLECTION_RULES = {
  start: { data: [], meta: DEFAULT_META } as NftCollectionPage,
  getId: ({ basketId }: NftCollection) => basketId,
};
const NFT_RULES = {
  start: { data: [], meta: DEFAULT_META } as NftPage,
  // The widget is part of the id, so one asset held in widgets 3 and 4 makes two records, `ape-1
  // 3` and `ape-1 4`. Stars go by the asset id alone and mark both.
  getId: ({ assetId, widget }: Nft) => `${assetId} ${widget.widgetId}`,
};

/**
 * The user's NFTs, by collection and all together. Favourites are marked in the lists, and a star that the server did
 * not take is again as it was; what is hidden is not marked.
 */
@Injectable({ providedIn: 'root' })
export class NftStateService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly requests = injectRequests();

  readonly loadNftCollectionsEvent$ = new Subject<NftCollectionQuery>();
  readonly loadHiddenNftCollectionsEvent$ = new Subject<void>();
  readonly loadCollectionNftsEvent$ = new Subject<CollectionNftQuery>();
  /** Loads what an opened collection shows again, without a word. Takes its basket id. */
  readonly reloadCollectionNftsEvent$ = new Subject<number>();
  readonly loadGalleryNftsEvent$ = new Subject<NftQuery>();
  /** Collections and gallery have changed on the server: what is shown of them loads again without a word. */
  readonly renewNftsEvent$ = new Subject<void>();
  readonly toggleCollectionNftFavoriteEvent$ = new Subject<{ basketId: number; nft: Nft }>();
  readonly toggleNftFavoriteEvent$ = new Subject<Nft>();
  readonly toggleCollectionFavoriteEvent$ = new Subject<NftCollection>();
  /** These carry the basket id of the collection. */
  readonly hideCollectionEvent$ = new Subject<number>();
  readonly hideCollectionSuccessEvent$ = new Subject<number>();
  readonly hideCollectionFailureEvent$ = new Subject<FailedChange<number>>();
  readonly unhideCollectionEvent$ = new Subject<number>();
  readonly unhideCollectionSuccessEvent$ = new Subject<number>();
  readonly unhideCollectionFailureEvent$ = new Subject<FailedChange<number>>();

  /**
   * These lists read the subjects at once, so they have to stay below them.
   */
  private readonly collections = injectPagedList<NftCollectionQuery, NftCollectionPage>({
    ...COLLECTION_RULES,
    load$: this.loadNftCollectionsEvent$,
    renew$: this.renewNftsEvent$,
    request: query => this.balanceData.getNftCollections(query),
    // `collectionNfts` is set up further down; the arrow function looks it up only when a load has
    // ended.
    loaded: () => this.forgetUnlisted(),
    failureId: 'nfts-error',
  });
  /**
   * The event carries no query, so each one is mapped to the same fixed query.
   */
  private readonly hiddenCollections = injectPagedList<NftCollectionQuery, NftCollectionPage>({
    ...COLLECTION_RULES,
    load$: this.loadHiddenNftCollectionsEvent$.pipe(map(() => HIDDEN_COLLECTIONS)),
    renew$: this.renewNftsEvent$,
    request: requestAllPages(query => this.balanceData.getNftCollections(query)),
    loaded: () => this.forgetUnlisted(),
    failureId: 'nfts-error',
  });
  /**
   * Not connected to `renewNftsEvent$`: opened collections load again one at a time, by their
   * basket id.
   */
  private readonly collectionNfts = injectDetailsByKey<CollectionNftQuery, NftPage>({
    ...NFT_RULES,
    load$: this.loadCollectionNftsEvent$,
    reloadQuietly$: this.reloadCollectionNftsEvent$,
    getKey: ({ basketId }) => basketId,
    request: query => this.balanceData.getNfts(query),
    failureId: 'nfts-error',
  });
  private readonly gallery = injectPagedList<NftQuery, NftPage>({
    ...NFT_RULES,
    load$: this.loadGalleryNftsEvent$,
    renew$: this.renewNftsEvent$,
    request: query => this.balanceData.getNfts(query),
    failureId: 'nfts-error',
  });

  /**
   * Changes that show before the server has answered. They lie over what is held, one per request
   * object, until `end` is called with that same object.
   */
  private readonly chosenInCollections = new ChosenChanges<NftCollectionList>();
  private readonly chosenInGallery = new ChosenChanges<NftGalleryList>();

  /**
   * Takes `data` out under the name `collections` and keeps the rest of the shown collections'
   * state. The star overlay goes over the joined result, so it can reach the collections and the
   * opened NFTs alike.
   */
  readonly nftCollectionList$ = this.chosenInCollections.over(
    combineLatest([this.collections.state$, this.hiddenCollections.state$, this.collectionNfts.state$]).pipe(
      map(([{ data, ...list }, hidden, nfts]): NftCollectionList => ({
        ...list,
        collections: data,
        hiddenCollections: hidden.data,
        hiddenCollectionsLoad: { loading: hidden.loading, error: hidden.error },
        nfts,
      })),
    ),
  );
  readonly nftGalleryList$ = this.chosenInGallery.over(
    this.gallery.state$.pipe(map(({ data, ...list }): NftGalleryList => ({ ...list, nfts: data }))),
  );

  constructor() {
    this.serveFavorites();
    this.serveVisibility(
      this.hideCollectionEvent$,
      basketId => this.balanceData.hideNftCollection(basketId),
      this.hideCollectionSuccessEvent$,
      this.hideCollectionFailureEvent$,
    );
    this.serveVisibility(
      this.unhideCollectionEvent$,
      basketId => this.balanceData.unhideNftCollection(basketId),
      this.unhideCollectionSuccessEvent$,
      this.unhideCollectionFailureEvent$,
    );
  }

  /**
   * Keeps what is in at least one of the two lists. With 5 and 6 opened, nothing shown and 6
   * hidden, 6 stays and 5 goes. Both lists have to be read, or loading one would drop the opened
   * collections of the other.
   */
  private forgetUnlisted(): void {
    const listed = [this.collections, this.hiddenCollections].flatMap(list => list.get().data);
    this.collectionNfts.keepOnly(listed.map(({ basketId }) => basketId));
  }

  /**
   * Each kind of star goes the same way: `start` lays the change over the streams, `success`
   * writes it into the held data and removes the overlay, and a failure just removes the overlay,
   * which brings the old star back without any undoing.
   */
  private serveFavorites(): void {
    // A tapped NFT is laid over both streams, so it has to end in both. A collection's star was
    // laid over the collections alone, but shares this ending.
    const end = (request: unknown) => {
      this.chosenInCollections.end(request);
      this.chosenInGallery.end(request);
    };
    const fail = (error: unknown, request: unknown) => {
      end(request);
      this.failureSnackbar.show('favorite-error', error);
    };
    this.requests.write(this.toggleCollectionNftFavoriteEvent$, ({ nft }) => nft.assetId, {
      start: request => this.showStar(request, request, false),
      request: ({ nft }) => this.toggleFavorite(nft),
      success: (_, request) => {
        const { basketId, nft } = request;
        // The card is turned over only in the collection where it was tapped; the gallery gets the
        // star and keeps its side up.
        this.collectionNfts.update(basketId, ({ data }) => ({ data: markToggled(data, nft, true) }));
        this.gallery.update(({ data }) => ({ data: markToggled(data, nft) }));
        // Comes after the updates: ending first would let the old star show through until the held
        // data is changed.
        end(request);
      },
      failure: (error, request) => fail(error, request),
    });
    this.requests.write(this.toggleNftFavoriteEvent$, ({ assetId }) => assetId, {
      // The NFT itself is the request here, so `end` must get this object and not the wrapper that
      // is built for `showStar`.
      start: nft => this.showStar(nft, { basketId: nft.basketId, nft }, true),
      request: nft => this.toggleFavorite(nft),
      success: (_, nft) => {
        this.gallery.update(({ data }) => ({ data: markToggled(data, nft, true) }));
        // The same NFT may be shown in its opened collection, which has to agree on the star.
        this.collectionNfts.update(nft.basketId, ({ data }) => ({ data: markToggled(data, nft) }));
        end(nft);
      },
      failure: (error, request) => fail(error, request),
    });
    this.requests.write(this.toggleCollectionFavoriteEvent$, ({ basketId }) => basketId, {
      start: toggled =>
        this.chosenInCollections.start(toggled, list => ({
          ...list,
          collections: markCollection(list.collections, toggled),
        })),
      // `isFavorite` is the mark before the tap, so a favourite is removed and anything else is
      // set.
      request: ({ basketId, isFavorite }) =>
        isFavorite
          ? this.balanceData.removeCollectionFavorite(basketId)
          : this.balanceData.setCollectionFavorite(basketId),
      success: (_, toggled) => {
        this.collections.update(({ data }) => ({ data: markCollection(data, toggled) }));
        end(toggled);
      },
      failure: (error, request) => fail(error, request),
    });
  }

  /**
   * `isInGallery` says where the tap happened, and with it which of the two cards turns over:
   * exactly one of the calls to `markToggled` gets true.
   */
  private showStar(
    request: unknown,
    { basketId, nft }: { basketId: number; nft: Nft },
    isInGallery: boolean,
  ): void {
    this.chosenInGallery.start(request, list => ({
      ...list,
      nfts: markToggled(list.nfts, nft, isInGallery),
    }));
    this.chosenInCollections.start(request, list => {
      // Undefined when the collection was not opened. The list is then returned as it is, so that
      // no entry appears for NFTs that were never loaded.
      const page = list.nfts[basketId];
      const marked = page && { ...page, data: markToggled(page.data, nft, !isInGallery) };
      return marked ? { ...list, nfts: { ...list.nfts, [basketId]: marked } } : list;
    });
  }

  private toggleFavorite({ assetId, isFavorite }: Nft): Observable<unknown> {
    return isFavorite ? this.balanceData.removeFavorite(assetId) : this.balanceData.setFavorite(assetId);
  }

  /**
   * Connects one direction, hiding or unhiding, to its outcome events. There is no `start`, so
   * nothing shows before the answer, and the lists follow only when they are loaded again.
   */
  private serveVisibility(
    event$: Observable<number>,
    send: (basketId: number) => Observable<unknown>,
    success$: Subject<number>,
    failure$: Subject<FailedChange<number>>,
  ): void {
    this.requests.write(event$, basketId => basketId, {
      request: send,
      success: (_, basketId) => success$.next(basketId),
      failure: (error, request) => {
        // The user is told here, so whoever listens to the failure event need not show a message
        // of its own.
        this.failureSnackbar.show('nfts-visibility-error', error);
        failure$.next({ request, error });
      },
    });
  }
}

/**
 * Sets the opposite of the tapped record's mark instead of switching each record. A tap on an
 * unmarked collection thus gives true even if a reload has brought true meanwhile, and applying it
 * both as overlay and as update does not cancel out.
 */
const markCollection = (
  collections: readonly NftCollection[],
  { basketId, isFavorite }: NftCollection,
): NftCollection[] =>
  collections.map(collection =>
    collection.basketId === basketId ? { ...collection, isFavorite: !isFavorite } : collection,
  );

/** The card whose star was tapped is turned over, and stays so when its record is replaced. */
const markToggled = (nfts: readonly Nft[], { assetId, isFavorite }: Nft, isTapped = false): Nft[] =>
  nfts.map(nft =>
    nft.assetId === assetId ? { ...nft, isFavorite: !isFavorite, isFlipped: isTapped || nft.isFlipped } : nft,
  );
