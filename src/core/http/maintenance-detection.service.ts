import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { OnlineDetector } from '@core/device/online-detector';
import { environment } from '@core/environment/environment';
import { isUnanswered } from '@core/errors/is-unanswered';
import { injectEffects } from '@core/state/effects';
import type { Observable } from 'rxjs';
import {
  BehaviorSubject,
  EMPTY,
  NEVER,
  catchError,
  defer,
  distinctUntilChanged,
  first,
  interval,
  map,
  retry,
  share,
  startWith,
  switchMap,
  take,
  tap,
  timeout,
  timer,
} from 'rxjs';

interface MaintenanceStatus {
  enabled: boolean;
  databaseDown: boolean;
}

/** In ms. */
const RETRY_PAUSE = 2000;
const CHECK_PAUSE = 30_000;

/** Knows whether the service is in maintenance. While it is, a page of its own covers the app. */
@Injectable({ providedIn: 'root' })
export class MaintenanceDetectionService {
  private readonly http = inject(HttpClient);
  private readonly onlineDetector = inject(OnlineDetector);
  private readonly effects = injectEffects();

  readonly statusUrl = `${inject(environment).backendUrlV2}/v1/maintenance`;

  private readonly mode$ = new BehaviorSubject<boolean | null>(null);
  /** Null until the first answer. */
  readonly maintenanceMode = toSignal(this.mode$, { requireSync: true });
  /** Emits once: at once, or when the maintenance is over. */
  readonly whenOpen$: Observable<unknown> = this.mode$.pipe(first(isInMaintenance => !isInMaintenance));

  /** Without a connection silence tells nothing: the question is asked anew when that is back. */
  private readonly answer$ = defer(() => this.onlineDetector.connection$).pipe(
    startWith(true),
    distinctUntilChanged(),
    switchMap(isOnline => (isOnline ? this.ask() : NEVER)),
    take(1),
    tap(isInMaintenance => this.mode$.next(isInMaintenance)),
    share(),
  );

  constructor() {
    const check$ = this.mode$.pipe(
      distinctUntilChanged(),
      switchMap(isInMaintenance => (isInMaintenance ? interval(CHECK_PAUSE) : EMPTY)),
    );
    this.effects.register(check$, () => void this.answer$.subscribe());
  }

  /** Asks the server when subscribed: one question for all who want to know meanwhile. */
  detectMaintenanceMode(): Observable<boolean> {
    return this.answer$;
  }

  /** Three tries, and more while the connection may not work yet. */
  private ask(): Observable<boolean> {
    return this.http.get<MaintenanceStatus>(this.statusUrl).pipe(
      timeout(12_000),
      retry({
        delay: (error: unknown, attempt) => {
          const isWayOpen = !isUnanswered(error) || !this.onlineDetector.isConnectionNew();
          if (attempt > 2 && isWayOpen) throw error;
          return timer(RETRY_PAUSE);
        },
      }),
      map(({ enabled, databaseDown }) => enabled || databaseDown),
      catchError((error: unknown) => {
        console.error('The maintenance status could not be loaded', error);
        // A server that is silent while the device is online is as good as in maintenance. At start the requests of a
        // device without a connection fail before it has told so.
        return this.onlineDetector.connection$.pipe(first(Boolean));
      }),
    );
  }
}
