import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { MarketingAnswer } from '@data/user/user.wire';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type {
  MarketingCampaign,
  MarketingSubscriptions,
  MarketingSubscriptionsUpdate,
} from './marketing-subscriptions';
import { UserMarketingResource } from './user-marketing.resource';

@Injectable({ providedIn: 'root' })
export class UserMarketingDataService {
  private readonly resource = inject(UserMarketingResource);
  private readonly order = inject(ChangeOrderService);

  getMarketingData(): Observable<MarketingSubscriptions> {
    return this.resource.getMarketingData().pipe(map(toSubscriptions), logFailure());
  }

  /** Gives the subscriptions after the change. */
  updateMarketingData(update: MarketingSubscriptionsUpdate): Observable<MarketingSubscriptions> {
    return this.resource
      .updateMarketingData(update)
      .pipe(this.order.inOrder('subscriptions'), map(toSubscriptions), logFailure());
  }
}

function toSubscriptions({ isSubscribed, campaignGroups }: MarketingAnswer): MarketingSubscriptions {
  return {
    isSubscribed,
    campaignGroups: campaignGroups.map(group => ({
      ...toCampaign(group),
      campaigns: group.campaigns.map(toCampaign),
    })),
  };
}

/** Groups and campaigns share these members; the server may send more. */
function toCampaign({ id, title, description, isSubscribed }: MarketingCampaign): MarketingCampaign {
  return { id, title, description, isSubscribed };
}
