/*
 * Creates integrations and changes their settings, their source or their running imports. Input
 * from a request is trimmed and checked, then written straight onto the integration's record or
 * handed to the portfolio, which adds, connects and syncs. Whether a type can sync at all is
 * decided by isSynced, both on creation and before each sync. Requests that cannot be met end in a
 * Refusal with status 422.
 */
import type {
  BlockchainParams,
  ExchangeCredentials,
  ExchangeParams,
  NewIntegration,
  UpdateIntegrationBody,
  UpdateIntegrationTypeBody,
} from '../../src/data/integrations/integrations.wire';
import { Refusal } from '../http/refusal';
import { parseTime } from '../ledger/days';
import type { IntegrationRecord, IntegrationSeed } from '../ledger/integration-store';
import type { Portfolio } from '../ledger/portfolio';
import { isSynced } from './integration-views';

/** What tells a source from others: set anew as a whole when the source changes. */
function sourceOf(params: BlockchainParams | ExchangeParams): Partial<IntegrationSeed> {
  const importFromDate = parseTime(params.importFromDate);
  const from = importFromDate === undefined ? {} : { importFromDate };
  // The presence of blockchainId tells the two kinds of params apart, so the result holds either a
  // chain with an address or an exchange with credentials.
  if ('blockchainId' in params) {
    return { blockchainId: params.blockchainId, address: params.address.trim(), ...from };
  }
  const { exchangeId, key, secret, customerId, passphrase } = params;
  return { exchangeId, credentials: { key, secret, customerId, passphrase }, ...from };
}

export function createIntegration(
  portfolio: Portfolio,
  { name, type, groupId, params }: NewIntegration,
): IntegrationRecord {
  if (!name.trim()) {
    throw new Refusal(422, { message: 'An integration needs a name' });
  }
  const seed = { name: name.trim(), type: type ?? 'manual', ...(params && sourceOf(params)) };
  const integration = portfolio.addIntegration(seed, isSynced({ type: seed.type }));
  // A groupId that matches no group is passed over, and the integration is still created, outside
  // any group.
  if (groupId && portfolio.integrations.findGroup(groupId)) {
    integration.groupId = groupId;
  }
  return integration;
}

/** Credentials that were left empty stay as they are. */
export function updateIntegration(
  { integrations }: Portfolio,
  integration: IntegrationRecord,
  { name, params }: UpdateIntegrationBody,
): void {
  for (const place of [integration, ...integrations.walletsOf(integration.id)]) {
    // The wallets take the new name too. A blank name leaves each place with the one it has.
    place.name = name.trim() || place.name;
  }
  if (!params) {
    return;
  }
  const { key, secret, customerId, passphrase, syncDisabled } = params;
  // Only filled fields survive and are laid over the stored ones: entering just a new secret keeps
  // the old key.
  const entered = Object.fromEntries(
    Object.entries({ key, secret, customerId, passphrase }).filter(([, credential]) => credential),
  ) as ExchangeCredentials;
  if (Object.keys(entered).length > 0) {
    integration.credentials = { ...integration.credentials, ...entered };
    delete integration.error;
  }
  // An explicit false switches syncing on again; a missing value keeps the current setting.
  integration.syncDisabled = syncDisabled ?? integration.syncDisabled;
  const importFromDate = parseTime(params.importFromDate);
  if (importFromDate === undefined) {
    // Without a date the whole history is asked for.
    delete integration.importFromDate;
  } else {
    integration.importFromDate = importFromDate;
  }
}

/** From kept by hand or fed by files to synced. An empty one fetches its transactions now. */
export function changeSource(
  portfolio: Portfolio,
  integration: IntegrationRecord,
  { type, params }: UpdateIntegrationTypeBody,
): void {
  // The old ids have to go first, since sourceOf sets only one of them. A leftover blockchainId
  // would still win in placeOf after a change to an exchange.
  delete integration.exchangeId;
  delete integration.blockchainId;
  delete integration.importFromDate;
  Object.assign(integration, { type, ...sourceOf(params) });
  if (isSynced(integration)) {
    portfolio.connect(integration);
  }
}

export function syncIntegrations(portfolio: Portfolio, widgets: IntegrationRecord[]): void {
  const ready = widgets.filter(each => isSynced(each) && !each.isDeactivated && !each.syncDisabled);
  if (ready.length === 0) {
    throw new Refusal(422, { error: 'There is nothing to sync' });
  }
  // Integrations that are already syncing are passed over without a refusal, so asking twice
  // starts no second run.
  ready.filter(each => !portfolio.isSyncing(each.id)).forEach(each => portfolio.sync(each.id));
}
