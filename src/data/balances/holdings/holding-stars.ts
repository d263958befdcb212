import type { Asset } from '@core/assets/asset';
import type { FavoriteGroupRequest } from '@data/balances/groups/balance-group-state.service';
import type { AssetBalance, BalanceGroupItem } from './asset-balance';

interface HoldingList {
  data: readonly (AssetBalance | BalanceGroupItem)[];
}

/** The list after a tap on the star of an asset, which is given as it was before. */
export const withAssetStar =
  (asset: Asset) =>
  <List extends HoldingList>(list: List): List => ({
    ...list,
    data: list.data.map(row => markToggled(row, asset)),
  });

export const withGroupStar = ({ groupId, isFavorite }: FavoriteGroupRequest) =>
  withGroup(groupId, { isFavorite });

export const withGroup =
  (groupId: number, change: Partial<BalanceGroupItem>) =>
  <List extends HoldingList>(list: List): List => ({
    ...list,
    data: list.data.map(row => ('groupId' in row && row.groupId === groupId ? { ...row, ...change } : row)),
  });

/** Members of a group have stars of their own. */
function markToggled<Row extends AssetBalance | BalanceGroupItem>(row: Row, toggled: Asset): Row {
  if ('groupId' in row) return { ...row, balances: row.balances.map(member => markToggled(member, toggled)) };
  const { asset } = row;
  return asset.assetId === toggled.assetId
    ? { ...row, asset: { ...asset, isFavorite: !toggled.isFavorite } }
    : row;
}
