import type { AddIntegrationQueryParams } from '@core/navigation/add-integration-query-params';
import type { IntegrationGroupItem } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';

export type IntegrationGroupMenuEntry = 'edit' | 'syncNow' | 'favorite' | 'showTransactions' | 'addAddress';

export interface IntegrationGroupPlace {
  group: IntegrationGroupItem;
  canSync: boolean;
  /** Where the row has no room for a star, its menu has one. */
  isPhone: boolean;
}

export function getIntegrationGroupMenu({
  group,
  canSync,
  isPhone,
}: IntegrationGroupPlace): RowMenuEntry<IntegrationGroupMenuEntry>[] {
  const entries: RowMenuEntry<IntegrationGroupMenuEntry>[] = [
    { id: 'edit', label: 'action.edit', icon: DsIconType.PENCIL },
  ];
  if (canSync) entries.push({ id: 'syncNow', label: 'integrations.table.syncNow', icon: DsIconType.SYNCED });
  if (isPhone) {
    entries.push({
      id: 'favorite',
      label: group.isFavorite ? 'integrations.table.removeFavorite' : 'integrations.table.addFavorite',
      icon: DsIconType.STAR,
    });
  }
  entries.push({ id: 'showTransactions', label: 'holding.list.menu.showAll', icon: DsIconType.SERVER });
  if (group.type !== SharedIntegrationType.MANUAL_GROUP) {
    entries.push({
      id: 'addAddress',
      label: 'integrations.table.addNewAddress',
      icon: DsIconType.PLUS_CIRCLE,
    });
  }
  return entries;
}

/** Has the page that adds a wallet add addresses to this one. */
export const toNewAddressParams = ({
  id,
  name,
  groupTypeId,
}: IntegrationGroupItem): AddIntegrationQueryParams => ({
  createdWalletId: String(id),
  name,
  walletId: groupTypeId ? String(groupTypeId) : undefined,
  selectedTabId: 'manual',
  skipSuccessMessage: 'true',
});
