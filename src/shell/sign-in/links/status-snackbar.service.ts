import { Injectable, inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { UserStatus } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { TranslateService } from '@ngx-translate/core';
import {
  EMPTY,
  Subject,
  combineLatest,
  defer,
  filter,
  map,
  merge,
  mergeMap,
  startWith,
  switchMap,
  take,
  takeUntil,
  withLatestFrom,
} from 'rxjs';

interface StatusMessage {
  key: string;
  context: SnackbarConfig['context'];
  /** Everybody else reads it on the page that opens. */
  isForSignedIn?: boolean;
  namesAccount?: boolean;
  changesSettings?: boolean;
}

const messages: ReadonlyMap<string, StatusMessage> = new Map<string, StatusMessage>([
  [
    UserStatus.EMAIL_UPDATE_SUCCESS,
    { key: 'changeEmail.confirmChangeMessageSuccess', context: 'success', changesSettings: true },
  ],
  [UserStatus.LINK_EXPIRED, { key: 'snackbar.status.linkExpired', context: 'error' }],
  [
    UserStatus.RESET_PASSWORD_VALIDATION_FAIL,
    { key: 'snackbar.status.linkExpired', context: 'error', isForSignedIn: true },
  ],
  [
    UserStatus.DELETE_USER_VALIDATION_FAIL,
    { key: 'banner.userDeleteFailed', context: 'error', isForSignedIn: true },
  ],
  [UserStatus.ACCOUNT_CHANGED, { key: 'client.signedInAs', context: 'success', namesAccount: true }],
]);

/** Tells the outcome of a link from an e-mail, and whose account the app shows where nobody has typed an address. */
@Injectable({ providedIn: 'root' })
export class StatusSnackbarService {
  private readonly navigationService = inject(NavigationService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);
  private readonly translationService = inject(TranslationService);
  private readonly settingsState = inject(UserSettingsStateService);
  private readonly isLoggedIn$ = inject(UserAuthenticationStateService).isUserLoggedIn$;
  private readonly sessionEnd$ = inject(SessionEndService).sessionEnd$;
  private readonly isHidden$ = inject(PageEndService).isEnding$;

  /** Gets the status that an address is opened with: guards may lead on to a page whose address has lost it. */
  readonly handleStatusChangeSnackbarEvent$ = new Subject<string>();
  /** Gets the text of a sign-in link that has failed. Whoever is signed in gets past the page that shows it. */
  readonly signInFailureEvent$ = new Subject<string>();

  // Until a page is open, the texts may still change from the device's language to the user's. Then it must be seen.
  private readonly whenShown$ = defer(() =>
    combineLatest([
      this.isHidden$,
      this.translationService.isLanguageSettled$,
      this.navigationService.activeUrl$.pipe(startWith(this.navigationService.activeUrl()), filter(Boolean)),
    ]),
  ).pipe(
    filter(([isHidden]) => !isHidden),
    take(1),
  );

  constructor() {
    const effects = injectEffects();
    const status$ = this.handleStatusChangeSnackbarEvent$.pipe(withLatestFrom(this.isLoggedIn$));
    const outcome$ = status$.pipe(
      mergeMap(([status, isLoggedIn]) => {
        const message = messages.get(status);
        if (!message || (message.isForSignedIn && !isLoggedIn)) return EMPTY;
        const { key, context, namesAccount } = message;
        const show$ = (texts?: { email: string }) =>
          this.whenShown$.pipe(
            map(() => ({
              id: `status-snackbar-${status}`,
              content: String(this.translateService.instant(key, texts)),
              context,
            })),
          );
        return namesAccount
          ? this.settingsState.settings$.pipe(
              filter(Boolean),
              take(1),
              switchMap(({ email }) => show$({ email })),
              takeUntil(this.sessionEnd$),
            )
          : show$();
      }),
    );
    const failure$ = this.signInFailureEvent$.pipe(
      mergeMap(content =>
        this.whenShown$.pipe(map(() => ({ id: 'sign-in-failure', content, context: 'error' as const }))),
      ),
    );
    effects.register(merge(outcome$, failure$), message =>
      this.snackbarService.addSnackbar$.next({ ...message, hasHideButton: true, duration: 5000 }),
    );
    // An app that has just been started is loading them.
    const change$ = status$.pipe(
      filter(
        ([status, isLoggedIn]) =>
          isLoggedIn && !!messages.get(status)?.changesSettings && !!this.navigationService.activeUrl(),
      ),
    );
    effects.register(change$, () => this.settingsState.invalidateSettingsCacheEvent$.next());
  }
}
