import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { of, retry, switchMap, throwError } from 'rxjs';
import { isRead } from './answer-limit.interceptor';
import { getBackEnd } from './back-end';
import { MaintenanceDetectionService } from './maintenance-detection.service';

/**
 * A main API that answers with more than a plain server error may be in maintenance: the app asks. While it is, calls
 * wait for its end, so that nobody finds failures on the page when that is uncovered again.
 */
export function maintenanceInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const detection = inject(MaintenanceDetectionService);
  if (getBackEnd(request.url, inject(environment)) !== 'main' || request.url === detection.statusUrl) {
    return next(request);
  }
  return detection.whenOpen$.pipe(
    switchMap(() => next(request)),
    retry({
      delay: (error: unknown) => {
        const fail$ = throwError(() => error);
        if (!(error instanceof HttpErrorResponse) || error.status <= 500) return fail$;
        const answer$ = detection.detectMaintenanceMode();
        if (!isRead(request)) {
          // Nobody knows what became of a change.
          answer$.subscribe();
          return fail$;
        }
        return answer$.pipe(switchMap(isInMaintenance => (isInMaintenance ? of(true) : fail$)));
      },
    }),
  );
}
