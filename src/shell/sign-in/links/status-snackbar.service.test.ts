import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TranslationService } from '@core/translations/translation.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, ReplaySubject, Subject } from 'rxjs';
import { StatusSnackbarService } from './status-snackbar.service';

describe('StatusSnackbarService', () => {
  it.each([
    ['email-update-success', false, 'success', 'changeEmail.confirmChangeMessageSuccess'],
    ['link-expired', false, 'error', 'snackbar.status.linkExpired'],
    ['delete-user-validation-fail', true, 'error', 'banner.userDeleteFailed'],
    ['reset-password-validation-fail', true, 'error', 'snackbar.status.linkExpired'],
  ])(
    'tells "%s" when there are texts and a page; only to signed-in people: %s',
    (status, isForSignedIn, context, content) => {
      const isUserLoggedIn$ = new BehaviorSubject(false);
      const activeUrl$ = new Subject<string>();
      const isTranslationsLoaded$ = new ReplaySubject<boolean>(1);
      TestBed.configureTestingModule({
        providers: [
          provideTranslateService(),
          { provide: NavigationService, useValue: { activeUrl$, activeUrl: signal('') } },
          { provide: TranslationService, useValue: { isTranslationsLoaded$ } },
          { provide: UserAuthenticationStateService, useValue: { isUserLoggedIn$ } },
        ],
      });
      const messages: unknown[] = [];
      TestBed.inject(SnackbarService).addSnackbar$.subscribe(config => messages.push(config));
      const { handleStatusChangeSnackbarEvent$ } = TestBed.inject(StatusSnackbarService);
      if (isForSignedIn) {
        handleStatusChangeSnackbarEvent$.next(status);
        isUserLoggedIn$.next(true);
      }
      handleStatusChangeSnackbarEvent$.next(status);
      handleStatusChangeSnackbarEvent$.next('session-expired');
      isTranslationsLoaded$.next(true);
      expect(messages).toEqual([]);
      activeUrl$.next('/dashboard');
      expect(messages).toEqual([
        { id: `status-snackbar-${status}`, content, context, hasHideButton: true, duration: 5000 },
      ]);
    },
  );
});
