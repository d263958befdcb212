import type { UserSettingsEdit } from '@data/user/settings/user-settings-edit';

/** The cards of the settings page. */
export enum UserSettingsForm {
  AccountSettings = 'AccountSettings',
  GeographicalSettings = 'GeographicalSettings',
  SystemSettings = 'SystemSettings',
  UserPreferences = 'UserPreferences',
  DangerZone = 'DangerZone',
}

/** What somebody has edited, and where. */
export interface UserSettingsChange {
  value: UserSettingsEdit;
  trigger: UserSettingsForm;
}
