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
import { injectEffects } from '@core/state/effects';
import { filter } from 'rxjs';

export interface PageAddressOptions {
  /** The parameters that this page reads and writes. */
  names: readonly string[];
  /** Takes what a navigation to the open page asks for; lists stand for repeated parameters. */
  read: (query: Params) => void;
  /** What a navigation without any of them means: the page as it is, which is the rule, or as it starts. */
  bareAddress?: 'keep' | 'restart';
  /** Parameters of other pages stay in the address. */
  keepsOthers?: boolean;
}

export interface PageAddress {
  /** What the opening navigation asks for. */
  readonly query: Params;
  /**
   * Makes the address lead back to what is shown, without a navigation: no guard runs, and the history gets no entry.
   * Parameters without a value are left out.
   */
  write(query: Params): void;
}

/**
 * Servers refuse addresses that are much longer, and a reload asks one for it. Then the lists move from the address into
 * the state of its history entry, which a reload and the browser's back button bring back too.
 */
const LONGEST_ADDRESS = 2000;
const LISTS_STATE = 'pageLists';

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
  const readLists = () => (location.getState() as Params | null)?.[LISTS_STATE] as Params | undefined;
  let query: Params = { ...route.snapshot.queryParams, ...readLists() };
  let written: Params | null = null;

  const write = () => {
    if (!written) return;
    const others = Object.entries(query).filter(([name]) => !names.includes(name));
    const queryParams = { ...(keepsOthers && Object.fromEntries(others)), ...written };
    const url = toUrl(queryParams);
    const isTooLong = url.length > LONGEST_ADDRESS;
    if (!isTooLong && !readLists() && url === location.path()) return;
    const state = {
      ...(location.getState() as object),
      [LISTS_STATE]: isTooLong ? pick(queryParams, Array.isArray) : undefined,
    };
    location.replaceState(
      isTooLong ? toUrl(pick(queryParams, value => !Array.isArray(value))) : url,
      '',
      state,
    );
  };

  injectEffects().register(router.events.pipe(filter(leavesPageOpen)), event => {
    if (event.id !== opening && leadsHere(event)) {
      const url = event instanceof NavigationEnd ? event.urlAfterRedirects : event.url;
      // The state belongs to the address that the browser shows.
      const lists = location.isCurrentPathEqualTo(url) ? readLists() : undefined;
      const queryParams = { ...router.parseUrl(url).queryParams, ...lists };
      query = queryParams;
      const isBare = !names.some(name => name in queryParams);
      if (!isBare || bareAddress === 'restart') read(queryParams);
      if (isBare && bareAddress === 'restart') window.scrollTo(0, 0);
    }
    // The router knows nothing of addresses that it did not open, and puts its own back.
    write();
  });

  return {
    query,
    write: next => {
      written = pick(next, value => value != null && value !== '');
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
