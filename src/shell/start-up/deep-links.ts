import { inject } from '@angular/core';
import { appUrlOpen$ } from '@core/device/phone/app';
import { closeInAppBrowser } from '@core/device/phone/in-app-browser';
import { callAndForget } from '@core/device/phone/native';
import { environment } from '@core/environment/environment';
import { parseAppAddress } from '@core/navigation/app-address';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';

/** Links to our web pages open the app on the phone; each page is found under the same address here. */
export function injectDeepLinks(): void {
  const { changeUrlEvent$ } = inject(NavigationService);
  const record = inject(environment);
  injectEffects().register(appUrlOpen$, link => {
    // A sign-in at an exchange or by a provider ends with such a link, in the browser above the app.
    callAndForget(closeInAppBrowser());
    const { path, queryParams } = parseAppAddress(link, record) ?? {
      path: NavigationRoutes.Dashboard,
      queryParams: {},
    };
    changeUrlEvent$.next({ url: path, queryParams, isNewVisit: true });
  });
}
