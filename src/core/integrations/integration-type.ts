import type { Integration, IntegrationGroupItem, IntegrationListItem } from '../records/integration';
import { SharedIntegrationType } from '../vocabulary/integrations';
import { toEnum } from '../vocabulary/to-enum';

/** Exchange id of what belongs to no exchange. */
export const NO_EXCHANGE = 1;
/** Entries of the exchange catalogue that are file uploads. */
const FILE_UPLOAD_EXCHANGES = [12, 13];

const GROUP_TYPES: readonly string[] = [
  SharedIntegrationType.MANUAL_GROUP,
  SharedIntegrationType.MANUAL_WALLET_GROUP,
  SharedIntegrationType.WEB_WALLET_GROUP,
];

/** The server's type says too little about files and manual exchange accounts: the exchange tells them apart. */
export function resolveIntegrationType(
  type: `${SharedIntegrationType}`,
  exchangeId: number | null | undefined,
): SharedIntegrationType {
  if (exchangeId && FILE_UPLOAD_EXCHANGES.includes(exchangeId)) return SharedIntegrationType.CSV;
  if (exchangeId && exchangeId !== NO_EXCHANGE && type === 'manual')
    return SharedIntegrationType.EXCHANGE_MANUAL;
  return toEnum<SharedIntegrationType>(type);
}

export const isIntegrationGroupType = (type: string | null | undefined): boolean =>
  type != null && GROUP_TYPES.includes(type);

export const isIntegrationGroup = (item: IntegrationListItem): item is IntegrationGroupItem =>
  isIntegrationGroupType(item.type);

/** Groups give way to their members and, if asked, integrations of several wallets to those wallets. */
export function flattenIntegrations(
  items: readonly IntegrationListItem[],
  { flattenChildren = false } = {},
): Integration[] {
  const integrations = items.flatMap(item => (isIntegrationGroup(item) ? item.widgets : item));
  if (!flattenChildren) return integrations;
  return integrations.flatMap(
    integration => integration.children?.map(({ id, name }) => ({ ...integration, id, name })) ?? integration,
  );
}
