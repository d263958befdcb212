import type { Signal } from '@angular/core';
import { Injector, afterNextRender, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import type { Observable } from 'rxjs';
import { filter, fromEvent, map, of, switchMap, take } from 'rxjs';
import { TopPositionService } from '../layout/top-position.service';

/** With the gap below them, in px. */
const FILTERS_HEIGHT = 64;

/**
 * New rows are read from the first one: where that lies behind the filters, which stick to the top of the window, the
 * page scrolls back to it. Gives the rows' `scroll-margin-top`, in px. Where the filters belong to the element that
 * `getRows` names, their height is 0.
 */
export function injectFirstRowView(
  newRows$: Observable<unknown>,
  getRows: () => HTMLElement,
  filtersHeight = FILTERS_HEIGHT,
): Signal<number> {
  const firstRowTop = toSignal(
    inject(TopPositionService).topPositionClass$.pipe(map(top => top + filtersHeight)),
    { initialValue: filtersHeight },
  );
  const isCovered = () => getRows().getBoundingClientRect().top < firstRowTop() - 1;
  const injector = inject(Injector);
  const show = () => {
    if (isCovered()) getRows().scrollIntoView({ behavior: 'instant' });
  };
  // Once they are built: to tell where they stand, the browser would have to lay out an unfinished page.
  injectEffects().register(newRows$.pipe(switchMap(waitForPage)), () =>
    afterNextRender({ read: show }, { injector }),
  );
  return firstRowTop;
}

/** A phone's filter panel holds the page in its place, and puts it back there when it closes. */
function waitForPage(): Observable<unknown> {
  const isHeld = () => document.documentElement.classList.contains('cdk-global-scrollblock');
  return isHeld()
    ? fromEvent(document, 'scroll').pipe(
        filter(() => !isHeld()),
        take(1),
      )
    : of(null);
}
