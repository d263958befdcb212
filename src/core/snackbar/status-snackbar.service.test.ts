import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '@core/navigation/navigation.service';
import { TranslationService } from '@core/translations/translation.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ReplaySubject, Subject } from 'rxjs';
import { SnackbarService } from './snackbar.service';
import { StatusSnackbarService } from './status-snackbar.service';

describe('StatusSnackbarService', () => {
  it.each([
    ['email-update-success', 'success', 'changeEmail.confirmChangeMessageSuccess'],
    ['link-expired', 'error', 'snackbar.status.linkExpired'],
  ])(
    'tells "%s" when there are texts and a page, and again for the next link',
    (status, context, content) => {
      const openingUrl$ = new Subject<string>();
      const activeUrl$ = new Subject<string>();
      const activeUrl = signal('');
      let isHistoryStep = false;
      const isTranslationsLoaded$ = new ReplaySubject<boolean>(1);
      TestBed.configureTestingModule({
        providers: [
          provideTranslateService(),
          {
            provide: NavigationService,
            useValue: {
              openingUrl$,
              activeUrl$,
              activeUrl,
              getTargetUrl: signal(''),
              isHistoryStep: () => isHistoryStep,
            },
          },
          { provide: TranslationService, useValue: { isTranslationsLoaded$ } },
        ],
      });
      const messages: unknown[] = [];
      TestBed.inject(SnackbarService).addSnackbar$.subscribe(config => messages.push(config));
      TestBed.inject(StatusSnackbarService).handleStatusChangeSnackbarEvent$.subscribe();
      openingUrl$.next('/login?status=session-expired');
      openingUrl$.next(`/login?returnUrl=%2Fx&status=${status}`);
      openingUrl$.next('/dashboard');
      isTranslationsLoaded$.next(true);
      expect(messages).toEqual([]);
      activeUrl.set('/dashboard');
      activeUrl$.next('/dashboard');
      const message = {
        id: `status-snackbar-${status}`,
        content,
        context,
        hasHideButton: true,
        duration: 5000,
      };
      expect(messages).toEqual([message]);

      openingUrl$.next(`/login?status=${status}`);
      isHistoryStep = true;
      openingUrl$.next(`/login?status=${status}`);
      expect(messages).toEqual([message, message]);
    },
  );
});
