import type { Observable } from 'rxjs';
import { Observable as Stream, filter, map, merge, take } from 'rxjs';

/** A change that failed, with the very value that asked for it: pages and panels pick out their own. */
export interface FailedChange<Request, Failure = unknown> {
  request: Request;
  error: Failure;
}

/** How a state service takes one kind of change and tells its outcomes, which hand back the very request. */
export interface ChangeEvents<Request> {
  event$: { next(request: Request): void };
  success$: Observable<Request>;
  failure$: Observable<FailedChange<Request>>;
}

/** Sends a change and gives its own outcome, whatever others change meanwhile. */
export function sendChange<Request>(
  request: Request,
  { event$, success$, failure$ }: ChangeEvents<Request>,
): Observable<Request> {
  return new Stream(subscriber => {
    const outcome$ = merge(
      success$.pipe(filter(done => done === request)),
      failure$.pipe(
        filter(failed => failed.request === request),
        map(({ error }): Request => {
          throw error;
        }),
      ),
    );
    const subscription = outcome$.pipe(take(1)).subscribe(subscriber);
    event$.next(request);
    return subscription;
  });
}
