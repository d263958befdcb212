import type { MonoTypeOperatorFunction } from 'rxjs';
import { tap } from 'rxjs';

/** Leaves a trace of a failed call, after the words that are given, and passes the failure on. */
export const logFailure = <Answer>(...words: string[]): MonoTypeOperatorFunction<Answer> =>
  tap({ error: (error: unknown) => console.error(...words, error) });
