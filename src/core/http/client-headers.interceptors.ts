import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { getBackEnd, isTrustedAddress } from './back-end';

/** Tells our back ends which client is calling. */
export function apiHeadersInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const settings = inject(environment);
  return next(
    isTrustedAddress(request.url, settings)
      ? request.clone({ setHeaders: { Accept: 'application/json', 'X-Frontend-Version': settings.version } })
      : request,
  );
}

/** Tells our back ends which page the call came from, without what signs people in or changes their password. */
export function frontendUrlInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const page = window.location.href.replace(/\?.*|(\/reset-password)\/.*/, '$1');
  return next(
    getBackEnd(request.url, inject(environment))
      ? request.clone({ setHeaders: { 'X-Frontend-Url': page } })
      : request,
  );
}
