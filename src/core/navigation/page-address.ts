import { Location } from '@angular/common';
import { inject } from '@angular/core';
import type { Event, Params } from '@angular/router';
import {
  ActivatedRoute,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  Router,
} from '@angular/router';
import type { PagePlace } from '@core/paging/page-meta';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import { filter } from 'rxjs';

export interface PageAddressOptions {
  /** The parameters that this page reads and writes. */
  names: readonly string[];
  /**
   * Takes what a navigation to the open page asks for; lists stand for repeated parameters. A step back also brings the
   * page where its list was left.
   */
  read: (query: Params, place?: PagePlace) => void;
  /** What a navigation without any of them means: the page as it is, which is the rule, or as it starts. */
  bareAddress?: 'keep' | 'restart';
  /** Parameters of other pages stay in the address. */
  keepsOthers?: boolean;
}

export interface PageAddress {
  /** What the opening navigation asks for. */
  readonly query: Params;
  readonly place?: PagePlace;
  /**
   * Makes the address lead back to what is shown, without a navigation: no guard runs, and the history gets no entry.
   * Parameters without a value are left out. The page of a list stands in the entry of the history alone: who follows
   * the address later would find other rows there.
   */
  write(query: Params, place?: PagePlace): void;
}

/** What the entry of the history holds beside the address. A reload and the browser's back button bring it back too. */
interface EntryContent {
  pageLists?: Params;
  pagePlace?: PagePlace;
}

/**
 * Servers refuse addresses that are much longer, and a reload asks one for it. Then the lists move from the address into
 * its history entry.
 */
const LONGEST_ADDRESS = 2000;

/** The address of the page whose service is being created, as a memory of what it shows. */
export function injectPageAddress({
  names,
  read,
  bareAddress = 'keep',
  keepsOthers = false,
}: PageAddressOptions): PageAddress {
  const route = inject(ActivatedRoute);
  const router = inject(Router);
  const location = inject(Location);
  const opening = router.currentNavigation()?.id;
  const toUrl = (queryParams: Params) =>
    router.serializeUrl(router.createUrlTree([], { relativeTo: route, queryParams }));
  const getEntry = () => (location.getState() ?? {}) as EntryContent;
  const { pageLists, pagePlace: openingPlace } = getEntry();
  let query: Params = { ...route.snapshot.queryParams, ...pageLists };
  let written: Params | null = null;
  let place: PagePlace | undefined;

  const write = () => {
    if (!written) return;
    const others = Object.entries(query).filter(([name]) => !names.includes(name));
    const queryParams = { ...(keepsOthers && Object.fromEntries(others)), ...written };
    const url = toUrl(queryParams);
    const isTooLong = url.length > LONGEST_ADDRESS;
    const entry = getEntry();
    const isSame = url === location.path() && isEqual(place, entry.pagePlace);
    if (!isTooLong && !entry.pageLists && isSame) return;
    const content: EntryContent = {
      pageLists: isTooLong ? pick(queryParams, Array.isArray) : undefined,
      pagePlace: place,
    };
    location.replaceState(isTooLong ? toUrl(pick(queryParams, value => !Array.isArray(value))) : url, '', {
      ...entry,
      ...content,
    });
  };

  injectEffects().register(router.events.pipe(filter(leavesPageOpen)), event => {
    if (event.id !== opening && leadsHere(event)) {
      const url = event instanceof NavigationEnd ? event.urlAfterRedirects : event.url;
      // The state belongs to the address that the browser shows.
      const entry = location.isCurrentPathEqualTo(url) ? getEntry() : {};
      const queryParams = { ...router.parseUrl(url).queryParams, ...entry.pageLists };
      query = queryParams;
      const isBare = !names.some(name => name in queryParams);
      if (!isBare || bareAddress === 'restart') read(queryParams, entry.pagePlace);
      if (isBare && bareAddress === 'restart') window.scrollTo(0, 0);
    }
    // The router knows nothing of addresses that it did not open, and puts its own back.
    write();
  });

  return {
    query,
    place: openingPlace,
    write: (next, nextPlace) => {
      written = pick(next, value => value != null && value !== '');
      place = nextPlace;
      write();
    },
  };
}

const pick = (params: Params, isWanted: (value: unknown) => boolean): Params =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => isWanted(value)));

/** A navigation that repeats the opening address is skipped by the router, although the page may show something else. */
const leadsHere = (event: Event): event is NavigationEnd | NavigationSkipped =>
  event instanceof NavigationEnd || event instanceof NavigationSkipped;

/** Not while another navigation is on its way: it owns the address. */
const leavesPageOpen = (
  event: Event,
): event is NavigationEnd | NavigationSkipped | NavigationError | NavigationCancel =>
  event instanceof NavigationEnd ||
  event instanceof NavigationSkipped ||
  event instanceof NavigationError ||
  (event instanceof NavigationCancel &&
    event.code !== NavigationCancellationCode.Redirect &&
    event.code !== NavigationCancellationCode.SupersededByNewNavigation);
