import type { Asset } from '@core/assets/asset';
import { SharedAssetType } from '@core/vocabulary/assets';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';

export type HoldingMenuEntry = 'showTransactions' | 'addToGroup' | 'removeFromGroup' | 'setAsSpam';

export interface HoldingPlace {
  asset: Asset;
  isInGroup: boolean;
}

const SHOW_TRANSACTIONS = {
  id: 'showTransactions',
  label: 'holding.list.menu.showAll',
  icon: DsIconType.SERVER,
} as const;
const ADD_TO_GROUP = {
  id: 'addToGroup',
  label: 'holding.list.menu.addToGroup',
  icon: DsIconType.PLUS_CIRCLE,
} as const;
const REMOVE_FROM_GROUP = {
  id: 'removeFromGroup',
  label: 'holding.list.menu.removeFromGroup',
  icon: DsIconType.MINUS_CIRCLE,
} as const;

export function getHoldingMenu({ asset, isInGroup }: HoldingPlace): RowMenuEntry<HoldingMenuEntry>[] {
  const entries: RowMenuEntry<HoldingMenuEntry>[] = [SHOW_TRANSACTIONS];
  if (!asset.isSpam) entries.push(isInGroup ? REMOVE_FROM_GROUP : ADD_TO_GROUP);
  if (asset.type !== SharedAssetType.Fiat) {
    entries.push({
      id: 'setAsSpam',
      label: asset.isSpam ? 'holding.list.menu.removeFromSpam' : 'holding.list.menu.addToSpam',
      icon: asset.isSpam ? DsIconType.EYE : DsIconType.EYE_OFF,
    });
  }
  return entries;
}
