import { inject } from '@angular/core';
import { createComeback } from '@core/device/comeback';
import { environment } from '@core/environment/environment';
import { injectEffects } from '@core/state/effects';
import { IntercomService } from '@core/support-chat/intercom.service';
import { AssetService } from '@data/balances/asset.service';
import { delay, distinctUntilChanged, filter } from 'rxjs';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { DashboardInterfaceService } from './dashboard-interface.service';
import { IntegrationInterfaceService } from './integration-interface.service';
import { ReportInterfaceService } from './report-interface.service';
import { UserInterfaceService } from './user-interface.service';

/** What the app does by itself when somebody comes or goes. The order decides who acts first on one emission. */
export function injectAppEffects(): void {
  const { app } = inject(environment);
  const assets = inject(AssetService);
  const integrations = inject(IntegrationInterfaceService);
  const user = inject(UserInterfaceService);
  const reports = inject(ReportInterfaceService);
  const dashboard = inject(DashboardInterfaceService);
  const chat = inject(IntercomService);
  const session = inject(UserAuthenticationStateService);
  const effects = injectEffects();

  // A turn later: the sign-in that tells us has not stored its token yet.
  const isThere$ = user.isUserLoggedIn$.pipe(
    filter(Boolean),
    delay(0),
    filter(() => !!session.getAuthorization()),
  );
  effects.register(isThere$, () => {
    assets.loadFiatBasketsEvent$.next();
    if (app !== 'qy-kor-app') {
      reports.loadCalculationStatusEvent$.next();
    }
  });

  // Syncs need it, and a tab that is older than the last release can't load it any more.
  effects.register(isThere$.pipe(delay(5000)), () => {
    import('@core/http/recaptcha.service').catch(() => undefined);
  });

  // A calculation may have ended on another device.
  effects.register(createComeback(reports.loadCalculationStatusEvent$), () => {
    if (app !== 'qy-kor-app' && session.getAuthorization()) reports.loadCalculationStatusEvent$.next();
  });

  effects.register(user.logoutEvent$, () => {
    user.clearCache();
    integrations.clearCache();
    reports.stopCalculationStatusPollingEvent$.next({});
    dashboard.getAllDashboardChartCancelEvent$.next();
  });

  // No settings means that the user has gone. The next one may be the same, and gets the chat again.
  const chatUser$ = user.settings$.pipe(distinctUntilChanged((a, b) => a?.userId === b?.userId));
  effects.register(chatUser$, settings => {
    if (settings) {
      const { userId, email, firstname, lastname } = settings;
      chat.initializeIntercomEvent$.next({
        userId: String(userId),
        email,
        name: `${firstname ?? ''} ${lastname ?? ''}`,
      });
    } else {
      chat.logoutIntercomEvent$.next();
    }
  });
  effects.register(user.language$.pipe(filter(Boolean)), language => chat.setLanguageEvent$.next(language));
}
