import type { UserPreferences, UserSettings } from './user-settings';

/** The members that a save changes; the preferences count one by one. */
export interface UserSettingsChange {
  settings: Partial<UserSettings>;
  preferences: Partial<UserPreferences>;
}

/** A page saves a copy of everything it shows. This tells what the user did to it. */
export function getSettingsChange(shown: UserSettings | null, wanted: UserSettings): UserSettingsChange {
  return {
    settings: getDifference(shown, wanted),
    preferences: getDifference(shown?.preferences, wanted.preferences),
  };
}

export function applySettingsChange(settings: UserSettings, change: UserSettingsChange): UserSettings {
  return {
    ...settings,
    ...change.settings,
    preferences: { ...settings.preferences, ...change.preferences },
  };
}

function getDifference<T extends object>(former: T | null | undefined, wanted: T): Partial<T> {
  const changes = Object.entries(wanted).filter(([name, value]) => former?.[name as keyof T] !== value);
  return Object.fromEntries(changes) as Partial<T>;
}
