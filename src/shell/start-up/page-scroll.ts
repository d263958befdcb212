import { Location } from '@angular/common';
import { inject } from '@angular/core';
import type { EntryState } from '@core/navigation/app-location-strategy';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import {
  EMPTY,
  Observable,
  distinctUntilChanged,
  fromEvent,
  map,
  merge,
  of,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';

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

/** Gives the position once the page is tall enough for it, unless somebody uses the page before. */
function waitForHeight(top?: number): Observable<number> {
  if (!top) return EMPTY;
  const isTall$ = new Observable<number>(subscriber => {
    const observer = new ResizeObserver(() => {
      if (document.body.scrollHeight >= top + window.innerHeight) subscriber.next(top);
    });
    observer.observe(document.body);
    return () => observer.disconnect();
  });
  const uses = ['pointerdown', 'wheel', 'keydown'].map(name => fromEvent(window, name));
  return isTall$.pipe(take(1), takeUntil(merge(timer(5000), ...uses)));
}
