import { Subject } from 'rxjs';
import { pollTimer } from './poll-timer';

describe('pollTimer', () => {
  it('ticks after each pause, counts anew after a start, and ends at its maximum or a stop', () => {
    vi.useFakeTimers();
    const start$ = new Subject<void>();
    const stop$ = new Subject<void>();
    const tick = vi.fn();
    const subscription = pollTimer({ start$, stop$, pause: 1000, maxTicks: 3 }).subscribe(tick);
    const ticksWithin = (time: number) => {
      tick.mockClear();
      vi.advanceTimersByTime(time);
      return tick.mock.calls.length;
    };
    start$.next();
    expect(ticksWithin(2500)).toBe(2);
    start$.next();
    expect(ticksWithin(999)).toBe(0);
    expect(ticksWithin(60_000)).toBe(3);
    start$.next();
    expect(ticksWithin(1000)).toBe(1);
    stop$.next();
    expect(ticksWithin(60_000)).toBe(0);
    subscription.unsubscribe();
    vi.useRealTimers();
  });
});
