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
  let query = route.snapshot.queryParams;
  let written: Params | null = null;

  const write = () => {
    if (!written) return;
    const others = Object.entries(query).filter(([name]) => !names.includes(name));
    const queryParams = { ...(keepsOthers && Object.fromEntries(others)), ...written };
    const tree = router.createUrlTree([], { relativeTo: route, queryParams });
    const url = router.serializeUrl(tree);
    if (url !== location.path()) location.replaceState(url, '', location.getState());
  };

  injectEffects().register(router.events.pipe(filter(leavesPageOpen)), event => {
    if (event.id !== opening && leadsHere(event)) {
      const url = event instanceof NavigationEnd ? event.urlAfterRedirects : event.url;
      const { queryParams } = router.parseUrl(url);
      query = queryParams;
      if (bareAddress === 'restart' || names.some(name => name in queryParams)) read(queryParams);
    }
    // The router knows nothing of addresses that it did not open, and puts its own back.
    write();
  });

  return {
    query,
    write: next => {
      written = Object.fromEntries(Object.entries(next).filter(([, value]) => value != null && value !== ''));
      write();
    },
  };
}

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
