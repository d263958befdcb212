/*
 * Registers the calls for integrations: lists and details, changes, syncs and creation, and those
 * for groups along with them. The handlers stay thin: they find the record, read the body and pass
 * both to the functions that list, change or sync. Simple flags are set directly on the record.
 * Bodies are cast to their types without a check here, so the checks on their content are those
 * made further on.
 */
import type {
  CheckIntegrationExistsAnswer,
  CheckIntegrationExistsBody,
  CreateIntegrationAnswer,
  CreateIntegrationsAnswer,
  CreateIntegrationsBody,
  IntegrationAnswer,
  IntegrationCountsAnswer,
  IntegrationsSyncingStatusAnswer,
  NewIntegration,
  UpdateIntegrationBody,
  UpdateIntegrationTypeBody,
} from '../../src/data/integrations/integrations.wire';
import { WALLET_GROUPS } from '../catalogue/catalogue';
import type { CallRequest, Calls } from '../http/calls';
import { Refusal } from '../http/refusal';
import { found } from '../ledger/found';
import type { IntegrationRecord, IntegrationStore } from '../ledger/integration-store';
import { numbersOf } from '../ledger/list-query';
import { changeSource, createIntegration, syncIntegrations, updateIntegration } from './integration-changes';
import { registerIntegrationGroupCalls } from './integration-groups.calls';
import { listForFilter, listIntegrations } from './integration-lists';
import { IntegrationViews } from './integration-views';
import { reauthorizationLink, renewAccess } from './reauthorization';

export function registerIntegrationCalls(calls: Calls): void {
  registerLists(calls);
  registerChanges(calls);
  registerSyncs(calls);
  registerCreation(calls);
  registerIntegrationGroupCalls(calls);
}

/**
 * The id arrives as text in the path, while the store looks it up as a number.
 */
function integrationOf({ user, params }: Pick<CallRequest, 'user' | 'params'>): IntegrationRecord {
  return found(user.portfolio.integrations.find(Number(params.id)), 'The integration');
}

function registerLists(calls: Calls): void {
  calls.on('GET MAIN /v2/integrations', ({ user, query, origin }) =>
    listIntegrations(user.portfolio, query, origin),
  );
  calls.on('GET MAIN /v1/integrations/filterList', ({ user, origin }) =>
    listForFilter(user.portfolio, origin),
  );
  calls.on('GET MAIN /v1/integrations/counts', ({ user }): IntegrationCountsAnswer => {
    const all = user.portfolio.integrations.connected();
    // Deactivated integrations are part of the overall count, not added to it: ten with three of
    // them deactivated give 10 and 3.
    return { overall: all.length, deactivated: all.filter(each => each.isDeactivated).length };
  });
  calls.on(
    'GET MAIN /v1/integrations/syncingStatus',
    ({ user: { portfolio } }): IntegrationsSyncingStatusAnswer => ({
      isAnyWidgetSyncing: portfolio.isAnySyncing,
      finishedInitialSync: portfolio.hasFinishedFirstImport,
    }),
  );
  calls.on('GET MAIN /v1/integrations/{id}', (request): IntegrationAnswer => {
    const integration = integrationOf(request);
    const { user, origin, clientOrigin } = request;
    // Made for every request for details, though the answer carries it only for an integration
    // whose access ends.
    const link = reauthorizationLink(integration, origin, clientOrigin);
    return { data: new IntegrationViews(user.portfolio, origin).detail(integration, link) };
  });
  calls.onOpen('GET MAIN /v1/integrations/reauthorize/{code}', ({ params }) => {
    // Named after the header it becomes, so it can be put into the headers as it is. The code in
    // the path is all this handler goes by; it reads no user.
    const Location = found(renewAccess(params.code ?? ''), 'This sign-in');
    return new Response(null, { status: 302, headers: { Location } });
  });
}

function registerChanges(calls: Calls): void {
  // This version changes name, credentials and sync settings within the same source. The v2 call
  // below replaces the source and its type.
  calls.on('PATCH MAIN /v1/integrations/{id}', request =>
    updateIntegration(request.user.portfolio, integrationOf(request), request.body as UpdateIntegrationBody),
  );
  calls.on('PATCH MAIN /v2/integrations/{id}', request =>
    changeSource(request.user.portfolio, integrationOf(request), request.body as UpdateIntegrationTypeBody),
  );
  // Removal goes through the portfolio and not just the store, unlike the flags below.
  calls.on('DELETE MAIN /v1/integrations/{id}', request =>
    request.user.portfolio.removeIntegration(integrationOf(request).id),
  );
  // Shared by the calls that only flip a flag: it finds the integration and hands it to the
  // change, which writes to the record in place.
  const set = (
    name: `${'PATCH' | 'DELETE'} MAIN /${string}`,
    change: (integration: IntegrationRecord) => void,
  ) => calls.on(name, request => change(integrationOf(request)));
  // Besides moving it to the list of deactivated ones, this keeps the integration out of syncs,
  // since syncIntegrations skips it.
  set('PATCH MAIN /v1/integrations/{id}/deactivate', integration => {
    integration.isDeactivated = true;
  });
  set('PATCH MAIN /v1/integrations/{id}/activate', integration => {
    integration.isDeactivated = false;
  });
  set('PATCH MAIN /v1/integrations/{id}/favorite', integration => {
    integration.isFavorite = true;
  });
  set('DELETE MAIN /v1/integrations/{id}/favorite', integration => {
    integration.isFavorite = false;
  });
}

function registerSyncs(calls: Calls): void {
  // A list of one: if this integration cannot sync, is deactivated or has syncing disabled,
  // nothing is ready and the call is refused.
  calls.on('POST MAIN /v1/integrations/{id}/sync', request =>
    syncIntegrations(request.user.portfolio, [integrationOf(request)]),
  );
  // Takes the same path as a plain sync.
  calls.on('POST MAIN /v1/integrations/{id}/syncMissingTransactions', request =>
    syncIntegrations(request.user.portfolio, [integrationOf(request)]),
  );
  // Ids that match no connected integration drop out silently. Only when none of the rest is ready
  // does syncIntegrations refuse.
  calls.on('POST MAIN /v1/integrations/sync', ({ user: { portfolio }, query }) => {
    const ids = numbersOf(query.widgetIds);
    syncIntegrations(
      portfolio,
      portfolio.integrations.connected().filter(each => ids.includes(each.id)),
    );
  });
  // Everything connected is passed on, since syncIntegrations itself leaves out those that cannot
  // or should not sync.
  calls.on('POST MAIN /v1/integrations/syncAll', ({ user: { portfolio } }) =>
    syncIntegrations(portfolio, portfolio.integrations.connected()),
  );
}

function registerCreation(calls: Calls): void {
  calls.on('POST MAIN /v1/integrations', ({ user, body }): CreateIntegrationAnswer => {
    const { id, name } = createIntegration(user.portfolio, body as NewIntegration);
    // The same number is sent under both names.
    return { data: { id, widgetId: id, name } };
  });
  calls.on('POST MAIN /v2/integrations', ({ user: { portfolio }, body }): CreateIntegrationsAnswer => {
    const { integrations, group } = body as CreateIntegrationsBody;
    // Refused before the group is added, so an empty request leaves no empty group behind.
    if (integrations.length === 0) {
      throw new Refusal(422, { message: 'There is no integration to add' });
    }
    const type = WALLET_GROUPS.find(each => each.id === group?.groupTypeId)?.type ?? 'manualWalletGroup';
    // The group has to exist before the loop, because createIntegration looks up the groupId and
    // ignores one it can't find. Without a group in the body this stays undefined and the
    // integrations keep the groupId they came with.
    const created = group && portfolio.integrations.addGroup({ ...group, type });
    for (const integration of integrations) {
      createIntegration(portfolio, created ? { ...integration, groupId: created.id } : integration);
    }
    return { data: created ? { group: { id: created.id } } : {} };
  });
  calls.on('POST MAIN /v1/integrations/checkIfExists', ({ user, body }): CheckIntegrationExistsAnswer => ({
    duplicateCount: countDuplicates(user.portfolio.integrations, body as CheckIntegrationExistsBody),
  }));
  // Whoever sends these waits for an exchange or a chain that nobody can connect yet.
  calls.on('POST MAIN /v1/integrations/credentials', () => undefined);
}

/**
 * An exchange is the same when both its id and its key match; a chain when the address does,
 * whatever the case of its letters. The sent address is trimmed because sourceOf trims before
 * storing, so " 0xAB " finds a stored "0xab".
 */
function countDuplicates(
  integrations: IntegrationStore,
  { type, params }: CheckIntegrationExistsBody,
): number {
  return integrations
    .connected()
    .filter(each =>
      type === 'exchange'
        ? each.exchangeId === params.exchangeId && each.credentials?.key === params.key
        : each.blockchainId === params.blockchainId &&
          each.address?.toLowerCase() === params.address.trim().toLowerCase(),
    ).length;
}
