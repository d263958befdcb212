import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject } from '@angular/core';
import { OnlineDetector } from '@core/device/online-detector';
import { isUnanswered } from '@core/errors/is-unanswered';
import type { Observable } from 'rxjs';
import { retry, switchMap, timer } from 'rxjs';
import { isRead } from './answer-limit.interceptor';
import { MaintenanceDetectionService } from './maintenance-detection.service';

/** In ms. */
const PAUSE = 1000;

/**
 * Without a connection the app is covered, and its calls wait: nobody finds failures on the page when the connection is
 * back. Phones are late to tell that it is gone, and early to tell that it is back, so reads that got no answer are sent
 * again. Stands behind what gives a call its token, since another person may have signed in when the wait is over.
 */
export function connectionInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const detector = inject(OnlineDetector);
  // That one has tries of its own.
  if (request.url === inject(MaintenanceDetectionService).statusUrl) return next(request);
  return detector.whenOnline$.pipe(
    switchMap(() => next(request)),
    retry({
      delay: (error: unknown, attempt) => {
        if (isRead(request) && isUnanswered(error) && (attempt === 1 || detector.isConnectionNew())) {
          return timer(PAUSE);
        }
        throw error;
      },
    }),
  );
}
