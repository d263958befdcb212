import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { StoredUser } from '@core/client-record/local-storage-record';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { getApiError } from '@core/errors/api-error';
import { runToEnd } from '@data/shared/run-to-end';
import { toAuthorization } from '@data/user/session/authorization';
import type { LoginCredentials, LoginResult, SessionTicket, SignIn } from '@data/user/session/session';
import type { UserSettings, UserSetupSettings } from '@data/user/settings/user-settings';
import { toSettingsUpdate, toUserSettings } from '@data/user/settings/user-settings-mapping';
import type { Session } from '@data/user/user.wire';
import type { Observable } from 'rxjs';
import { catchError, map, of, throwError } from 'rxjs';
import type { RegistrationInput } from './registration';
import { UserResource } from './user.resource';

/**
 * The calls around a user's account, and the part of the stored record that belongs to the user. Pages ask for most
 * changes themselves: these reach the server also when the page is left.
 */
@Injectable({ providedIn: 'root' })
export class UserDataService {
  private readonly resource = inject(UserResource);
  private readonly localStorageService = inject(LocalStorageService);

  login({ email, password, loginAsEmail, app }: LoginCredentials): Observable<LoginResult> {
    return this.resource
      .login({ email, password, loginAsEmail: loginAsEmail ?? '', app, with2FA: true })
      .pipe(
        map(answer =>
          'accessToken' in answer
            ? { ...toTicket(answer), email }
            : { loginToken: answer.loginToken, twoFaForceDisabled: answer.twoFaForceDisabled },
        ),
      );
  }

  /** Never fails: whoever signs out wants to be out, whatever the server says. */
  logout(authorization: string | null = null): Observable<boolean> {
    return this.resource.logout(authorization).pipe(
      map(() => true),
      catchError(() => of(false)),
      runToEnd(),
    );
  }

  register({ acceptedTerms, referral, ...input }: RegistrationInput): Observable<true> {
    return this.resource
      .register({
        email: input.email,
        password: input.password,
        hasAcceptedTerms: acceptedTerms,
        referralPartner: referral,
        registerUrl: input.registerUrl,
        language: input.language,
        isKor: input.isKor,
        organizationName: input.organizationName,
        memberName: input.memberName,
        firstPromoterReferral: input.firstPromoterReferral,
      })
      .pipe(
        map(() => true as const),
        runToEnd(),
      );
  }

  /** Deletes the account. */
  delete(hasAccepted: boolean): Observable<true> {
    return this.resource.deleteUser(hasAccepted).pipe(runToEnd());
  }

  /** Deletes all data of the user and keeps the account. */
  resetUser(): Observable<unknown> {
    return this.resource.resetUser().pipe(runToEnd());
  }

  /** Asks for a mail with a reset link. */
  resetPassword(email: string): Observable<true> {
    return this.resource.resetPassword(email).pipe(
      map(() => true as const),
      runToEnd(),
    );
  }

  resetPasswordByToken(password: string, resetToken: string): Observable<unknown> {
    return this.resource.resetPasswordByToken(password, resetToken).pipe(runToEnd());
  }

  changePassword(newPassword: string): Observable<true> {
    return this.resource.changePassword(newPassword).pipe(
      map(() => true as const),
      runToEnd(),
    );
  }

  changeEmail(email: string): Observable<unknown> {
    return this.resource.changeEmail(email).pipe(runToEnd());
  }

  getMagicLogin(code: string): Observable<SessionTicket> {
    return this.resource.getMagicLogin(code).pipe(
      map(toTicket),
      catchError((failure: unknown) => {
        // Not the failure itself: it names the address, and with it the code that signs people in.
        const status = failure instanceof HttpErrorResponse ? failure.status : undefined;
        const { message, error } = getApiError(failure);
        console.error('The sign-in link was refused', status, message ?? error);
        return throwError(() => failure);
      }),
    );
  }

  /** Asks the server whose session it is, beside the one of now; fails when the server refuses its token. */
  identify(ticket: SessionTicket): Observable<SignIn> {
    return this.resource
      .getUser(toAuthorization(ticket))
      .pipe(map(({ id, email }) => ({ ...ticket, userId: id, email })));
  }

  /** Of the session of now, unless another one is named. */
  getUser(authorization: string | null = null): Observable<UserSettings> {
    return this.resource.getUser(authorization).pipe(map(toUserSettings));
  }

  /** Saves the members that are given, and gives the settings after the change. */
  patchUserSettings(
    settings: Partial<UserSettings>,
    authorization: string | null = null,
  ): Observable<UserSettings> {
    return this.resource.patchUser(toSettingsUpdate(settings), authorization).pipe(map(toUserSettings));
  }

  /** Gives the settings after the first-run setup. */
  setSetupSettings({ theme, ...setup }: UserSetupSettings): Observable<UserSettings> {
    return this.resource
      .patchUser({
        country: setup.country,
        zephylBasketId: setup.zephylBasketId,
        language: setup.language,
        timezone: setup.timezone,
        preferences: { theme },
      })
      .pipe(map(toUserSettings));
  }

  saveCredentialsToLocalStorage(
    accessToken: string,
    tokenType: string,
    expiresAt: string,
    isAgent = false,
    userId = '',
  ): void {
    this.localStorageService.userStorageWriteEvent$.next({
      ...this.getUserLocalStorage(),
      credentials: { accessToken, tokenType, expiresAt, isAgent, userId },
    });
  }

  clearUserLocalStorage(): void {
    this.localStorageService.userStorageClearEvent$.next();
  }

  getUserLocalStorage(): StoredUser {
    return this.localStorageService.getUserStorage();
  }
}

function toTicket({ accessToken, expiresAt, tokenType, userId }: Session): SessionTicket {
  return { accessToken, expiresAt, tokenType, userId };
}
