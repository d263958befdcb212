import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import type { Observable } from 'rxjs';
import { distinctUntilChanged, filter, fromEvent, map, merge, startWith, withLatestFrom } from 'rxjs';

/**
 * Emits when somebody comes back to the app, or to its window, more than 15 minutes after the last load of what they see
 * there. However often they look, it is never older.
 */
export const createComeback = (load$: Observable<unknown>): Observable<unknown> =>
  merge(fromEvent(document, 'visibilitychange'), fromEvent(window, 'blur'), fromEvent(window, 'focus')).pipe(
    map(() => !document.hidden && document.hasFocus()),
    distinctUntilChanged(),
    withLatestFrom(
      load$.pipe(
        startWith(null),
        map(() => Date.now()),
      ),
    ),
    // A clock that ran ahead may have been put right since.
    filter(([isHere, loadTime]) => isHere && Math.abs(Date.now() - loadTime) > CACHE_LIFETIME_MS),
  );
