import { inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { injectRequests } from '@core/state/requests';
import type { Observable } from 'rxjs';
import { BehaviorSubject, combineLatest, distinctUntilChanged, map } from 'rxjs';
import type { Load } from './held-data';
import type { FailedChange } from './outcomes';

/** One kind of change on the server. */
export interface Change<Request, Answer> {
  event$: Observable<Request>;
  /** Names the thing that is changed. */
  key: (request: Request) => unknown;
  send: (request: Request) => Observable<Answer>;
  success: (request: Request, answer: Answer) => void;
  /** Carries the text for the user. */
  failure$: { next(failure: FailedChange<Request, string>): void };
  /** That of a failure for which the server gives no reason. */
  failureKey?: string;
}

export interface Changes {
  serve<Request, Answer>(change: Change<Request, Answer>): void;
  /** From the start of the first change until the outcome of the last one under way was told. */
  readonly isBusy$: Observable<boolean>;
  /** The same, and while the list that is changed loads. */
  isBusyOr(load$: Observable<Load>): Observable<boolean>;
}

/** Serves changes for the service that is being created. */
export function injectChanges(): Changes {
  const errorService = inject(ErrorService);
  const requests = injectRequests();
  const busyKinds$ = new BehaviorSubject(0);
  requests.onSessionEnd(() => busyKinds$.next(0));
  const isBusy$ = busyKinds$.pipe(
    map(() => busyKinds$.value > 0),
    distinctUntilChanged(),
  );
  const changes: Changes = {
    serve: ({ event$, key, send, success, failure$, failureKey }) =>
      requests.write(event$, key, {
        busy: isBusy => busyKinds$.next(busyKinds$.value + (isBusy ? 1 : -1)),
        request: send,
        success: (answer, request) => success(request, answer),
        failure: (failure, request) =>
          failure$.next({ request, error: errorService.getErrorMessage(failure, failureKey) }),
      }),
    isBusy$,
    isBusyOr(load$) {
      return combineLatest([load$, isBusy$]).pipe(
        map(([{ loading }, isBusy]) => loading || isBusy),
        distinctUntilChanged(),
      );
    },
  };
  return changes;
}
