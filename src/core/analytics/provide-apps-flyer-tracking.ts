import type { EnvironmentProviders } from '@angular/core';
import { inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { startInstallAttribution } from '@core/device/phone/install-attribution';
import { environment } from '@core/environment/environment';
import { AppsFlyerTrackingService } from './apps-flyer-tracking.service';
import { TrackingService } from './tracking.service';

/** Counts installs in production builds. The app starts without waiting for it, and whatever becomes of it. */
export const provideAppsFlyerTracking = (): EnvironmentProviders =>
  makeEnvironmentProviders([
    { provide: TrackingService, useExisting: AppsFlyerTrackingService },
    provideAppInitializer(() => {
      const { production, appsFlyer } = inject(environment);
      if (!production) {
        return;
      }
      if (!appsFlyer) {
        console.error('AppsFlyer configuration is missing');
        return;
      }
      startInstallAttribution(appsFlyer).catch((error: unknown) =>
        console.error('AppsFlyer initialization failed', error),
      );
    }),
  ]);
