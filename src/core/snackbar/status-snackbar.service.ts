import { Injectable, inject } from '@angular/core';
import { UserStatus } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { TranslationService } from '@core/translations/translation.service';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, defer, filter, map, startWith, switchMap, take, tap } from 'rxjs';
import type { SnackbarConfig } from './snackbar';
import { SnackbarService } from './snackbar.service';

interface StatusMessage {
  status: UserStatus;
  key: string;
  context: SnackbarConfig['context'];
}

const messages: readonly StatusMessage[] = [
  {
    status: UserStatus.EMAIL_UPDATE_SUCCESS,
    key: 'changeEmail.confirmChangeMessageSuccess',
    context: 'success',
  },
  { status: UserStatus.LINK_EXPIRED, key: 'snackbar.status.linkExpired', context: 'error' },
];

/** Tells the outcome of a link from an e-mail. */
@Injectable({ providedIn: 'root' })
export class StatusSnackbarService {
  private readonly navigationService = inject(NavigationService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);
  private readonly translationService = inject(TranslationService);

  // The address as it is opened: signed-in users are led on to a page whose address has lost the status.
  private readonly message$ = defer(() =>
    this.navigationService.openingUrl$.pipe(startWith(this.navigationService.getTargetUrl())),
  ).pipe(
    filter(() => !this.navigationService.isHistoryStep()),
    map(url => new URLSearchParams(url.split('?')[1]).get('status')),
    map(status => messages.find(message => message.status === status)),
    filter(message => message !== undefined),
  );

  // Until a page is open, the texts may still change from the device's language to the user's.
  private readonly isPageShown$ = defer(() =>
    this.navigationService.activeUrl$.pipe(startWith(this.navigationService.activeUrl()), filter(Boolean)),
  );

  /** Shows one message for each link. The root component listens. */
  readonly handleStatusChangeSnackbarEvent$ = this.message$.pipe(
    switchMap(message =>
      combineLatest([this.translationService.isTranslationsLoaded$, this.isPageShown$]).pipe(
        take(1),
        tap(() => this.show(message)),
      ),
    ),
  );

  private show({ status, key, context }: StatusMessage): void {
    this.snackbarService.addSnackbar$.next({
      id: `status-snackbar-${status}`,
      content: String(this.translateService.instant(key)),
      context,
      hasHideButton: true,
      duration: 5000,
    });
  }
}
