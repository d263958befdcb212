import { HttpClient } from '@angular/common/http';
import { Injectable, effect, inject, signal, untracked } from '@angular/core';
import { OnlineDetector } from '@core/device/online-detector';
import { environment } from '@core/environment/environment';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { Observable } from 'rxjs';
import { catchError, finalize, map, retry, take, timeout } from 'rxjs';

interface MaintenanceStatus {
  enabled: boolean;
  databaseDown: boolean;
}

/** Knows whether the service is in maintenance, and moves the app to the maintenance page and back. */
@Injectable({ providedIn: 'root' })
export class MaintenanceDetectionService {
  private readonly http = inject(HttpClient);
  private readonly navigationService = inject(NavigationService);
  private readonly onlineDetector = inject(OnlineDetector);
  private readonly statusUrl = `${inject(environment).backendUrlV2}/v1/maintenance`;

  /** Null until the first detection has ended. */
  readonly maintenanceMode = signal<boolean | null>(null);

  constructor() {
    effect(() => {
      const maintenanceMode = this.maintenanceMode();
      untracked(() => this.follow(maintenanceMode));
    });
  }

  /** Asks the server when subscribed; the answer lands in `maintenanceMode`. */
  detectMaintenanceMode(): Observable<void> {
    return this.http.get<MaintenanceStatus>(this.statusUrl).pipe(
      timeout(12_000),
      retry(2),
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
