import { Location } from '@angular/common';
import { inject } from '@angular/core';
import type { EntryState } from '@core/navigation/app-location-strategy';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import {
  EMPTY,
  Observable,
  debounce,
  distinctUntilChanged,
  fromEvent,
  map,
  merge,
  of,
  switchMap,
  takeUntil,
  takeWhile,
  timer,
} from 'rxjs';

/** How long a page may grow, in ms, until it counts as too short. */
const SHORT_TIME = 300;

/**
 * Begins each page at its top. The router's own way would also jump at each change of the query, where pages keep
 * their tabs and filters. On the way back the browser restores the place, but gives up before a long list is there.
 */
export function injectPageScroll(): void {
  const navigationService = inject(NavigationService);
  const location = inject(Location);
  const getFormerTop = () => (location.getState() as EntryState | null)?.top;
  const top$ = navigationService.activeUrl$.pipe(
    map(url => url.split('?')[0]),
    distinctUntilChanged(),
    switchMap(() => (navigationService.isHistoryStep() ? waitForHeight(getFormerTop()) : of(0))),
  );
  injectEffects().register(top$, top => window.scrollTo(0, top));
}

/**
 * Gives the position once the page is tall enough for it, unless somebody uses the page before. While the page stays too
 * short, it gives that of its end: there some lists load their next rows.
 */
function waitForHeight(top?: number): Observable<number> {
  if (!top) return EMPTY;
  const place$ = new Observable<number>(subscriber => {
    const observer = new ResizeObserver(() =>
      subscriber.next(Math.min(top, document.body.scrollHeight - window.innerHeight)),
    );
    observer.observe(document.body);
    return () => observer.disconnect();
  });
  const uses = ['pointerdown', 'wheel', 'keydown'].map(name => fromEvent(window, name));
  return place$.pipe(
    debounce(place => (place < top ? timer(SHORT_TIME) : of(0))),
    takeWhile(place => place < top, true),
    takeUntil(merge(timer(5000), ...uses)),
  );
}
