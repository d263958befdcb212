import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';

export type CollectionMenuEntry = 'showTransactions' | 'hideCollection' | 'unhideCollection';

const SHOW_TRANSACTIONS = {
  id: 'showTransactions',
  label: 'nfts.collection.item.showTransactions',
  icon: DsIconType.SERVER,
} as const;

export const getCollectionMenu = (isHidden: boolean): readonly RowMenuEntry<CollectionMenuEntry>[] => [
  SHOW_TRANSACTIONS,
  isHidden
    ? { id: 'unhideCollection', label: 'nfts.collection.item.unhideCollection', icon: DsIconType.EYE }
    : { id: 'hideCollection', label: 'nfts.collection.item.hideCollection', icon: DsIconType.EYE_OFF },
];
