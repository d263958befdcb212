import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';

/** The list of holdings mixes single ones and the groups that the user made. */
export const isHoldingGroup = (entry: AssetBalance | BalanceGroupItem): entry is BalanceGroupItem =>
  'groupId' in entry;

/** Tells the rows of a list apart, wherever they stand in it. Currencies have no id of their own. */
export const identifyRow = (entry: AssetBalance | BalanceGroupItem): string =>
  isHoldingGroup(entry)
    ? `group ${entry.groupId}`
    : `holding ${entry.asset.assetId ?? entry.asset.basketId ?? ''}`;
