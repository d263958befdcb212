import type { Observable } from 'rxjs';
import {
  delay,
  endWith,
  filter,
  fromEvent,
  ignoreElements,
  map,
  merge,
  of,
  skipWhile,
  switchMap,
} from 'rxjs';
import { takeUntil, tap } from 'rxjs';

/** A finger that rests this long wants to see something, in ms. */
const HOLD = 150;

/**
 * Where a finger points on the element, in px from its left, and null when it lifts. A finger that scrolls the page
 * or only taps points at nothing. The element must leave vertical panning to the browser (`touch-action: pan-y`).
 *
 * All touches on the element belong to this function: nobody else, inside or around the element, sees them.
 */
export function followFinger(element: HTMLElement): Observable<number | null> {
  const on = (name: string) =>
    fromEvent<PointerEvent>(element, name).pipe(filter(({ pointerType }) => pointerType !== 'mouse'));
  const toX = ({ clientX }: PointerEvent) => clientX - element.getBoundingClientRect().left;
  const end$ = merge(on('pointerup'), on('pointercancel'));

  const finger$ = on('pointerdown').pipe(
    // Else a tap is followed by the mouse events of a mouse that never leaves.
    tap(start => start.preventDefault()),
    switchMap(start => {
      const isScrolling = ({ clientX, clientY }: PointerEvent) =>
        Math.abs(clientX - start.clientX) <= Math.abs(clientY - start.clientY);
      return merge(of(start).pipe(delay(HOLD)), on('pointermove').pipe(skipWhile(isScrolling))).pipe(
        map(toX),
        takeUntil(end$),
        endWith(null),
      );
    }),
  );
  const claim$ = fromEvent(element, 'touchstart', { capture: true, passive: true }).pipe(
    tap(touch => touch.stopImmediatePropagation()),
    ignoreElements(),
  );
  return merge(claim$, finger$);
}
