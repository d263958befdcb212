import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import type { OnDestroy } from '@angular/core';
import { Component, Injectable, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import type { PagePlace } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import type { TimeScale } from '@data/dashboard/chart/time-scale';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { DASHBOARD_TABS } from '../dashboard-tabs';
import { DashboardHoldingsComponent } from './dashboard-holdings.component';
import type { DashboardFilter, DashboardTab, DashboardTabList } from './dashboard-tab';

const { HOLDINGS, INTEGRATIONS, NFT, INSIGHTS } = DashboardHoldingTab;
const { HIGHEST_VALUE, LABEL_ASC } = HoldingsSortOption;

/** What the page tells the lists, in order: the filter of an address, or a load with its page. */
let log: unknown[];

@Injectable()
class ListState implements OnDestroy {
  readonly filter$ = new BehaviorSubject<DashboardFilter>({});
  readonly place$ = new BehaviorSubject<PagePlace | null>(null);

  ngOnDestroy() {
    log.push('end');
  }

  take(filter: DashboardFilter) {
    this.filter$.next({ ...this.filter$.value, ...filter });
  }
}

@Injectable()
class HoldingsState extends ListState {}

@Injectable()
class NftState extends ListState {}

@Component({
  selector: 'app-list-tab',
  template: `
    <header><ng-content select="[tabsContent]" /></header>
    {{ timeSelection() }}
  `,
})
class ListTab {
  readonly timeSelection = input<TimeScale>();
}

@Component({
  selector: 'app-plain-tab',
  template: `
    <ng-content />
    <footer><ng-content select="[tabsContent]" /></footer>
  `,
})
class PlainTab {}

const listTab = (
  id: DashboardHoldingTab,
  State: typeof ListState,
  stored = {},
  switchFilter?: DashboardFilter,
): DashboardTab => ({
  id,
  component: ListTab,
  providers: [State],
  connectList: (): DashboardTabList => {
    const state = inject(State);
    return {
      filter$: state.filter$,
      place$: state.place$,
      switchFilter,
      filterChangeEvent$: {
        next: filter => {
          log.push([id, filter]);
          state.take(filter);
        },
      },
      getDefaultMeta: () => DEFAULT_META,
      load: ({ filter, meta }) => {
        log.push([id, filter, meta.page]);
        state.take(filter);
      },
      renew: () => undefined,
      getStoredSettings: () => stored,
    };
  },
});

const insights: DashboardTab = { id: INSIGHTS, component: PlainTab };
const holdings = listTab(HOLDINGS, HoldingsState, { isFavorite: true, hasMismatch: false });
const nft = listTab(NFT, NftState, { sortKey: LABEL_ASC }, { isGalleryActive: false });

async function open(address: string, tabs = [insights, nft, holdings], isImportRunning = false) {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideRouter([
        { path: 'dashboard', component: DashboardHoldingsComponent },
        { path: 'refused', component: PlainTab, canActivate: [() => false] },
        { path: 'other', component: PlainTab },
      ]),
      provideTranslateService(),
      { provide: DASHBOARD_TABS, useValue: tabs },
    ],
  });
  TestBed.inject(IS_INITIAL_IMPORT_RUNNING).set(isImportRunning);
  const harness = await RouterTestingHarness.create();
  const host = harness.fixture.nativeElement as HTMLElement;
  const page = {
    harness,
    host,
    getAddress: () => TestBed.inject(Location).path(),
    go: (url: string) => TestBed.inject(Router).navigateByUrl(url),
    getTabs: () => Array.from(host.querySelectorAll('[id^=app_]'), ({ id }) => id.replace('app_', '')),
    async select(id: DashboardHoldingTab) {
      host.querySelector<HTMLElement>(`#app_${id}`)!.click();
      await harness.fixture.whenStable();
    },
  };
  await harness.navigateByUrl(address);
  await harness.fixture.whenStable();
  return page;
}

describe('dashboard-holdings', () => {
  beforeEach(() => (log = []));

  const ownToggles = { isFavorite: true, hasError: false };
  const start = { isGalleryActive: true, sortKey: HIGHEST_VALUE };
  const firstTab = 'isGalleryActive=true&sortKey=highestValue&isFavorite=true&hasError=false&tabId=holdings';

  it.each<[string, string, unknown, string]>([
    ['nothing: the first tab as the user left it', '', [HOLDINGS, { ...start, ...ownToggles }], firstTab],
    [
      'toggles, which win over the stored ones unless they are empty',
      'isFavorite=false&hasError=&sortKey=labelAsc&queryParamsUpdateId=0.5',
      [HOLDINGS, { ...start, sortKey: LABEL_ASC, isFavorite: false, hasError: false }],
      'isFavorite=false&sortKey=labelAsc&isGalleryActive=true&hasError=false&tabId=holdings',
    ],
    [
      'a search, which no stored toggle narrows',
      'tabId=holdings&query=a,b%26c',
      [HOLDINGS, { ...start, query: 'a,b&c' }],
      'query=a,b%26c&isGalleryActive=true&sortKey=highestValue&tabId=holdings',
    ],
    [
      'another tab',
      'tabId=nft&isGalleryActive=false',
      [NFT, { isGalleryActive: false, sortKey: LABEL_ASC }],
      'isGalleryActive=false&sortKey=labelAsc&tabId=nft',
    ],
    [
      'what nobody knows',
      'tabId=shares&sortKey=colour&isFavorite=maybe&isGalleryActive=',
      [HOLDINGS, { ...start, ...ownToggles }],
      firstTab,
    ],
    [
      'a tab that does not exist: the first one, without what was meant for the other',
      'tabId=integrations&query=Coinhub',
      [HOLDINGS, { ...start, ...ownToggles }],
      firstTab,
    ],
  ])('opens an address with %s', async (_name, query, told, address) => {
    const { getAddress } = await open(`/dashboard?${query}`);
    expect(log).toEqual([told]);
    expect(getAddress()).toBe(`/dashboard?${address}`);
  });

  it('leaves the toggles of the former person on this device alone, which would hide entries', async () => {
    const stored = { isFavorite: true, hasMismatch: true, sortKey: LABEL_ASC, userId: 'former' };
    await open('/dashboard', [listTab(HOLDINGS, HoldingsState, stored)]);
    expect(log).toEqual([[HOLDINGS, { ...start, sortKey: LABEL_ASC }]]);
  });

  it('loads the first page at each tap on a tab, and tells the address', async () => {
    const { getAddress, getTabs, select, host } = await open('/dashboard?query=eth');
    expect([getTabs(), host.querySelector('app-list-tab header ui-tabs')]).toEqual([
      [HOLDINGS, NFT, INSIGHTS],
      expect.anything(),
    ]);
    log = [];
    await select(NFT);
    await select(HOLDINGS);
    await select(HOLDINGS);
    const found = [HOLDINGS, { ...start, query: 'eth' }, 1];
    expect(log).toEqual([[NFT, { isGalleryActive: false, sortKey: LABEL_ASC }, 1], found, found]);

    host.querySelector<HTMLElement>('#app_insights')!.focus();
    await select(INSIGHTS);
    expect([getAddress(), document.activeElement?.id]).toEqual(['/dashboard?tabId=insights', 'app_insights']);
    expect(host.querySelector('app-plain-tab footer ui-tabs')).not.toBeNull();
  });

  it('keeps its address when a navigation is refused, and starts anew by an address without a query', async () => {
    const { getAddress, go, select, harness } = await open('/dashboard');
    const scrollTo = vi.spyOn(window, 'scrollTo').mockReturnValue();
    await select(INSIGHTS);
    const seen: string[] = [];
    for (const url of ['/refused', '/dashboard', '/dashboard?tabId=nft&queryParamsUpdateId=1']) {
      await go(url);
      await harness.fixture.whenStable();
      seen.push(getAddress());
    }
    expect(seen).toEqual([
      '/dashboard?tabId=insights',
      `/dashboard?${firstTab}`,
      '/dashboard?isGalleryActive=true&sortKey=labelAsc&tabId=nft',
    ]);
    expect(scrollTo.mock.calls).toEqual([[0, 0]]);

    log = [];
    await go('/other');
    expect([getAddress(), log]).toEqual(['/other', ['end', 'end']]);
  });

  it('shows the integrations while the first import runs, the only tab that can be chosen', async () => {
    const tabs = [holdings, listTab(INTEGRATIONS, NftState)];
    const { select, harness } = await open('/dashboard?tabId=holdings&query=btc', tabs, true);
    await select(HOLDINGS);
    expect(log).toEqual([[INTEGRATIONS, start]]);

    TestBed.inject(IS_INITIAL_IMPORT_RUNNING).set(false);
    await harness.fixture.whenStable();
    await select(HOLDINGS);
    expect(log).toEqual([
      [INTEGRATIONS, start],
      [HOLDINGS, { ...ownToggles, sortKey: HIGHEST_VALUE }, 1],
    ]);
  });

  it('keeps the former tab until the code of the chosen one is there, and its strip when that fails', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    let arrive!: (tab: typeof PlainTab) => void;
    const code = new Promise<typeof PlainTab>(resolve => (arrive = resolve));
    const tabs: DashboardTab[] = [
      holdings,
      { id: NFT, loadComponent: () => Promise.reject(new Error('Failed to fetch the import')) },
      { id: INSIGHTS, loadComponent: () => code },
    ];
    const { select, host, harness } = await open('/dashboard', tabs);
    const getShown = () =>
      ['app-list-tab', 'app-plain-tab', 'ui-load-error'].filter(name => host.querySelector(name));

    host.querySelector<HTMLElement>('#app_insights')!.focus();
    await select(INSIGHTS);
    expect([getShown(), document.activeElement?.id]).toEqual([['app-list-tab'], 'app_insights']);
    arrive(PlainTab);
    await code;
    await harness.fixture.whenStable();
    expect([getShown(), document.activeElement?.id]).toEqual([['app-plain-tab'], 'app_insights']);

    await select(NFT);
    await harness.fixture.whenStable();
    expect([getShown(), host.querySelector('ui-tabs')]).toEqual([['ui-load-error'], expect.anything()]);
    await select(HOLDINGS);
    expect(getShown()).toEqual(['app-list-tab']);
  });
});
