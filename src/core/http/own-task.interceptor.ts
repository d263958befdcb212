import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { nextTask } from '@core/turns/turns';
import type { Observable } from 'rxjs';
import { defer, switchMap } from 'rxjs';

/**
 * Sends each read in a task of its own. To send one takes an old phone a hundredth of a second, and a page that opens
 * asks for many at once. Changes go out with the tap that makes them.
 */
export function ownTaskInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  return request.method === 'GET'
    ? defer(() => nextTask()).pipe(switchMap(() => next(request)))
    : next(request);
}
