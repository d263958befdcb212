import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { provideDevice } from '@core/device/provide-device';
import { DEFAULT_META } from '@core/paging/page-meta';
import { nft, nftCollection } from '@data/balances/balances.fixture';
import { toNft, toNftCollection } from '@data/balances/nfts/nft-mapper';
import type { CollectionNftPage } from '@data/balances/nfts/nft-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { BehaviorSubject } from 'rxjs';
import { NftCollectionListComponent } from './nft-collection-list.component';

const apes = toNftCollection(nftCollection());
const birds = toNftCollection(nftCollection({ basketId: 6, name: 'Birds', itemCount: 1, floorPrice: 0 }));
const page: CollectionNftPage = {
  data: [toNft(nft())],
  meta: { page: 1, pageSize: 5, total: 12 },
  query: { basketId: 5, meta: { ...DEFAULT_META, pageSize: 2 } },
  loading: false,
  reloading: false,
  error: null,
  isOutdated: false,
  isLoaded: true,
};
const failed = { ...page, data: [], error: 'down', isLoaded: false };

describe('dashboard-nft-collection-list', () => {
  const breakpoint$ = new BehaviorSubject(1400);

  function render(inputs: object) {
    TestBed.configureTestingModule({
      providers: [
        provideDevice(),
        provideRouter([]),
        provideTranslateService(),
        { provide: BreakpointService, useValue: { breakpoint$, windowWidth$: breakpoint$ } },
      ],
    });
    const fixture = TestBed.createComponent(NftCollectionListComponent);
    const set = (values: object) => {
      Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      fixture.detectChanges();
    };
    set({ meta: DEFAULT_META, ...inputs });
    const root = fixture.nativeElement as HTMLElement;
    const all = (selector: string) => [...root.querySelectorAll<HTMLElement>(selector)];
    const asked: number[] = [];
    fixture.componentInstance.detailsClicked.subscribe(basketId => asked.push(basketId));
    return {
      set,
      all,
      component: fixture.componentInstance,
      text: () => readTexts(root),
      asked: () => asked.splice(0),
      click: (selector: string) => {
        all(selector)[0]!.click();
        fixture.detectChanges();
      },
    };
  }

  it('asks for the NFTs of an open collection whenever it has none', () => {
    const { set, click, asked, all } = render({ collections: [apes, birds] });
    click('ui-row-header');
    expect(asked()).toEqual([5]);
    set({ nfts: { 5: { ...page, data: [], loading: true, isLoaded: false } } });
    expect([all('ui-nft-card').length, all('ds-flip-card').length]).toEqual([2, 0]);
    set({ nfts: { 5: page } });
    click('ui-row-header');
    click('ui-row-header');
    expect([asked(), all('ds-flip-card').length]).toEqual([[], 1]);
    set({ nfts: {} });
    expect(asked()).toEqual([5]);

    set({ nfts: { 5: failed } });
    click('ui-load-error button');
    expect(asked()).toEqual([5]);
    click('ui-row-header');
    expect(asked()).toEqual([]);
    click('ui-row-header');
    expect(asked()).toEqual([5]);
  });

  it('keeps hidden collections closed, and offers to show them again', () => {
    const { all, click, asked, component } = render({ hiddenCollections: [birds] });
    const shown = vi.fn();
    component.unhideCollectionClicked.subscribe(shown);
    click('dashboard-hidden-card ui-row-header');
    click('dashboard-nft-collection-table-item ui-row-header');
    expect([asked(), all('dashboard-star-button').length]).toEqual([[], 0]);
    click('ui-more-actions-menu button');
    const entries = [...document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=menuitem]')];
    expect(entries.map(entry => entry.textContent.trim().split('.').at(-1))).toEqual([
      'showTransactions',
      'unhideCollection',
    ]);
    entries[1]!.click();
    expect(shown).toHaveBeenCalledExactlyOnceWith(6);
  });

  it.each([
    ['nothing', {}, true],
    ['a load', { isLoading: true }, false],
    ['a failed load', { hasFailed: true }, false],
    ['hidden ones on their way', { hiddenCollectionsLoad: { loading: true, error: null } }, false],
    ['a failed load of hidden ones', { hiddenCollectionsLoad: { loading: false, error: 'down' } }, false],
    ['only hidden ones', { hiddenCollections: [birds] }, false],
  ])('says that there are no NFTs for %s: %s', (_, inputs, isSaid) => {
    expect(render(inputs).text().includes('nfts.list.empty.heading')).toBe(isSaid);
  });

  it('counts only listed collections', () => {
    const { all, set } = render({ collections: [birds] });
    const before = all('ui-list-pagination').length;
    set({ collections: [], hiddenCollections: [birds] });
    expect([before, all('ui-list-pagination').length]).toEqual([1, 0]);
  });
});
