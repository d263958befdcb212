import { Injectable, inject } from '@angular/core';
import { UserStatus } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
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
  take,
  withLatestFrom,
} from 'rxjs';

interface StatusMessage {
  key: string;
  context: SnackbarConfig['context'];
  /** Everybody else reads it on the page that opens. */
  isForSignedIn?: boolean;
}

const messages: ReadonlyMap<string, StatusMessage> = new Map<string, StatusMessage>([
  [UserStatus.EMAIL_UPDATE_SUCCESS, { key: 'changeEmail.confirmChangeMessageSuccess', context: 'success' }],
  [UserStatus.LINK_EXPIRED, { key: 'snackbar.status.linkExpired', context: 'error' }],
  [
    UserStatus.RESET_PASSWORD_VALIDATION_FAIL,
    { key: 'snackbar.status.linkExpired', context: 'error', isForSignedIn: true },
  ],
  [
    UserStatus.DELETE_USER_VALIDATION_FAIL,
    { key: 'banner.userDeleteFailed', context: 'error', isForSignedIn: true },
  ],
]);

/** Tells the outcome of a link from an e-mail. */
@Injectable({ providedIn: 'root' })
export class StatusSnackbarService {
  private readonly navigationService = inject(NavigationService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);
  private readonly translationService = inject(TranslationService);
  private readonly session = inject(UserAuthenticationStateService);

  /** Gets the status that an address is opened with: guards may lead on to a page whose address has lost it. */
  readonly handleStatusChangeSnackbarEvent$ = new Subject<string>();
  /** Gets the text of a sign-in link that has failed. Whoever is signed in gets past the page that shows it. */
  readonly signInFailureEvent$ = new Subject<string>();

  // Until a page is open, the texts may still change from the device's language to the user's.
  private readonly whenShown$ = defer(() =>
    combineLatest([
      this.translationService.isTranslationsLoaded$,
      this.navigationService.activeUrl$.pipe(startWith(this.navigationService.activeUrl()), filter(Boolean)),
    ]),
  ).pipe(take(1));

  constructor() {
    const outcome$ = this.handleStatusChangeSnackbarEvent$.pipe(
      withLatestFrom(this.session.isUserLoggedIn$),
      mergeMap(([status, isLoggedIn]) => {
        const message = messages.get(status);
        if (!message || (message.isForSignedIn && !isLoggedIn)) return EMPTY;
        const { key, context } = message;
        return this.whenShown$.pipe(
          map(() => ({
            id: `status-snackbar-${status}`,
            content: String(this.translateService.instant(key)),
            context,
          })),
        );
      }),
    );
    const failure$ = this.signInFailureEvent$.pipe(
      mergeMap(content =>
        this.whenShown$.pipe(map(() => ({ id: 'sign-in-failure', content, context: 'error' as const }))),
      ),
    );
    injectEffects().register(merge(outcome$, failure$), message =>
      this.snackbarService.addSnackbar$.next({ ...message, hasHideButton: true, duration: 5000 }),
    );
  }
}
