import type { MonoTypeOperatorFunction } from 'rxjs';
import { map, merge, take, timer } from 'rxjs';
import { runToEnd } from './run-to-end';

const PATIENCE = 60_000;

/**
 * For changes whose outcome can be asked for: emits after a minute also when the server is silent. The request itself
 * runs to its end.
 */
export const giveUpWaiting = (): MonoTypeOperatorFunction<unknown> => change$ =>
  merge(change$.pipe(runToEnd()), timer(PATIENCE).pipe(map(() => null))).pipe(take(1));
