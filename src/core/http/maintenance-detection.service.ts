import { HttpClient } from '@angular/common/http';
import { Injectable, effect, inject, signal, untracked } from '@angular/core';
import { OnlineDetector } from '@core/device/online-detector';
import { environment } from '@core/environment/environment';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { Observable } from 'rxjs';
import { Subject, catchError, defer, finalize, map, retry, take, takeUntil, timeout } from 'rxjs';

interface MaintenanceStatus {
  enabled: boolean;
  databaseDown: boolean;
}

/** When a phone says that it is back online, its first requests may still fail. */
const retryPause = 2000;

/** Knows whether the service is in maintenance, and moves the app to the maintenance page and back. */
@Injectable({ providedIn: 'root' })
export class MaintenanceDetectionService {
  private readonly http = inject(HttpClient);
  private readonly navigationService = inject(NavigationService);
  private readonly onlineDetector = inject(OnlineDetector);
  private readonly statusUrl = `${inject(environment).backendUrlV2}/v1/maintenance`;

  /** Null until the first detection has ended. */
  readonly maintenanceMode = signal<boolean | null>(null);

  private readonly detectionEvent$ = new Subject<void>();

  constructor() {
    effect(() => {
      const maintenanceMode = this.maintenanceMode();
      untracked(() => this.follow(maintenanceMode));
    });
  }

  /**
   * Asks the server when subscribed; the answer lands in `maintenanceMode`. Only the newest detection counts: one that
   * began without a connection would take its failures for maintenance.
   */
  detectMaintenanceMode(): Observable<void> {
    return defer(() => {
      this.detectionEvent$.next();
      return this.detect().pipe(takeUntil(this.detectionEvent$));
    });
  }

  private detect(): Observable<void> {
    return this.http.get<MaintenanceStatus>(this.statusUrl).pipe(
      timeout(12_000),
      retry({ count: 2, delay: retryPause }),
      map(({ enabled, databaseDown }) => enabled || databaseDown),
      catchError((error: unknown) => {
        console.error('The maintenance status could not be loaded', error);
        // A server that is silent while the device is online is as good as in maintenance. At start the requests of a
        // device without a connection fail before it has told so.
        return this.onlineDetector.connection$.pipe(take(1));
      }),
      map(isInMaintenance => this.maintenanceMode.set(isInMaintenance)),
      finalize(() => this.maintenanceMode.update(maintenanceMode => maintenanceMode ?? false)),
    );
  }

  private follow(maintenanceMode: boolean | null): void {
    const { changeUrlEvent$ } = this.navigationService;
    if (maintenanceMode) {
      changeUrlEvent$.next({ url: NavigationRoutes.Maintenance });
    } else if (
      maintenanceMode === false &&
      // At start the answer can be faster than the way to the page.
      this.navigationService.getTargetUrl().includes(NavigationRoutes.Maintenance)
    ) {
      changeUrlEvent$.next({ url: NavigationRoutes.Dashboard });
    }
  }
}
