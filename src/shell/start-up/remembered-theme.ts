import { inject } from '@angular/core';
import { callAndForget } from '@core/device/phone/native';
import { setSystemBars } from '@core/device/phone/system-bars';
import { injectEffects } from '@core/state/effects';
import { UserTheme } from '@core/vocabulary/user';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';

/** The index page reads it too, before this code is there. */
const storageKey = 'qy-theme';

/**
 * Starts in the theme of the last time. The user's own arrives with the settings, and until then a dark app would be a
 * white screen.
 */
export function injectRememberedTheme(): void {
  const { theme$, setCurrentThemeEvent$ } = inject(UserSettingsStateService);
  if (readTheme() === String(UserTheme.Dark)) {
    setCurrentThemeEvent$.next(UserTheme.Dark);
  }
  const effects = injectEffects();
  effects.register(theme$, theme => callAndForget(setSystemBars(theme === UserTheme.Dark)));
  effects.register(theme$, theme => localStorage.setItem(storageKey, String(theme)));
}

/** Browsers that may store nothing refuse each access, and the stored record has told so already: start without. */
function readTheme(): string | null {
  try {
    return localStorage.getItem(storageKey);
  } catch {
    return null;
  }
}
