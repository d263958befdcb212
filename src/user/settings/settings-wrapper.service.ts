import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { SupportedLanguageStateService } from '@data/user/settings/supported-language-state.service';
import type { TimezoneEntry } from '@data/user/settings/timezones';
import { getCountries } from '@data/user/settings/countries';
import { UserCountryStateService } from '@data/user/settings/user-country-state.service';
import type { UserSettingsEdit } from '@data/user/settings/user-settings-edit';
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
  private readonly errorService = inject(ErrorService);
  /** The last edit of each value. */
  private readonly newest = new Map<string, UserSettingsEdit>();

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
    const effects = injectEffects();
    effects.register(this.updateUserSettingsEvent$, edit =>
      Object.keys(edit).forEach(name => this.newest.set(name, edit)),
    );
    effects.register(inject(SessionEndService).sessionEnd$, () => this.newest.clear());
    effects.register(this.settingsUpdateFailureListener$, ({ request, error }) => {
      const names = Object.keys(request) as (keyof UserSettingsEdit)[];
      if (names.length > 1 && isRefusal(error)) {
        // One refused value must not cost people the others. What they have corrected since is on its way by itself.
        names
          .filter(name => this.newest.get(name) === request)
          .forEach(name => this.updateUserSettingsEvent$.next({ [name]: request[name] }));
        return;
      }
      // Several values can be refused, each for a reason of its own.
      const reason = this.errorService.getErrorMessage(error);
      this.failureSnackbar.show(`settings-update-error ${reason}`, reason);
    });
  }
}

/** Whoever sends too much (429) must not send more. */
const isRefusal = (error: unknown): boolean =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500 && error.status !== 429;
