import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { tap } from 'rxjs';
import { getBackEnd } from './back-end';
import { MaintenanceDetectionService } from './maintenance-detection.service';

/** A main API that answers with more than a plain server error is down: the whole client goes into maintenance. */
export function maintenanceInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const { maintenanceMode } = inject(MaintenanceDetectionService);
  const isMainApi = getBackEnd(request.url, inject(environment)) === 'main';
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (isMainApi && error instanceof HttpErrorResponse && error.status > 500) {
          maintenanceMode.set(true);
        }
      },
    }),
  );
}
