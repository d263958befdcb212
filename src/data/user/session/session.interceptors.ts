import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { isTrustedAddress } from '@core/http/back-end';
import { UserStatus } from '@core/navigation/navigation-routes';
import type { Observable } from 'rxjs';
import { tap } from 'rxjs';
import { OTHER_AUTHORIZATION } from './authorization';
import { UserAuthenticationStateService } from './user-authentication-state.service';

const HEADER = 'Authorization';

/** Shows the access token to our back ends, and to them alone: pictures and files come from addresses of others. */
export function userAuthInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const session = inject(UserAuthenticationStateService);
  const authorization = request.context.get(OTHER_AUTHORIZATION) ?? session.getAuthorization();
  return next(
    authorization && isTrustedAddress(request.url, inject(environment))
      ? request.clone({ setHeaders: { [HEADER]: authorization } })
      : request,
  );
}

/**
 * Ends the session when the server refuses its token. Stands behind `userAuthInterceptor`, so that it sees the token:
 * a load from before the sign-in, or one with a former token, says nothing about the session of now.
 */
export function httpErrorInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const session = inject(UserAuthenticationStateService);
  const sent = request.headers.get(HEADER);
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        const isRefused = error instanceof HttpErrorResponse && error.status === 401;
        if (isRefused && sent && sent === session.getAuthorization()) {
          session.handleRefusal(() =>
            session.logoutEvent$.next({ status: UserStatus.SESSION_EXPIRED, skipRedirect: false }),
          );
        }
      },
    }),
  );
}
