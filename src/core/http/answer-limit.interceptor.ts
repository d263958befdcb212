import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { HttpContext, HttpContextToken, HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import { LostAnswersService } from '@core/errors/lost-answers.service';
import type { Observable } from 'rxjs';
import { catchError } from 'rxjs';

const LIMIT = 60_000;
const HAS_LIMIT = new HttpContextToken<boolean | null>(() => null);
const IS_REPEATABLE = new HttpContextToken(() => true);

/** For calls that read with a body. */
export const answersSoon = (): HttpContext => new HttpContext().set(HAS_LIMIT, true);
/** For calls that read with a password or code: after a few of them servers lock people out. */
export const answersSignIn = (): HttpContext => answersSoon().set(IS_REPEATABLE, false);
/** For reads that may take their time. */
export const answersLate = (): HttpContext => new HttpContext().set(HAS_LIMIT, false);

/** Whether a call changes nothing on the server: it can be sent again without harm. */
export const isRead = ({ method, context }: HttpRequest<unknown>): boolean =>
  method === 'GET' || context.get(HAS_LIMIT) !== null;

/** Whether a read can be sent again and again. */
export const isRepeatable = ({ context }: HttpRequest<unknown>): boolean => context.get(IS_REPEATABLE);

/**
 * Ends reads that a silent server leaves open, like those that a lost connection ends: people see a failure and can
 * try again. Downloads may take longer, and to give up on a change would not tell what becomes of it. Neither does a
 * change whose answer gets lost: it fails as one that may have been stored. So does one that a proxy answers by itself.
 */
export function answerLimitInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const hasLimit = request.context.get(HAS_LIMIT);
  if (!isRead(request)) {
    const { lostAnswer$ } = inject(LostAnswersService);
    return next(request).pipe(
      catchError((error: unknown) => {
        const isLost = error instanceof HttpErrorResponse && tellsNothing(error);
        const failure = isLost ? new LostAnswerError(error) : error;
        if (failure instanceof LostAnswerError) lostAnswer$.next(failure);
        throw failure;
      }),
    );
  }
  return next((hasLimit ?? request.responseType !== 'blob') ? request.clone({ timeout: LIMIT }) : request);
}

/** Without a status, with a proxy's own, or with a good one that came with a page in place of data. */
const tellsNothing = ({ status }: HttpErrorResponse): boolean =>
  status < 300 || (status > 500 && status !== 503);
