import { DsIconType } from '@design-system/icons/ds-icon-type';
import { environmentRecord } from '../environment/environment';

export const IMPORT_OPTION_FULL_HISTORY = 1;
export const IMPORT_OPTION_IMPORT_FROM_DATE = 2;
/** Never offered: pages that continue an import set it themselves. */
export const IMPORT_OPTION_FROM_LAST_TRANSACTION = 3;

export const IMPORT_OPTIONS = [
  { value: IMPORT_OPTION_FULL_HISTORY, label: 'input.depotInputFromDate.option.firstTransaction' },
  { value: IMPORT_OPTION_IMPORT_FROM_DATE, label: 'input.depotInputFromDate.option.date' },
];

/** Id and label of the group of manual integrations in pickers and filters. */
export const MANUAL_INTEGRATIONS_GROUP_KEY = 'transactions.list.filter.depotTypes.manual';

export const NEW_MANUAL_INTEGRATION = 'NEW_MANUAL_INTEGRATION';

/** The picker's entry that creates an integration; it stays visible whatever is searched for. */
export const NEW_MANUAL_INTEGRATION_OPTION = {
  value: NEW_MANUAL_INTEGRATION,
  label: 'integrationPicker.newManualIntegration',
  icon: DsIconType.PLUS_CIRCLE,
  isAlwaysVisible: true,
};

export const UNSYNCED_INTEGRATION_IMAGE = {
  url: `${environmentRecord.cdnUrl}images/depots/unsynced.svg`,
  alttag: 'Unsynced',
};
