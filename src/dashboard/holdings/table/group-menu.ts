/*
 * Builds the entries of a group's row menu from the group's favorite state and the room that the
 * row has.
 */
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';

export type GroupMenuEntry = 'edit' | 'favorite';

export interface GroupPlace {
  isFavorite: boolean;
  /** Where the row has no room for a star, its menu has one. */
  isPhone: boolean;
}

/**
 * On a phone the result has two entries, edit and then favorite; elsewhere it is edit alone.
 */
export const getGroupMenu = ({ isFavorite, isPhone }: GroupPlace): RowMenuEntry<GroupMenuEntry>[] => [
  { id: 'edit', label: 'action.edit', icon: DsIconType.PENCIL },
  ...(isPhone
    ? [
        {
          id: 'favorite',
          label: isFavorite ? 'holdings.table.removeFavorite' : 'holdings.table.addFavorite',
          icon: DsIconType.STAR,
        } as const,
      ]
    : []),
];
