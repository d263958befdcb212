import type { MonoTypeOperatorFunction } from 'rxjs';
import { ReplaySubject, share } from 'rxjs';

/**
 * For changes that a page starts itself: once sent, the request runs to its end, also when the page is left before
 * the answer. However many listen, it is sent once.
 */
export const runToEnd = <Answer>(): MonoTypeOperatorFunction<Answer> =>
  share({
    connector: () => new ReplaySubject<Answer>(1),
    resetOnComplete: false,
    resetOnError: false,
    resetOnRefCountZero: false,
  });
