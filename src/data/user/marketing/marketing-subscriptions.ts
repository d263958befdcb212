import type { Id } from '@data/shared.wire';

export interface MarketingCampaign {
  id: Id;
  title: string;
  description: string;
  isSubscribed: boolean;
}

export interface MarketingCampaignGroup extends MarketingCampaign {
  campaigns: MarketingCampaign[];
}

/** Which mailings the user gets, in the server's order. */
export interface MarketingSubscriptions {
  isSubscribed: boolean;
  campaignGroups: MarketingCampaignGroup[];
}

/** Switches all mailings, one group or one campaign. */
export type MarketingSubscriptionsUpdate =
  | { isSubscribed: boolean }
  | { groupId: Id; isSubscribed: boolean }
  | { campaignId: Id; isSubscribed: boolean };
