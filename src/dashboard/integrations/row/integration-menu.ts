import { canIntegrationUploadCSV, isExchangeCsvAndApi } from '@core/integrations/exchange-capabilities';
import type { Integration } from '@core/records/integration';
import { ExchangeId, SharedIntegrationType } from '@core/vocabulary/integrations';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';

export type IntegrationMenuEntry =
  | 'edit'
  | 'showTransactions'
  | 'fixMismatches'
  | 'showInExplorer'
  | 'addToGroup'
  | 'removeFromGroup'
  | 'setUpSync'
  | 'uploadFile'
  | 'syncNow'
  | 'syncMissing'
  | 'deactivate'
  | 'activate'
  | 'openGuide';

export interface IntegrationPlace {
  integration: Integration;
  isDeactivated: boolean;
  isInGroup: boolean;
  parentGroupType?: SharedIntegrationType;
}

/** An exchange that was connected by a file and can also be asked directly. */
export const canCsvExchangeSetupApi = ({ type, exchangeId }: Integration): boolean =>
  type === SharedIntegrationType.EXCHANGE_CSV && isExchangeCsvAndApi(exchangeId);

export function getIntegrationMenu(place: IntegrationPlace): RowMenuEntry<IntegrationMenuEntry>[] {
  const { integration, isDeactivated } = place;
  const { isSyncing, helpcenterId } = integration;
  const activation = isDeactivated
    ? entry('activate', 'integrations.table.activate', DsIconType.EYE)
    : entry('deactivate', 'integrations.table.deactivate', DsIconType.EYE_OFF);
  return [
    entry(
      'edit',
      canIntegrationUploadCSV(integration) ? 'action.editOrUpload' : 'action.edit',
      DsIconType.PENCIL,
    ),
    entry('showTransactions', 'holding.list.menu.showAll', DsIconType.SERVER),
    ...(isDeactivated ? [] : getActiveEntries(place)),
    ...(isSyncing ? [] : [activation]),
    ...(helpcenterId
      ? [entry('openGuide', 'addIntegration.openGuideLinkText', DsIconType.EXTERNAL_LINK)]
      : []),
  ];
}

function getActiveEntries({
  integration,
  isInGroup,
  parentGroupType,
}: IntegrationPlace): RowMenuEntry<IntegrationMenuEntry>[] {
  const { type, children, explorerLinkWallet, canSync, syncDisabled, exchangeId } = integration;
  const isManual = type === SharedIntegrationType.MANUAL;
  const canSyncNow = canSync && !syncDisabled;
  const entries: RowMenuEntry<IntegrationMenuEntry>[] = [];

  // What is missing while it syncs may be on its way.
  if (integration.hasMismatch && !integration.isSyncing && !children?.length) {
    entries.push(entry('fixMismatches', 'integrations.table.bulkFix', DsIconType.REPAIR));
  }
  if (explorerLinkWallet) {
    entries.push(
      entry('showInExplorer', 'integrations.table.showAddressInExplorer', DsIconType.EXTERNAL_LINK),
    );
  }
  entries.push(
    isInGroup
      ? entry('removeFromGroup', getRemovalLabel(parentGroupType), DsIconType.MINUS_CIRCLE)
      : entry('addToGroup', 'integrations.table.addToGroup', DsIconType.PLUS_CIRCLE),
  );
  if (isManual || canCsvExchangeSetupApi(integration)) {
    entries.push(entry('setUpSync', 'integrations.table.setupSync', DsIconType.SYNCED));
  }
  if (isManual || type === SharedIntegrationType.EXCHANGE_MANUAL) {
    entries.push(entry('uploadFile', 'integrations.table.uploadExcel', DsIconType.PLUS_CIRCLE));
  }
  if (canSyncNow) entries.push(entry('syncNow', 'integrations.table.syncNow', DsIconType.SYNCED));
  if (canSyncNow && exchangeId !== ExchangeId.BITPANDA.valueOf()) {
    entries.push(entry('syncMissing', 'integrations.table.syncMissing', DsIconType.SYNCED));
  }
  return entries;
}

const getRemovalLabel = (groupType?: SharedIntegrationType): string =>
  groupType === SharedIntegrationType.MANUAL_GROUP
    ? 'integrations.table.removeFromGroup'
    : 'integrations.table.removeFromWallet';

const entry = (
  id: IntegrationMenuEntry,
  label: string,
  icon: DsIconType,
): RowMenuEntry<IntegrationMenuEntry> => ({ id, label, icon });
