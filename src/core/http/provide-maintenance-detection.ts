import { provideHttpClient, withInterceptors } from '@angular/common/http';
import type { EnvironmentProviders } from '@angular/core';
import { inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { MaintenanceDetectionService } from './maintenance-detection.service';
import { maintenanceInterceptor } from './maintenance.interceptor';

/**
 * Asks for the maintenance status once at start, without holding the start up. The interceptor joins those of the
 * app's other `provideHttpClient()`.
 */
export function provideMaintenanceDetection(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideHttpClient(withInterceptors([maintenanceInterceptor])),
    provideAppInitializer(() => {
      inject(MaintenanceDetectionService).detectMaintenanceMode().subscribe();
    }),
  ]);
}
