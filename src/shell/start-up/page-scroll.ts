import { Location } from '@angular/common';
import { inject } from '@angular/core';
import type { EntryState } from '@core/navigation/app-location-strategy';
import { NavigationService } from '@core/navigation/navigation.service';
import { getScrollTop } from '@core/navigation/row-place';
import { injectEffects } from '@core/state/effects';
import {
  EMPTY,
  Observable,
  debounce,
  debounceTime,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  of,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';

/** How long a page may grow, in ms, until it counts as too short. */
const SHORT_TIME = 300;
/** After how long without a change, in ms, all rows in view count as drawn. An old phone can need a second for one. */
const SETTLING_TIME = 2000;

/**
 * Begins each page at its top. The router's own way would also jump at each change of the query, where pages keep
 * their tabs and filters. On the way back the browser restores the place, but gives up before a long list is there.
 */
export function injectPageScroll(): void {
  const navigationService = inject(NavigationService);
  const location = inject(Location);
  const getState = () => (location.getState() ?? {}) as EntryState;
  const top$ = navigationService.activeUrl$.pipe(
    map(url => url.split('?')[0]),
    distinctUntilChanged(),
    switchMap(() => (navigationService.isHistoryStep() ? findFormerPlace(getState()) : of(0))),
  );
  injectEffects().register(top$, top => window.scrollTo(0, top));
}

/**
 * Gives the position once the page is tall enough for it, unless somebody uses the page before. While the page stays too
 * short, it gives that of its end: there some lists load their next rows. Rows take their real height as they are drawn,
 * so until then the one that was in view is led back to its place.
 */
function findFormerPlace({ top, row }: EntryState): Observable<number> {
  if (!top) return EMPTY;
  const getEnd = () => document.body.scrollHeight - window.innerHeight;
  const size$ = new Observable<unknown>(subscriber => {
    const observer = new ResizeObserver(sizes => subscriber.next(sizes));
    observer.observe(document.body);
    return () => observer.disconnect();
  });
  const settled$ = size$.pipe(
    filter(() => getEnd() >= top),
    debounceTime(SETTLING_TIME),
  );
  const uses = ['pointerdown', 'wheel', 'keydown'].map(name => fromEvent(window, name));
  return size$.pipe(
    debounce(() => (getEnd() < top ? timer(SHORT_TIME) : of(0))),
    map(() => getScrollTop(row) ?? Math.min(top, getEnd())),
    takeUntil(merge(settled$, timer(5000), ...uses)),
  );
}
