import type { Observable } from 'rxjs';
import { distinctUntilChanged, filter, fromEvent, map, merge, pairwise } from 'rxjs';

/** Emits when somebody comes back to the app, or to its window, after more than these milliseconds. */
export const createComeback = (absence: number): Observable<unknown> =>
  merge(fromEvent(document, 'visibilitychange'), fromEvent(window, 'blur'), fromEvent(window, 'focus')).pipe(
    map(() => ({ isAway: document.hidden || !document.hasFocus(), time: Date.now() })),
    distinctUntilChanged((a, b) => a.isAway === b.isAway),
    pairwise(),
    filter(([before, now]) => before.isAway && now.time - before.time > absence),
  );
