import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import { userTimezoneToUtcIsoString } from '@core/dates/dates';
import type { WallClockDate } from '@core/dates/dates';
import type { FilterOption } from '@core/filter/filter-option';
import { mapIntegrationsToFilterOptions } from '@core/integrations/integration-choices';
import { flattenIntegrations } from '@core/integrations/integration-type';
import type { PageMeta } from '@core/paging/page-meta';
import { toPageMeta } from '@core/paging/paging';
import type { Integration, IntegrationDetail } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { mapBlockchain, mapWalletGroup } from '@data/integrations/catalogue/catalogue-records';
import type { Blockchain, WalletGroup } from '@data/integrations/catalogue/catalogue';
import { BlockchainResource } from '@data/integrations/catalogue/blockchain.resource';
import { ZephylBlockchainResource } from '@data/integrations/catalogue/zephyl-blockchain.resource';
import type {
  AddIntegrationToGroupBody,
  CheckIntegrationExistsAnswer,
  CreateIntegrationAnswer,
  CreateIntegrationsAnswer,
  IntegrationsQuery,
  NewIntegration,
  UpdateIntegrationBody,
  UpdateIntegrationGroupBody,
  UpdateIntegrationTypeBody,
  VoteAnswer,
  VoteBody,
} from '@data/integrations/integrations.wire';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { requestAllPages } from '@data/shared/lists/all-pages';
import { logFailure } from '@data/shared/log-failure';
import type { Id } from '@data/shared.wire';
import type { MonoTypeOperatorFunction, Observable } from 'rxjs';
import { map, switchMap } from 'rxjs';
import { mapIntegrationDetail, mapIntegrationListItem } from './integration-records';
import type {
  IntegrationCheckRequest,
  IntegrationCounts,
  IntegrationCreateManyRequest,
  IntegrationCreateRequest,
  IntegrationCredentials,
  IntegrationEditInput,
  IntegrationGroup,
  IntegrationListQuery,
  IntegrationListResult,
  IntegrationSyncStatus,
  IntegrationTypeUpdateRequest,
} from './integration-requests';
import { IntegrationResource } from './integration.resource';

/** The calls around the user's integrations, in the client's records. */
@Injectable({ providedIn: 'root' })
export class IntegrationDataService {
  private readonly resource = inject(IntegrationResource);
  private readonly order = inject(ChangeOrderService);
  private readonly changes = inject(IntegrationChangesService);
  private readonly blockchainResource = inject(BlockchainResource);
  private readonly zephylBlockchainResource = inject(ZephylBlockchainResource);

  getIntegrations({ pagination, ...query }: IntegrationListQuery): Observable<IntegrationListResult> {
    return this.resource
      .getIntegrations({
        page: pagination.page,
        pageSize: pagination.size,
        isFavorite: query.isFavorite,
        hasMismatch: query.hasMismatch,
        q: query.q,
        isAboveThreshold: true,
        sortKey: query.sortKey,
        sortDir: query.sortDir,
        hasError: query.hasError,
        isDeactivated: query.isDeactivated,
      })
      .pipe(
        map(({ data, meta, isAnyWidgetSyncing, finishedInitialSync }) => ({
          data: data.map(mapIntegrationListItem),
          meta: toPageMeta(meta),
          isAnyWidgetSyncing,
          finishedInitialSync,
        })),
        logFailure(),
      );
  }

  getDeactivatedIntegrations(): Observable<{
    data: Integration[];
    meta: PageMeta;
    isAnyWidgetSyncing: boolean;
  }> {
    const getAll = requestAllPages((query: Partial<IntegrationsQuery>) =>
      this.resource.getIntegrations(query),
    );
    return getAll({ isDeactivated: true, page: 1, isAboveThreshold: true, pageSize: 100 }).pipe(
      map(({ data, meta, isAnyWidgetSyncing }) => ({
        data: flattenIntegrations(data.map(mapIntegrationListItem)),
        meta: toPageMeta(meta),
        isAnyWidgetSyncing,
      })),
      logFailure(),
    );
  }

  /** As it is stored, once the changes under way to it have their answers. */
  getIntegrationByWidgetId(id: number): Observable<IntegrationDetail> {
    return this.order.whenDone(`integration ${id}`).pipe(
      switchMap(() => this.resource.getIntegrationByWidgetId(id)),
      map(mapIntegrationDetail),
      logFailure(),
    );
  }

  getIntegrationCounts(): Observable<IntegrationCounts> {
    return this.resource.getIntegrationCounts().pipe(
      map(({ overall, deactivated }) => ({ overall, deactivated })),
      logFailure(),
    );
  }

  getIntegrationSyncingStatus(): Observable<IntegrationSyncStatus> {
    return this.resource.getIntegrationsSyncingStatus().pipe(
      map(({ isAnyWidgetSyncing, finishedInitialSync }) => ({ isAnyWidgetSyncing, finishedInitialSync })),
      logFailure(),
    );
  }

  getIntegrationsForFilter(): Observable<Map<string, FilterOption[]>> {
    return this.resource.getIntegrationsForFilter().pipe(map(mapIntegrationsToFilterOptions), logFailure());
  }

  createIntegration(request: IntegrationCreateRequest): Observable<CreateIntegrationAnswer['data']> {
    return this.resource
      .createIntegration(toNewIntegration(request))
      .pipe(this.order.inOrder(), this.tellChange());
  }

  createMany({ integrations, group }: IntegrationCreateManyRequest): Observable<CreateIntegrationsAnswer> {
    return this.resource
      .createMany({
        integrations: integrations.map(toNewIntegration),
        group: group && { name: group.name, groupTypeId: group.groupTypeId },
      })
      .pipe(this.order.inOrder(), this.tellChange());
  }

  checkIfExists(request: IntegrationCheckRequest): Observable<CheckIntegrationExistsAnswer> {
    return this.resource.checkIfExists(request).pipe(logFailure());
  }

  updateIntegration(input: IntegrationEditInput): Observable<unknown> {
    return this.resource
      .updateIntegration(input.widgetId, toUpdateBody(input))
      .pipe(this.order.inOrder(`integration ${input.widgetId}`), this.tellChange(), this.changes.tellGone());
  }

  updateIntegrationType(id: number, request: IntegrationTypeUpdateRequest): Observable<unknown> {
    // The compiler loses sight of which params belong to which type.
    const body = { ...request, params: withSentDate(request.params) } as UpdateIntegrationTypeBody;
    return this.resource
      .updateIntegrationType(id, body)
      .pipe(this.order.inOrder(`integration ${id}`), this.tellChange(), this.changes.tellGone());
  }

  deleteIntegration(id: number): Observable<unknown> {
    return this.resource
      .deleteIntegration(id)
      .pipe(
        this.order.inOrder(`integration ${id}`, 'integration groups'),
        this.tellChange(),
        this.changes.tellGone(),
      );
  }

  deactivateIntegration(id: number): Observable<unknown> {
    return this.resource
      .deactivateIntegration(id)
      .pipe(this.order.inOrder(`integration ${id}`), this.tellChange(), this.changes.tellGone());
  }

  activateIntegration(id: number): Observable<unknown> {
    return this.resource
      .activateIntegration(id)
      .pipe(this.order.inOrder(`integration ${id}`), this.tellChange(), this.changes.tellGone());
  }

  addIntegrationToFavorites(id: number): Observable<unknown> {
    return this.resource
      .addIntegrationToFavorites(id)
      .pipe(this.order.inOrder(`integration ${id}`), logFailure(), this.changes.tellGone());
  }

  removeIntegrationFromFavorites(id: number): Observable<unknown> {
    return this.resource
      .removeIntegrationFromFavorites(id)
      .pipe(this.order.inOrder(`integration ${id}`), logFailure(), this.changes.tellGone());
  }

  addIntegrationGroupToFavorites(id: number): Observable<unknown> {
    return this.resource
      .addIntegrationGroupToFavorites(id)
      .pipe(this.order.inOrder('integration groups'), logFailure(), this.changes.tellGone());
  }

  removeIntegrationGroupFromFavorites(id: number): Observable<unknown> {
    return this.resource
      .removeIntegrationGroupFromFavorites(id)
      .pipe(this.order.inOrder('integration groups'), logFailure(), this.changes.tellGone());
  }

  /** As they are stored: whoever edits one sends all of its members. */
  getIntegrationGroups(): Observable<IntegrationGroup[]> {
    return this.order.whenDone('integration groups').pipe(
      switchMap(() => this.resource.getIntegrationGroups()),
      map(groups => groups.map(({ id, name, image, widgetIds }) => ({ id, name, image, widgetIds }))),
      logFailure(),
    );
  }

  addIntegrationToGroup({
    widgetId,
    groupId,
    groupTypeId,
    name,
  }: AddIntegrationToGroupBody): Observable<unknown> {
    return this.resource
      .addIntegrationToGroup({ widgetId, groupId, groupTypeId, name })
      .pipe(this.order.inOrder('integration groups'), this.tellChange(), this.changes.tellGone());
  }

  updateIntegrationGroup(id: number, { widgetIds, name }: UpdateIntegrationGroupBody): Observable<unknown> {
    return this.resource
      .updateIntegrationGroup(id, { widgetIds, name })
      .pipe(this.order.inOrder('integration groups'), this.tellChange(), this.changes.tellGone());
  }

  deleteIntegrationGroup(id: number): Observable<unknown> {
    return this.resource
      .deleteIntegrationGroup(id)
      .pipe(this.order.inOrder('integration groups'), this.tellChange(), this.changes.tellGone());
  }

  removeIntegrationFromGroup(id: number): Observable<unknown> {
    return this.resource
      .removeIntegrationFromGroup(id)
      .pipe(this.order.inOrder('integration groups'), this.tellChange(), this.changes.tellGone());
  }

  syncIntegration(id: number): Observable<unknown> {
    return this.resource
      .syncIntegration(id)
      .pipe(this.order.inOrder(`integration ${id}`), logFailure(), this.changes.tellGone());
  }

  syncIntegrations(ids: readonly number[]): Observable<unknown> {
    return this.resource.syncIntegrations(ids).pipe(logFailure());
  }

  syncAllIntegrations(): Observable<unknown> {
    return this.resource.syncAllIntegrations().pipe(logFailure());
  }

  syncMissingTransactions(id: number): Observable<unknown> {
    return this.resource
      .syncMissingTransactions(id)
      .pipe(this.order.inOrder(`integration ${id}`), logFailure(), this.changes.tellGone());
  }

  vote(request: VoteBody): Observable<VoteAnswer> {
    return this.resource
      .vote(
        'exchangeId' in request ? { exchangeId: request.exchangeId } : { blockchainId: request.blockchainId },
      )
      .pipe(this.order.inOrder('votes'), logFailure());
  }

  deleteVote(voteId: Id): Observable<unknown> {
    return this.resource.deleteVote(voteId).pipe(this.order.inOrder('votes'), logFailure());
  }

  postCredentials(credentials: IntegrationCredentials): Observable<unknown> {
    return this.resource.postIntegrationCredentials(credentials).pipe(logFailure());
  }

  getBlockchains(): Observable<Blockchain[]> {
    return this.blockchainResource.getBlockchains().pipe(
      map(({ blockchains }) => blockchains.map(mapBlockchain)),
      logFailure(),
    );
  }

  getBlockchainGroups(): Observable<WalletGroup[]> {
    return this.zephylBlockchainResource.getBlockchainGroups().pipe(
      map(({ walletGroups }) => walletGroups.map(mapWalletGroup)),
      logFailure(),
    );
  }

  /** For calls after which the lists of the user's integrations are outdated. */
  private tellChange<Answer>(): MonoTypeOperatorFunction<Answer> {
    return answer$ => answer$.pipe(logFailure(), this.changes.tellSuccess());
  }
}

const toNewIntegration = ({ name, type, groupId, params }: IntegrationCreateRequest): NewIntegration => ({
  name,
  type,
  groupId,
  params: params && withSentDate(params),
});

function toUpdateBody(input: IntegrationEditInput): UpdateIntegrationBody {
  const { integrationName: name, integrationType, syncDisabled } = input;
  const importFromDate = input.importFromDate ? userTimezoneToUtcIsoString(input.importFromDate) : undefined;
  const credentials =
    integrationType === SharedIntegrationType.EXCHANGE
      ? {
          ...input.otherCredentials,
          key: input.exchangeApiKey,
          secret: input.exchangeApiSecret,
          customerId: input.customerId,
          passphrase: input.passphrase,
        }
      : {};
  const hasParams =
    importFromDate !== undefined || syncDisabled !== undefined || Object.values(credentials).some(Boolean);
  return hasParams ? { name, params: { ...credentials, importFromDate, syncDisabled } } : { name };
}

/** The day that was picked as the moment at which it begins on the user's clock. Null stays: it is the whole history. */
function withSentDate<Params extends { importFromDate?: WallClockDate | null }>(params: Params) {
  const { importFromDate } = params;
  return { ...params, importFromDate: importFromDate && userTimezoneToUtcIsoString(importFromDate) };
}
