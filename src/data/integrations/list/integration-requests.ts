import type { WallClockDate } from '@core/dates/dates';
import type { PageMeta, Pagination } from '@core/paging/page-meta';
import type { IntegrationListItem } from '@core/records/integration';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import type {
  BlockchainParams,
  CheckIntegrationExistsBody,
  ExchangeParams,
  IntegrationsQuery,
  NewIntegration,
} from '@data/integrations/integrations.wire';

/** One page of the user's integrations, groups included. */
export interface IntegrationListQuery extends Pick<
  IntegrationsQuery,
  'isFavorite' | 'hasMismatch' | 'q' | 'sortKey' | 'sortDir' | 'hasError' | 'isDeactivated'
> {
  pagination: Pagination;
}

/** Longer lists are cut: nobody has come near it. */
export const ALL_INTEGRATIONS: Pagination = { page: 1, size: 1000, items: 0 };

export interface IntegrationListResult extends IntegrationSyncStatus {
  data: IntegrationListItem[];
  meta: PageMeta;
}

export interface IntegrationSyncStatus {
  isAnyWidgetSyncing: boolean;
  /** The first import after the sign-up has ended. */
  finishedInitialSync: boolean;
}

export interface IntegrationCounts {
  overall: number;
  deactivated: number;
}

/** A group that the user made, as the group panels list it. */
export interface IntegrationGroup {
  id: number;
  name: string;
  image: string;
  widgetIds: number[];
}

/**
 * Forms hand over the day that was picked, as date inputs give it. Whoever has a moment instead, such as that of the
 * last transaction, passes it through `toWallClockDate`, which loses nothing.
 */
type WithPickedDate<Params> = Omit<Params, 'importFromDate'> & { importFromDate?: WallClockDate | null };

export interface IntegrationCreateRequest extends Omit<NewIntegration, 'params'> {
  params?: WithPickedDate<BlockchainParams> | WithPickedDate<ExchangeParams>;
  /** How many of the user's integrations have this account or address by now, which tells a second try from them. */
  connectedBefore?: number;
}

export interface IntegrationCreateManyRequest {
  integrations: IntegrationCreateRequest[];
  /** A new group that is to hold them. */
  group?: { name: string; groupTypeId: number };
}

/** Asks whether the user has connected this account or wallet already. */
export type IntegrationCheckRequest = CheckIntegrationExistsBody;

/** Null for one that people keep by hand. */
export function toCheck({ params }: IntegrationCreateRequest): IntegrationCheckRequest | null {
  if (!params) return null;
  return 'blockchainId' in params
    ? { type: 'blockchain', params: { blockchainId: params.blockchainId, address: params.address } }
    : { type: 'exchange', params: { exchangeId: params.exchangeId, key: params.key ?? '' } };
}

/** From manual or files to synced; a null date asks for the whole history. */
export type IntegrationTypeUpdateRequest =
  | { type: 'blockchain'; params: WithPickedDate<BlockchainParams> }
  | { type: 'exchange' | 'exchangeCsv' | 'manual'; params: WithPickedDate<ExchangeParams> };

/** What the edit panel hands over. */
export interface IntegrationEditInput {
  widgetId: number;
  integrationName: string;
  integrationType: SharedIntegrationType;
  /** The credentials belong to exchanges; empty ones stay as they are. */
  exchangeApiKey?: string;
  exchangeApiSecret?: string;
  customerId?: string;
  passphrase?: string;
  /** What else the exchange asks for, by its own names. */
  otherCredentials?: Record<string, string>;
  importFromDate?: WallClockDate | null;
  syncDisabled?: boolean;
}

/** An exchange or a chain that can't be connected yet. */
export interface ComingSoonTarget {
  exchangeId?: number;
  blockchainId?: number;
}

/** What people leave for it, so that it can be built. */
export interface IntegrationCredentials extends ComingSoonTarget {
  key?: string;
  secret?: string;
  address?: string;
  customerId?: string;
  file?: File[];
}
