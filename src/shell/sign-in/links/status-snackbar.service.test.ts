import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PageEndService } from '@core/device/page-end.service';
import { UserStatus } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TranslationService } from '@core/translations/translation.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, ReplaySubject, Subject } from 'rxjs';
import { StatusSnackbarService } from './status-snackbar.service';

describe('StatusSnackbarService', () => {
  it.each([
    [UserStatus.EMAIL_UPDATE_SUCCESS, false, 'success', 'changeEmail.confirmChangeMessageSuccess'],
    [UserStatus.LINK_EXPIRED, false, 'error', 'snackbar.status.linkExpired'],
    [UserStatus.DELETE_USER_VALIDATION_FAIL, true, 'error', 'banner.userDeleteFailed'],
    [UserStatus.RESET_PASSWORD_VALIDATION_FAIL, true, 'error', 'snackbar.status.linkExpired'],
    [UserStatus.ACCOUNT_CHANGED, false, 'success', 'client.signedInAs'],
  ])(
    'tells "%s" when there are texts and a page that is seen; only to signed-in people: %s',
    (status, isForSignedIn, context, content) => {
      const isUserLoggedIn$ = new BehaviorSubject(false);
      const isEnding$ = new BehaviorSubject(true);
      const activeUrl$ = new Subject<string>();
      const activeUrl = signal('');
      const isLanguageSettled$ = new ReplaySubject<boolean>(1);
      const settings$ = new BehaviorSubject({ email: 'ada@example.com' });
      const invalidateSettingsCacheEvent$ = new Subject<void>();
      TestBed.configureTestingModule({
        providers: [
          provideTranslateService(),
          { provide: NavigationService, useValue: { activeUrl$, activeUrl } },
          { provide: PageEndService, useValue: { isEnding$ } },
          { provide: TranslationService, useValue: { isLanguageSettled$ } },
          { provide: UserAuthenticationStateService, useValue: { isUserLoggedIn$ } },
          { provide: UserSettingsStateService, useValue: { settings$, invalidateSettingsCacheEvent$ } },
        ],
      });
      const messages: unknown[] = [];
      TestBed.inject(SnackbarService).addSnackbar$.subscribe(config => messages.push(config));
      const renew = vi.fn();
      invalidateSettingsCacheEvent$.subscribe(renew);
      const { handleStatusChangeSnackbarEvent$ } = TestBed.inject(StatusSnackbarService);
      if (isForSignedIn) {
        handleStatusChangeSnackbarEvent$.next(status);
        isUserLoggedIn$.next(true);
      }
      handleStatusChangeSnackbarEvent$.next(status);
      handleStatusChangeSnackbarEvent$.next(UserStatus.SESSION_EXPIRED);
      isLanguageSettled$.next(true);
      activeUrl.set('/dashboard');
      activeUrl$.next('/dashboard');
      expect(messages).toEqual([]);
      isEnding$.next(false);
      expect(messages).toEqual([
        { id: `status-snackbar-${status}`, content, context, hasHideButton: true, duration: 5000 },
      ]);

      expect(renew).not.toHaveBeenCalled();
      isUserLoggedIn$.next(true);
      handleStatusChangeSnackbarEvent$.next(status);
      expect(renew).toHaveBeenCalledTimes(status === UserStatus.EMAIL_UPDATE_SUCCESS ? 1 : 0);
    },
  );
});
