import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Injector, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { from, switchMap } from 'rxjs';

/** Adds a captcha token to the calls that the back ends protect against automated use. */
export function recaptchaInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const { recaptchaSiteKey, recaptchaProtectedEndpoints } = inject(environment);
  const isProtected = recaptchaProtectedEndpoints.some(
    ({ url, method }) => request.url.includes(url) && method === request.method,
  );
  if (!recaptchaSiteKey || !isProtected) {
    return next(request);
  }
  const action = request.url.split('/').filter(Boolean).at(-1) ?? 'execute';
  const injector = inject(Injector);
  return from(import('./recaptcha.service')).pipe(
    switchMap(file => injector.get(file.RecaptchaService).getToken(recaptchaSiteKey, action)),
    switchMap(token => next(request.clone({ setHeaders: { 'g-recaptcha-response': token } }))),
  );
}
