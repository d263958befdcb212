import { Injectable, inject } from '@angular/core';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { injectChanges } from '@data/shared/changes';
import { ChosenChanges } from '@data/shared/chosen-changes';
import { holdData } from '@data/shared/held-data';
import type { FailedChange } from '@data/shared/outcomes';
import { Subject, distinctUntilChanged, map } from 'rxjs';
import type { MarketingSubscriptions, MarketingSubscriptionsUpdate } from './marketing-subscriptions';
import { withUpdate } from './marketing-subscriptions';
import { UserMarketingDataService } from './user-marketing-data.service';

/** The user's mailings: what the notifications page shows and switches. */
@Injectable({ providedIn: 'root' })
export class UserMarketingStateService {
  private readonly data = inject(UserMarketingDataService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly changes = injectChanges();
  private readonly subscriptions = holdData<MarketingSubscriptions | null>(null);
  private readonly chosen = new ChosenChanges<MarketingSubscriptions | null>();

  readonly loadMarketingDataEvent$ = new Subject<void>();
  readonly updateMarketingDataEvent$ = new Subject<MarketingSubscriptionsUpdate>();
  readonly updateMarketingDataSuccessEvent$ = new Subject<MarketingSubscriptionsUpdate>();
  /** Carries the text for the user. */
  readonly updateMarketingDataFailureEvent$ = new Subject<
    FailedChange<MarketingSubscriptionsUpdate, string>
  >();

  readonly subscriptions$ = this.chosen.over(this.subscriptions.data$);
  readonly loading$ = this.subscriptions.load$.pipe(
    map(({ loading }) => loading),
    distinctUntilChanged(),
  );
  /** Of the last load. */
  readonly error$ = this.subscriptions.load$.pipe(
    map(({ error }) => error),
    distinctUntilChanged(),
  );

  constructor() {
    this.requests.newest(
      this.loadMarketingDataEvent$,
      this.subscriptions.load(() => this.data.getMarketingData()),
    );
    this.effects.register(this.updateMarketingDataEvent$, update =>
      this.chosen.start(update, held => held && withUpdate(held, update)),
    );
    this.changes.serve({
      event$: this.updateMarketingDataEvent$,
      key: update => ({ ...update, isSubscribed: null }),
      send: update => this.data.updateMarketingData(update),
      success: (update, subscriptions) => {
        this.subscriptions.set(subscriptions);
        this.chosen.end(update);
        this.updateMarketingDataSuccessEvent$.next(update);
      },
      failure$: this.updateMarketingDataFailureEvent$,
    });
    this.effects.register(this.updateMarketingDataFailureEvent$, ({ request, error }) => {
      this.chosen.end(request);
      // The page on which it was switched may have been left by then.
      this.failureSnackbar.show('notifications-update-error', error);
    });
    this.requests.onSessionEnd(() => this.subscriptions.reset());
  }
}
