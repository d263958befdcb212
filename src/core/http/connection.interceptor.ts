import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject } from '@angular/core';
import { OnlineDetector } from '@core/device/online-detector';
import { PageEndService } from '@core/device/page-end.service';
import { isUnanswered } from '@core/errors/is-unanswered';
import type { Observable } from 'rxjs';
import { filter, merge, of, retry, switchMap, take, timer } from 'rxjs';
import { isRead, isRepeatable } from './answer-limit.interceptor';
import { MaintenanceDetectionService } from './maintenance-detection.service';

/** In ms. */
const PAUSE = 1000;

/**
 * Without a connection the app is covered, and its calls wait: nobody finds failures on the page when the connection is
 * back. Phones are late to tell that it is gone, and early to tell that it is back, so reads that got no answer are sent
 * again. A change can't be, so it first waits for another answer over a new connection. Stands behind what gives a call
 * its token, since another person may have signed in when the wait is over.
 */
export function connectionInterceptor(
  request: HttpRequest<unknown>,
  next: HttpHandlerFn,
): Observable<HttpEvent<unknown>> {
  const detector = inject(OnlineDetector);
  const maintenance = inject(MaintenanceDetectionService);
  // That one has tries of its own.
  if (request.url === maintenance.statusUrl) return next(request);
  const { isEnding$ } = inject(PageEndService);
  const whenWorking$ = merge(
    maintenance.detectMaintenanceMode().pipe(switchMap(() => maintenance.whenOpen$)),
    // There is no later.
    isEnding$.pipe(filter(Boolean)),
  ).pipe(take(1));
  return detector.whenOnline$.pipe(
    switchMap(() => (!isRead(request) && detector.isConnectionNew() ? whenWorking$ : of(true))),
    switchMap(() => next(request)),
    retry({
      delay: (error: unknown, attempt) => {
        const isWorthIt = attempt === 1 || (isRepeatable(request) && detector.isConnectionNew());
        if (isRead(request) && isUnanswered(error) && isWorthIt) return timer(PAUSE);
        throw error;
      },
    }),
  );
}
