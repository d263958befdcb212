import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';

/** The list of holdings mixes single ones and the groups that the user made. */
export const isHoldingGroup = (entry: AssetBalance | BalanceGroupItem): entry is BalanceGroupItem =>
  'groupId' in entry;

/**
 * Tells the rows of a list apart. The pieces of an NFT collection share a basket, so it only names what has no id of
 * its own; a holding that moves is drawn anew.
 */
export const identifyRow = (entry: AssetBalance | BalanceGroupItem, index: number): string =>
  isHoldingGroup(entry)
    ? `group ${entry.groupId}`
    : `${entry.asset.assetId ?? entry.asset.basketId ?? ''}-${index}`;
