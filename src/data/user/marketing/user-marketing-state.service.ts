import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import type { MarketingSubscriptions, MarketingSubscriptionsUpdate } from './marketing-subscriptions';
import { UserMarketingDataService } from './user-marketing-data.service';

interface UserMarketingState {
  isLoading: boolean;
  subscriptions: MarketingSubscriptions | null;
  error: unknown;
}

const START: UserMarketingState = { isLoading: false, subscriptions: null, error: null };

/** The user's mailings: what the notifications page shows and switches. */
@Injectable({ providedIn: 'root' })
export class UserMarketingStateService {
  private readonly data = inject(UserMarketingDataService);
  private readonly requests = injectRequests();
  private readonly state = rxState<UserMarketingState>(({ set }) => set(START));

  readonly loadMarketingDataEvent$ = new Subject<void>();
  readonly updateMarketingDataEvent$ = new Subject<MarketingSubscriptionsUpdate>();

  readonly subscriptions$ = this.state.select('subscriptions');
  readonly loading$ = this.state.select('isLoading');
  readonly error$ = this.state.select('error');

  constructor() {
    const outcome = {
      start: () => this.state.set({ isLoading: true, error: null }),
      success: (subscriptions: MarketingSubscriptions) => this.state.set({ isLoading: false, subscriptions }),
      failure: (error: unknown) => {
        console.error(error);
        this.state.set({ isLoading: false, error });
      },
    };
    this.requests.newest(this.loadMarketingDataEvent$, {
      ...outcome,
      request: () => this.data.getMarketingData(),
    });
    // Every answer holds all subscriptions, so only the newest one may be shown.
    this.requests.write(this.updateMarketingDataEvent$, () => 'subscriptions', {
      ...outcome,
      request: update => this.data.updateMarketingData(update),
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }
}
