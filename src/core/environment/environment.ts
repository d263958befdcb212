import { InjectionToken } from '@angular/core';
import { deployment } from './deployment';
import type { EnvironmentRecord } from './environment-record';
import { MainMenuItemId, UserMenuItemId } from './menu-item-id';

/**
 * The main edition, for phones or browsers. Other builds differ in this record alone. Services read it through the
 * `environment` key, so that tests can bind another; constants and pure functions import it.
 */
export const environmentRecord: EnvironmentRecord = {
  ...deployment,
  version: '2.53.25',
  hmr: false,
  mainMenuItemIds: [
    MainMenuItemId.Dashboard,
    MainMenuItemId.Transactions,
    MainMenuItemId.Report,
    MainMenuItemId.UnrealizedGains,
    MainMenuItemId.AddIntegration,
    MainMenuItemId.Calculate,
  ],
  userMenuItemIds: [
    UserMenuItemId.ACCOUNT_SETTINGS,
    UserMenuItemId.OPEN_AI_CHAT,
    UserMenuItemId.HELP_CENTER,
    UserMenuItemId.DISCORD,
    UserMenuItemId.FORUM,
  ],
  comingSoonExchanges: [140],
  netlifyBuildId: 'undefined',
  recaptchaProtectedEndpoints: [
    { url: '/v1/users/resetPassword', method: 'POST' },
    { url: '/v1/users/resetPassword', method: 'PATCH' },
    { url: '/v1/users/register', method: 'POST' },
    { url: '/v1/integrations', method: 'POST' },
    { url: '/v2/integrations', method: 'POST' },
  ],
  platform: BUILD_PLATFORM,
  app: 'qy-mobile-app',
  hasSharedAccessSettings: true,
};

export const environment = new InjectionToken<EnvironmentRecord>('environment', {
  providedIn: 'root',
  factory: () => environmentRecord,
});
