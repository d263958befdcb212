import { Injectable, inject } from '@angular/core';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { SupportedLanguageStateService } from '@data/user/settings/supported-language-state.service';
import type { TimezoneEntry } from '@data/user/settings/timezones';
import { getCountries } from '@data/user/settings/countries';
import { UserCountryStateService } from '@data/user/settings/user-country-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { UserTimezoneStateService } from '@data/user/settings/user-timezone-state.service';
import { map } from 'rxjs';

export interface TimezoneOption {
  /** IANA name. */
  value: string;
  delta: TimezoneEntry['delta'];
  label: string;
}

/** What the settings pages show and change. Failed saves are told from here, since a page may be gone by then. */
@Injectable({ providedIn: 'root' })
export class SettingsWrapperService {
  private readonly settingsState = inject(UserSettingsStateService);
  private readonly countryState = inject(UserCountryStateService);
  private readonly failureSnackbar = inject(FailureSnackbarService);

  readonly userSettings$ = this.settingsState.settings$;
  readonly userSettingsLoading$ = this.settingsState.loading$;
  readonly countries$ = this.countryState.countries$;
  readonly supportedLanguages$ = inject(SupportedLanguageStateService).supportedLanguages$;
  readonly timezonesByDelta$ = inject(UserTimezoneStateService).timezones$.pipe(
    map(timezones =>
      Object.entries(timezones)
        .map(([value, { delta, name }]): TimezoneOption => ({ value, delta, label: name }))
        .sort((a, b) => a.delta - b.delta),
    ),
  );

  readonly loadSettingsEvent$ = this.settingsState.loadSettingsEvent$;
  readonly getCountriesByLanguageEvent$ = this.countryState.getCountriesByLanguageEvent$;
  readonly updateUserSettingsEvent$ = this.settingsState.updateUserSettingsEvent$;
  readonly setCurrentThemeEvent$ = this.settingsState.setCurrentThemeEvent$;
  readonly settingsUpdatedListener$ = this.settingsState.settingsUpdatedListener$;
  readonly settingsUpdateFailureListener$ = this.settingsState.settingsUpdateFailureListener$;

  constructor() {
    this.countryState.getCountries = getCountries;
    injectEffects().register(this.settingsUpdateFailureListener$, ({ error }) =>
      this.failureSnackbar.show('settings-update-error', error),
    );
  }
}
