import type { NavigationRoutes } from '@core/navigation/navigation-routes';

/** The pages of the user area. */
export enum SettingsSidebarKey {
  AccountSettings = 'account-settings',
  Notifications = 'notifications',
  Organizations = 'organizations',
}

export interface SettingsSidebarOption {
  key: SettingsSidebarKey;
  /** A translation key. */
  label: string;
  navigationUrl: NavigationRoutes;
}
