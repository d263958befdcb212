/*
 * Registers the calls that list, fill, rename, empty and mark groups of integrations. Each handler
 * finds its records in the store of the user's portfolio, passing lookups that may miss through
 * found. Membership is changed through the store, whose setMembers is given the complete list of
 * ids, whereas name and favorite are set directly on the group.
 */
import type {
  AddIntegrationToGroupBody,
  IntegrationGroupsAnswer,
  UpdateIntegrationGroupBody,
} from '../../src/data/integrations/integrations.wire';
import { WALLET_GROUPS } from '../catalogue/catalogue';
import type { CallRequest, Calls } from '../http/calls';
import { found } from '../ledger/found';
import type { IntegrationGroupRecord } from '../ledger/integration-store';
import { groupPicture } from './integration-places';

function groupOf({ user, params }: CallRequest): IntegrationGroupRecord {
  return found(user.portfolio.integrations.findGroup(Number(params.id)), 'The group');
}

export function registerIntegrationGroupCalls(calls: Calls): void {
  calls.on('GET MAIN /v1/integrations/groups', ({ user, origin }): IntegrationGroupsAnswer => {
    const { integrations } = user.portfolio;
    return {
      data: integrations.groups().map(group => ({
        id: group.id,
        name: group.name,
        image: groupPicture(group, origin),
        widgetIds: integrations.membersOf(group.id).map(member => member.id),
      })),
    };
  });
  calls.on('POST MAIN /v1/integrations/groups', ({ user, body }) => {
    const { integrations } = user.portfolio;
    const { widgetId, groupId, groupTypeId, name } = body as AddIntegrationToGroupBody;
    const integration = found(integrations.find(widgetId), 'The integration');
    // Read only when a groupTypeId was sent. One that the catalogue doesn't know gives
    // manualWalletGroup, and without one the new group becomes a manualGroup.
    const walletType = WALLET_GROUPS.find(each => each.id === groupTypeId)?.type ?? 'manualWalletGroup';
    // A groupId takes precedence: the name, and the type sent with it, then have no effect. A new
    // group without a name takes that of its first integration.
    const group = groupId
      ? found(integrations.findGroup(groupId), 'The group')
      : integrations.addGroup({
          name: name ?? integration.name,
          type: groupTypeId ? walletType : 'manualGroup',
          ...(groupTypeId && { groupTypeId }),
        });
    // The present members are read first and sent along, because setMembers takes the whole list
    // and not an addition to it.
    const members = integrations.membersOf(group.id).map(member => member.id);
    integrations.setMembers(group.id, [...members, integration.id]);
  });
  calls.on('PATCH MAIN /v1/integrations/groups/{id}', request => {
    const group = groupOf(request);
    const { name, widgetIds } = request.body as UpdateIntegrationGroupBody;
    group.name = name;
    // The ids sent are the full membership after the change, so an integration missing from them
    // is no longer listed as a member.
    request.user.portfolio.integrations.setMembers(group.id, widgetIds.map(Number));
  });
  // Deleting comes down to giving the group an empty list of members; no other call is made here.
  calls.on('DELETE MAIN /v1/integrations/groups/{id}', request =>
    request.user.portfolio.integrations.setMembers(groupOf(request).id, []),
  );
  calls.on('DELETE MAIN /v1/integrations/{id}/removeFromGroup', ({ user, params }) => {
    const { integrations } = user.portfolio;
    integrations.removeFromGroup(found(integrations.find(Number(params.id)), 'The integration'));
  });
  calls.on('PATCH MAIN /v1/integrations/groups/{id}/favorite', request => {
    groupOf(request).isFavorite = true;
  });
  calls.on('DELETE MAIN /v1/integrations/groups/{id}/favorite', request => {
    groupOf(request).isFavorite = false;
  });
}
