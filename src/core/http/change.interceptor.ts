import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { HttpContextToken } from '@angular/common/http';
import { inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { Observable } from 'rxjs';
import { filter, finalize, merge, switchMap, take } from 'rxjs';
import { isRead } from './answer-limit.interceptor';

const TURN = new HttpContextToken<Observable<void> | null>(() => null);

/** Browsers let only so much outlive the page. */
const MOST_CHARACTERS = 20_000;

/** Gives a change its turn to take along. Stands before all others: some of them take their time, the captcha for one. */
export function turnInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  request.context.set(TURN, inject(ChangeOrderService).takeTurn());
  return next(request);
}

/**
 * Lets changes reach the server when the app is closed meanwhile. One that was prepared before its turn waits for it
 * here, behind the interceptors that name the user; if the page may end first, it goes out at once.
 */
export function changeInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  // What outlives the page knows no time limit.
  if (isRead(request)) return next(request);
  const send = () => next(isSmall(request) ? request.clone({ keepalive: true }) : request);
  const turn$ = request.context.get(TURN);
  if (!turn$) return send();
  const pageEnd$ = inject(PageEndService).isEnding$.pipe(filter(Boolean));
  if (!['PATCH', 'PUT'].includes(request.method)) {
    return merge(turn$, pageEnd$).pipe(take(1), switchMap(send));
  }
  // If the page stays after all, it goes again in its turn: the one before it may have been slower.
  const early = pageEnd$.pipe(take(1), switchMap(send)).subscribe({ error: () => undefined });
  return turn$.pipe(
    take(1),
    switchMap(send),
    finalize(() => early.unsubscribe()),
  );
}

function isSmall(request: HttpRequest<unknown>): boolean {
  const body = request.serializeBody();
  return body === null || (typeof body === 'string' && body.length <= MOST_CHARACTERS);
}
