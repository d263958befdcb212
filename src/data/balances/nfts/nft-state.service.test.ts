/*
 * Checks how loading, starring and hiding NFTs show up in the two public streams. Events go into
 * the service, the tests hold the pending requests and answer them in an order of their choice,
 * and `list` and `gallery` keep the latest state sent out. Most cases are about overlap: one load
 * fails while another runs, or a list is replaced while a star is still on its way.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { DEFAULT_META } from '@core/paging/page-meta';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { nft, nftCollection } from '@data/balances/balances.fixture';
import { provideTranslateService } from '@ngx-translate/core';
import type { NftCollectionList, NftGalleryList } from './nft-state.service';
import { NftStateService } from './nft-state.service';

const nftsUrl = `${environmentRecord.backendUrlV2}/v1/balances/nfts`;
const down = { status: 500, statusText: 'Down' };
/**
 * With a total of 2 and ten to a page there is a single page, so loading all hidden collections
 * needs no second request; `verify` would report one.
 */
const meta = { ...DEFAULT_META, total: 2 };

describe('NftStateService', () => {
  let http: HttpTestingController;
  let service: NftStateService;
  let list: NftCollectionList;
  let gallery: NftGalleryList;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(NftStateService);
    // Subscribed before any event, so both variables follow each change and can be read right
    // after a flush.
    service.nftCollectionList$.subscribe(value => (list = value));
    service.nftGalleryList$.subscribe(value => (gallery = value));
  });

  afterEach(() => http.verify());

  // Returns the request unanswered, leaving it to the test when and how it ends.
  const loadCollections = () => {
    service.loadNftCollectionsEvent$.next({ meta: DEFAULT_META });
    return http.expectOne(`${nftsUrl}/collections?page=1&pageSize=10`);
  };
  const openCollection = (basketId: number) => {
    service.loadCollectionNftsEvent$.next({ basketId, meta: DEFAULT_META });
    return http.expectOne(`${nftsUrl}?basketId=${basketId}&page=1&pageSize=10`);
  };

  it('keeps what opened collections show until newer NFTs are there, and forgets it with the collection', () => {
    // Collections 5 and 6 are opened before either list of collections has been loaded.
    [5, 6].forEach(basketId => openCollection(basketId).flush({ data: [nft({ basketId })], meta }));
    const getOpened = () => Object.keys(list.nfts);
    const shown = loadCollections();
    service.loadHiddenNftCollectionsEvent$.next();
    const hidden = http.expectOne(`${nftsUrl}/collections?page=1&pageSize=100&isHidden=true`);
    // The shown collections fail while the hidden ones still load: each load has its own error and
    // loading flag.
    shown.flush({}, down);
    expect(list).toMatchObject({
      loading: false,
      error: { status: 500 },
      hiddenCollectionsLoad: { loading: true, error: null },
    });
    // A failed load says nothing about which collections exist, so both opened ones are kept.
    expect(getOpened()).toEqual(['5', '6']);
    // Now the hidden list holds 6 and the shown list is still empty, so 5 is in neither and what
    // it showed is dropped.
    hidden.flush({ data: [nftCollection({ basketId: 6 })], meta });
    expect(list).toMatchObject({ collections: [], hiddenCollections: [{ basketId: 6 }] });
    expect(getOpened()).toEqual(['6']);
    service.reloadCollectionNftsEvent$.next(6);
    const reload = http.expectOne(`${nftsUrl}?basketId=6&page=1&pageSize=10`);
    // A quiet reload keeps the old NFTs in place and does not report loading.
    expect(list.nfts[6]).toMatchObject({ data: [{ basketId: 6 }], loading: false });
    reload.flush({ data: [], meta: DEFAULT_META });
    expect(list.nfts[6]!.data).toEqual([]);
  });

  it('marks an NFT in its own collection only, and leaves it after a failure', () => {
    const [first, second] = [openCollection(5), openCollection(6)];
    first.flush({ data: [nft(), nft({ assetId: 'ape-2' })], meta });
    // Has the same asset id as the first NFT of collection 5, so only the basket id keeps the star
    // out of this collection.
    second.flush({ data: [nft({ basketId: 6 })], meta });
    const before = list.nfts;
    // Takes the NFT as it is shown at that moment, so its current mark decides the method: PATCH
    // sets the star, DELETE removes it.
    const toggle = (method: string) => {
      service.toggleCollectionNftFavoriteEvent$.next({ basketId: 5, nft: list.nfts[5]!.data[0]! });
      return http.expectOne({ method, url: `${nftsUrl}/ape-1/favorite` });
    };
    toggle('PATCH').flush({}, down);
    // The failure has to bring back the very same object, not just an equal one.
    expect(list.nfts).toBe(before);
    toggle('PATCH').flush(null);
    expect(list.nfts[5]?.data).toMatchObject([{ isFavorite: true, isFlipped: true }, { isFavorite: false }]);
    // Identity again: the entry of the other collection must not even be copied.
    expect(list.nfts[6]).toBe(before[6]);
    toggle('DELETE').flush(null);
    expect(list.nfts[5]?.data).toMatchObject([{ isFavorite: false }, {}]);
  });

  it('shows the mark that was asked for when the gallery was loaded again in the meantime', () => {
    const load = (isFavorite: boolean) => {
      service.loadGalleryNftsEvent$.next({ meta: DEFAULT_META });
      http.expectOne(`${nftsUrl}?page=1&pageSize=10`).flush({ data: [nft({ isFavorite })], meta });
    };
    load(false);
    service.toggleNftFavoriteEvent$.next(gallery.nfts[0]!);
    const toggle = http.expectOne({ method: 'PATCH', url: `${nftsUrl}/ape-1/favorite` });
    // The reload already brings the star while the request to set it is pending. The result must
    // be the opposite of the tapped record, which had none; switching the reloaded mark would take
    // the star away.
    load(true);
    openCollection(5).flush({ data: [nft()], meta });
    toggle.flush(null);
    expect(gallery).toMatchObject({ nfts: [{ isFavorite: true, isFlipped: true }], loading: false });
    // It also stands in its collection, where nobody has turned it over.
    expect(list.nfts[5]!.data).toMatchObject([{ isFavorite: true, isFlipped: false }]);
  });

  it('marks collections, and says which one was hidden', () => {
    loadCollections().flush({
      data: [nftCollection({ isFavorite: true }), nftCollection({ basketId: 6 })],
      meta,
    });
    // The first collection is already a favourite, so this tap removes the star.
    service.toggleCollectionFavoriteEvent$.next(list.collections[0]!);
    http.expectOne({ method: 'DELETE', url: `${nftsUrl}/collections/5/favorite` }).flush(null);
    expect(list.collections).toMatchObject([{ isFavorite: false }, { isFavorite: false }]);

    const hidden = vi.fn();
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
    service.hideCollectionSuccessEvent$.subscribe(hidden);
    service.hideCollectionEvent$.next(5);
    service.hideCollectionEvent$.next(6);
    // Both requests are pending at once because they concern different baskets, and they come in
    // the order they were sent.
    const [first, second] = http.match({ method: 'PATCH' });
    first!.flush(null);
    second!.flush({}, down);
    // Basket 5 is reported as hidden once; the failure of 6 leads to a message and no success
    // event.
    expect([hidden.mock.calls, messages]).toEqual([[[5]], ['nfts-visibility-error']]);
  });
});
