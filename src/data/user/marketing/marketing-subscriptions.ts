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

/** What follows for the group of a campaign is up to the server. */
export function withUpdate(
  subscriptions: MarketingSubscriptions,
  update: MarketingSubscriptionsUpdate,
): MarketingSubscriptions {
  const { isSubscribed } = update;
  const isForAll = !('groupId' in update) && !('campaignId' in update);
  return {
    isSubscribed: isForAll ? isSubscribed : subscriptions.isSubscribed,
    campaignGroups: subscriptions.campaignGroups.map(group => {
      const isForGroup = isForAll || ('groupId' in update && update.groupId === group.id);
      return {
        ...group,
        isSubscribed: isForGroup ? isSubscribed : group.isSubscribed,
        campaigns: group.campaigns.map(campaign =>
          isForGroup || ('campaignId' in update && update.campaignId === campaign.id)
            ? { ...campaign, isSubscribed }
            : campaign,
        ),
      };
    }),
  };
}

/** Switches all mailings, one group or one campaign. */
export type MarketingSubscriptionsUpdate =
  | { isSubscribed: boolean }
  | { groupId: Id; isSubscribed: boolean }
  | { campaignId: Id; isSubscribed: boolean };
