import type { MonoTypeOperatorFunction } from 'rxjs';
import { tap } from 'rxjs';

/** Leaves a trace of a failed call and passes the failure on. */
export const logFailure = <Answer>(): MonoTypeOperatorFunction<Answer> =>
  tap({ error: (error: unknown) => console.error(error) });
