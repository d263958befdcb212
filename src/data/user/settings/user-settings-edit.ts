import type { UserPreferences, UserSettings } from './user-settings';

type EditableSettings = Pick<
  UserSettings,
  | 'firstname'
  | 'lastname'
  | 'addressLine1'
  | 'addressLine2'
  | 'city'
  | 'state'
  | 'zip'
  | 'language'
  | 'timezone'
  | 'referralPartner'
  | 'hideBalancesLtValue'
>;

/** What somebody has edited, and nothing else: the members that are here are saved, also when they look unchanged. */
export type UserSettingsEdit = Partial<EditableSettings> & {
  preferences?: Partial<UserPreferences>;
  /** Makes a copy of all settings an error: it would undo changes that are on their way. */
  userId?: never;
};

/**
 * The members that a save of the edit carries. The preferences, the threshold among them, go as a whole, since the
 * server may replace them. Until the first-run setup is complete they don't go at all: they would count as the setup.
 */
export function toSavedMembers(
  settings: UserSettings | null,
  { hideBalancesLtValue, preferences, ...edit }: UserSettingsEdit,
): Partial<UserSettings> {
  if (!settings?.setupCompleted || (hideBalancesLtValue === undefined && !preferences)) {
    return edit;
  }
  return {
    ...edit,
    hideBalancesLtValue: hideBalancesLtValue ?? settings.hideBalancesLtValue,
    preferences: { ...settings.preferences, ...preferences },
  };
}
