import { Injectable, inject } from '@angular/core';
import { DunmarettoHistoryStateService } from '@data/user/dunmaretto-history/dunmaretto-history-state.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { SupportedLanguageStateService } from '@data/user/settings/supported-language-state.service';
import { UserCountryStateService } from '@data/user/settings/user-country-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { combineLatest, map } from 'rxjs';

const DEFAULT_LOCALE = 'de-DE';

/** One door to who is signed in. Each member is that of the state service itself, but for the three at the end. */
@Injectable({ providedIn: 'root' })
export class UserInterfaceService {
  private readonly authentication = inject(UserAuthenticationStateService);
  private readonly settings = inject(UserSettingsStateService);
  private readonly countries = inject(UserCountryStateService);
  private readonly languages = inject(SupportedLanguageStateService);
  private readonly dunmarettoHistory = inject(DunmarettoHistoryStateService);

  readonly isUserLoggedIn$ = this.authentication.isUserLoggedIn$;
  readonly isAgent$ = this.authentication.isAgent$;
  readonly logoutEvent$ = this.authentication.logoutEvent$;
  readonly loginSuccessfulEvent$ = this.authentication.loginSuccessfulEvent$;

  readonly settings$ = this.settings.settings$;
  readonly theme$ = this.settings.theme$;
  readonly userChosenAsset$ = this.settings.userChosenAsset$;
  readonly loadUserSettingsEvent$ = this.settings.loadSettingsEvent$;

  readonly countries$ = this.countries.countries$;
  readonly loadCountriesByLanguageEvent$ = this.countries.getCountriesByLanguageEvent$;

  readonly dunmarettoHistory$ = this.dunmarettoHistory.dunmarettoHistory$;
  readonly loadDunmarettoHistoryEvent$ = this.dunmarettoHistory.loadDunmarettoHistoryEvent$;
  readonly downloadDunmarettoHistoryEvent$ = this.dunmarettoHistory.downloadFilesEvent$;

  /** Locale tag of the user's language. */
  readonly userLocale$ = combineLatest([this.settings$, this.languages.supportedLanguages$]).pipe(
    map(
      ([settings, { data = [] }]) =>
        data.find(({ key }) => key === settings?.language)?.tag ?? DEFAULT_LOCALE,
    ),
  );
  // Every load of the settings is passed on, also one that changed nothing here.
  readonly language$ = this.settings$.pipe(map(settings => settings?.language));
  readonly userCountry$ = this.settings$.pipe(map(settings => settings?.country));

  /** The next load of the settings goes to the server. */
  clearCache(): void {
    this.settings.clearCaches();
  }
}
