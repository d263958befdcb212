import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { Breakpoint } from '@core/vocabulary/layout';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import { AssetService } from '@data/balances/asset.service';
import { nft, nftCollection } from '@data/balances/balances.fixture';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import { BehaviorSubject, Subject } from 'rxjs';
import type { NftTabState } from './nft-tab-state.service';
import { NftTabStateService } from './nft-tab-state.service';

const { LABEL_ASC, HIGHEST_VALUE } = HoldingsSortOption;
const down = { status: 500, statusText: 'Down' };
const HIDDEN = 'collections?page=1&pageSize=100&isHidden=true';
const byValue = (page = 'page=1&pageSize=10') => `collections?sortDir=DESC&${page}&sortKey=collectionValue`;

describe('NFT tab', () => {
  let http: HttpTestingController;
  let state: NftTabStateService;
  let vm: NftTabState;
  let refreshEvent$: Subject<void>;
  let breakpoint$: BehaviorSubject<Breakpoint>;

  function open(breakpoint = Breakpoint.DesktopXl) {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.clear();
    refreshEvent$ = new Subject();
    breakpoint$ = new BehaviorSubject(breakpoint);
    const breakpoints = {
      breakpoint$,
      get breakpoint() {
        return breakpoint$.value;
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        NftTabStateService,
        { provide: GlobalStore, useExisting: AssetService },
        { provide: REFRESHABLE, useValue: { refreshEvent$ } },
        { provide: BreakpointService, useValue: breakpoints },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    state = TestBed.inject(NftTabStateService);
    state.vm$.subscribe(value => (vm = value));
  }

  const getName = ({ request }: TestRequest) => request.urlWithParams.split('/nfts')[1]!.replace(/^\//, '');
  /** Answers all requests since the last look, and tells what they asked for. */
  function answer(isUp = true): string[] {
    const calls = http.match(({ url }) => url.includes('/nfts'));
    for (const call of calls) {
      const name = getName(call);
      const data = name === HIDDEN ? [] : name.startsWith('coll') ? [nftCollection()] : [nft()];
      const meta = { page: Number(/page=(\d+)/.exec(name)?.[1]), pageSize: 10, total: 50 };
      if (isUp) call.flush({ data, meta });
      else call.flush({}, down);
    }
    return calls.map(getName);
  }

  it('waits for the first filter, and asks for what it names', () => {
    open();
    refreshEvent$.next();
    breakpoint$.next(Breakpoint.DesktopLg);
    expect([answer(), state.getStoredSettings()]).toEqual([[], {}]);
    state.filterChangeEvent$.next({ isGalleryActive: true, isFavorite: true, query: 'ape' });
    expect(answer()).toEqual(['?sortDir=DESC&sortKey=floorValue&page=1&pageSize=10&q=ape&isFavorite=true']);
    state.filterChangeEvent$.next({ sortKey: LABEL_ASC });
    expect(answer()).toEqual(['collections?sortDir=ASC&page=1&pageSize=10&sortKey=name', HIDDEN]);
    state.collectionListMetaChangedEvent$.next({ page: 2, pageSize: 20, total: 50 });
    expect(answer()).toEqual(['collections?sortDir=ASC&page=2&pageSize=20&sortKey=name']);
    expect(state.getStoredSettings()).toEqual({ tablePageSize: 20, sortKey: LABEL_ASC });
  });

  it('loads the page shown again, and the hidden collections, once one was hidden', () => {
    open();
    state.filterChangeEvent$.next({});
    answer();
    state.collectionListMetaChangedEvent$.next({ page: 2, pageSize: 10, total: 50 });
    answer();
    state.hideCollectionEvent$.next(5);
    expect(vm.isChangingVisibility).toBe(true);
    answer(false);
    expect([vm.isChangingVisibility, answer()]).toEqual([false, []]);
    state.hideCollectionEvent$.next(5);
    answer();
    expect([vm.isChangingVisibility, answer()]).toEqual([false, [byValue('page=2&pageSize=10'), HIDDEN]]);
  });

  it('asks for the gallery again at a pull or a tap on the tab only after a failure', () => {
    open();
    const gallery = '?sortDir=DESC&sortKey=floorValue&page=1&pageSize=10';
    const filter = { isGalleryActive: true, sortKey: HIGHEST_VALUE };
    const tap = () => state.load({ filter, meta: state.getDefaultMeta() });
    state.filterChangeEvent$.next(filter);
    answer(false);
    refreshEvent$.next();
    expect(answer(false)).toEqual([byValue(), HIDDEN, gallery]);
    tap();
    expect(answer()).toEqual([byValue(), HIDDEN, gallery]);
    refreshEvent$.next();
    expect(answer()).toEqual([byValue(), HIDDEN]);
    tap();
    expect(answer()).toEqual([byValue(), HIDDEN]);
  });

  it('renews opened collections after the gallery, where their NFTs may have been starred', () => {
    open();
    state.filterChangeEvent$.next({});
    state.collectionDetailClickedEvent$.next(5);
    answer();
    state.filterChangeEvent$.next({ isGalleryActive: true });
    answer();
    state.filterChangeEvent$.next({ isGalleryActive: false });
    expect(answer()).toContain('?basketId=5&page=1&pageSize=5');
  });

  it.each([
    [Breakpoint.Phablet, 1],
    [Breakpoint.TabletMd, 2],
    [Breakpoint.DesktopMd, 3],
    [Breakpoint.DesktopLg, 5],
  ])('opens a collection in a window up to %i px with %i NFTs', (breakpoint, pageSize) => {
    open(breakpoint);
    state.collectionDetailClickedEvent$.next(5);
    expect(answer()).toEqual([`?basketId=5&page=1&pageSize=${pageSize}`]);
  });

  it('fits opened collections to another width, and renews them at a pull', () => {
    open();
    state.filterChangeEvent$.next({});
    state.collectionDetailClickedEvent$.next(5);
    answer();
    state.collectionMetaChangedEvent$.next({ basketId: 5, meta: { page: 2, pageSize: 5, total: 50 } });
    answer();
    refreshEvent$.next();
    expect(answer()).toEqual([byValue(), HIDDEN, '?basketId=5&page=2&pageSize=5']);
    breakpoint$.next(Breakpoint.DesktopLg);
    expect(answer()).toEqual([byValue()]);
    breakpoint$.next(Breakpoint.Phone);
    expect(answer()).toEqual([byValue('page=1&pageSize=50'), '?basketId=5&page=1&pageSize=1']);
  });
});
