import { Injectable, inject } from '@angular/core';
import { LostAnswersService } from '@core/errors/lost-answers.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { UserMarketingStateService } from '@data/user/marketing/user-marketing-state.service';
import { combineLatest, filter, skip, withLatestFrom } from 'rxjs';

/** The page about mailings. */
@Injectable()
export class NotificationsService {
  private readonly marketingState = inject(UserMarketingStateService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly effects = injectEffects();

  readonly vm$ = combineLatest({
    notificationSubscriptions: this.marketingState.subscriptions$,
    notificationSubscriptionsLoading: this.marketingState.loading$,
    notificationSubscriptionsError: this.marketingState.error$,
  });

  readonly loadUserNotificationsEvent$ = this.marketingState.loadMarketingDataEvent$;
  readonly updateUserNotificationsEvent$ = this.marketingState.updateMarketingDataEvent$;

  constructor() {
    // It may have been switched.
    const lostAnswer$ = inject(LostAnswersService).lostAnswer$.pipe(
      filter(({ url }) => !!url?.includes('/users/marketing')),
    );
    this.effects.register(lostAnswer$, () => this.loadUserNotificationsEvent$.next());
    // Without a record the page itself says so. The first value is from an earlier visit.
    const unseenError$ = this.marketingState.error$.pipe(
      skip(1),
      withLatestFrom(this.marketingState.subscriptions$),
      filter(([error, subscriptions]) => !!error && !!subscriptions),
    );
    this.effects.register(unseenError$, ([error]) =>
      this.failureSnackbar.show('notifications-load-error', error),
    );
  }
}
