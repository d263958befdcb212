import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsCheckedState } from '@design-system/tokens/tokens';
import type { FilterOption } from '../filter/filter-option';
import { getInitial } from '../records/initial';
import type { Integration, IntegrationFilterEntry, IntegrationFilterList } from '../records/integration';
import {
  MANUAL_INTEGRATIONS_GROUP_KEY,
  NEW_MANUAL_INTEGRATION_OPTION,
} from '../vocabulary/integration-options';
import { SharedIntegrationType } from '../vocabulary/integrations';
import { isIntegrationGroupType } from './integration-type';

const EXCHANGES_GROUP_KEY = 'transactions.list.filter.depotTypes.exchange';
const BLOCKCHAINS_GROUP_KEY = 'transactions.list.filter.depotTypes.blockchain';
const GROUPS_GROUP_KEY = 'transactions.list.filter.depotTypes.groups';
const WALLET_GROUPS_GROUP_KEY = 'transactions.list.filter.depotTypes.walletGroups';

/** An entry of the integration picker of the transaction forms. */
export interface IntegrationPickerOption {
  label: string;
  value: string | number;
  image?: string;
  icon?: DsIconType;
  isAlwaysVisible?: boolean;
}

const pickerGroupKey = (type: SharedIntegrationType): string => {
  switch (type) {
    case SharedIntegrationType.BLOCKCHAIN:
      return BLOCKCHAINS_GROUP_KEY;
    case SharedIntegrationType.EXCHANGE:
    case SharedIntegrationType.EXCHANGE_CSV:
    case SharedIntegrationType.EXCHANGE_MANUAL:
      return EXCHANGES_GROUP_KEY;
    default:
      return MANUAL_INTEGRATIONS_GROUP_KEY;
  }
};

/** The picker's groups by their label keys. The manual one is always there: it holds the entry that creates one. */
export function mapIntegrationsToPickerOptions(
  integrations: readonly Integration[],
): Map<string, IntegrationPickerOption[]> {
  const groups = new Map<string, IntegrationPickerOption[]>([
    [MANUAL_INTEGRATIONS_GROUP_KEY, [NEW_MANUAL_INTEGRATION_OPTION]],
    [EXCHANGES_GROUP_KEY, []],
    [BLOCKCHAINS_GROUP_KEY, []],
  ]);
  for (const { id, name, image, type } of integrations)
    groups.get(pickerGroupKey(type))?.push({ label: name, value: id, image: image.url });
  return withoutEmptyGroups(groups);
}

/** The filter's groups by their label keys. */
export const mapIntegrationsToFilterOptions = (list: IntegrationFilterList): Map<string, FilterOption[]> =>
  withoutEmptyGroups(
    new Map([
      [MANUAL_INTEGRATIONS_GROUP_KEY, list.manual.map(mapIntegrationToFilterOption)],
      [BLOCKCHAINS_GROUP_KEY, list.blockchains.map(mapIntegrationToFilterOption)],
      [EXCHANGES_GROUP_KEY, list.exchanges.map(mapIntegrationToFilterOption)],
      [GROUPS_GROUP_KEY, list.manualGroups.map(mapIntegrationToFilterOption)],
      [WALLET_GROUPS_GROUP_KEY, list.walletGroups.map(mapIntegrationToFilterOption)],
    ]),
  );

export function mapIntegrationToFilterOption(entry: IntegrationFilterEntry): FilterOption {
  const { id, name, product, image, children } = entry;
  const members = isIntegrationGroupType(entry.type) ? entry.widgets : undefined;
  return {
    label: product ? product.charAt(0).toUpperCase() + product.slice(1) : name,
    searchValue: name + (product ?? ''),
    // The main wallet stands among the children under the integration's own id.
    id: children ? `${id}_parent` : id,
    state: DsCheckedState.UNCHECKED,
    avatar: image || undefined,
    initials: image ? undefined : getInitial(name),
    skipForSelect: children ? true : undefined,
    subOptions: (members ?? children)?.map(mapIntegrationToFilterOption),
    defaultExpanded: children ? true : undefined,
  };
}

const withoutEmptyGroups = <Option>(groups: Map<string, Option[]>): Map<string, Option[]> =>
  new Map([...groups].filter(([, options]) => options.length));
