import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { HttpContext, HttpContextToken } from '@angular/common/http';
import type { Observable } from 'rxjs';

const LIMIT = 60_000;
const HAS_LIMIT = new HttpContextToken<boolean | null>(() => null);

/** For calls that read with a body. */
export const answersSoon = (): HttpContext => new HttpContext().set(HAS_LIMIT, true);
/** For reads that may take their time. */
export const answersLate = (): HttpContext => new HttpContext().set(HAS_LIMIT, false);

/**
 * Ends reads that a silent server leaves open, like those that a lost connection ends: people see a failure and can
 * try again. Downloads may take longer, and to give up on a change would not tell what becomes of it.
 */
export function answerLimitInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const isRead = request.method === 'GET' && request.responseType !== 'blob';
  return next((request.context.get(HAS_LIMIT) ?? isRead) ? request.clone({ timeout: LIMIT }) : request);
}
