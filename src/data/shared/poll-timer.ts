import type { Observable } from 'rxjs';
import { interval, switchMap, take, takeUntil } from 'rxjs';

export interface PollTimerOptions {
  /** Begins a series of ticks in place of the running one. */
  start$: Observable<unknown>;
  /** Ends the series. */
  stop$: Observable<unknown>;
  /** Milliseconds before each tick, the first one included. */
  pause: number;
  /** After so many ticks a series ends by itself: what takes longer would keep old phones busy for nothing. */
  maxTicks: number;
}

/** Tells when to ask the server again about something that takes a while. */
export function pollTimer({ start$, stop$, pause, maxTicks }: PollTimerOptions): Observable<unknown> {
  return start$.pipe(switchMap(() => interval(pause).pipe(take(maxTicks), takeUntil(stop$))));
}
