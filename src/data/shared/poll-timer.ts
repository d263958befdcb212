import type { Observable } from 'rxjs';
import { switchMap, take, takeUntil, timer } from 'rxjs';

export interface PollTimerOptions {
  /** Begins a series of ticks in place of the running one. */
  start$: Observable<unknown>;
  /** Ends the series. */
  stop$: Observable<unknown>;
  /** Milliseconds before each tick, the first one included. */
  pause: number;
  /** Another pause before the first tick. */
  firstPause?: number;
  /** After so many ticks a series ends by itself: what takes longer would keep old phones busy for nothing. */
  maxTicks: number;
}

/** Tells when to ask the server again about something that takes a while. */
export function pollTimer({
  start$,
  stop$,
  pause,
  firstPause = pause,
  maxTicks,
}: PollTimerOptions): Observable<unknown> {
  return start$.pipe(switchMap(() => timer(firstPause, pause).pipe(take(maxTicks), takeUntil(stop$))));
}
