import type { Observable } from 'rxjs';
import { endWith, filter, fromEvent, map, merge, skipWhile, switchMap, takeUntil } from 'rxjs';

/** Less than this is a trembling finger, in px. */
const MIN_DISTANCE = 5;

/**
 * Where a finger that moves sideways over the element points, in px from its left, and null when it lifts. A finger
 * that scrolls the page points at nothing. The element must leave vertical panning to the browser (`touch-action`).
 */
export function followFinger(element: HTMLElement): Observable<number | null> {
  const on = (name: string) =>
    fromEvent<PointerEvent>(element, name).pipe(filter(({ pointerType }) => pointerType !== 'mouse'));
  const end$ = merge(on('pointerup'), on('pointercancel'));

  return on('pointerdown').pipe(
    switchMap(start => {
      const isSideways = ({ clientX, clientY }: PointerEvent) =>
        Math.abs(clientX - start.clientX) > Math.max(MIN_DISTANCE, Math.abs(clientY - start.clientY));
      return on('pointermove').pipe(
        skipWhile(move => !isSideways(move)),
        map(({ clientX }) => clientX - element.getBoundingClientRect().left),
        takeUntil(end$),
        endWith(null),
      );
    }),
  );
}
