import { Injectable, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import { flattenIntegrations } from '@core/integrations/integration-type';
import { injectRequests } from '@core/state/requests';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import type { CreateIntegrationAnswer, CreateIntegrationsAnswer } from '@data/integrations/integrations.wire';
import { injectFollowUp } from '@data/shared/follow-up';
import type { MonoTypeOperatorFunction, Observable } from 'rxjs';
import { forkJoin, map, of, switchMap } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';
import type {
  IntegrationCheckRequest,
  IntegrationCreateManyRequest,
  IntegrationCreateRequest,
} from './integration-requests';

type NewIntegration = CreateIntegrationAnswer['data'];
/** The ids of one that an earlier try has stored are not known. */
export type CreatedIntegration = Partial<NewIntegration> & Pick<NewIntegration, 'name'>;
type Group = IntegrationCreateManyRequest['group'];

interface LostCreation {
  name: string;
  groupName?: string;
  connectedBefore: number;
}

/**
 * Creates integrations, and none twice: an earlier try whose answer got lost may have been stored. Before the next one
 * the server is asked for it, and what it has by now counts as created.
 */
@Injectable({ providedIn: 'root' })
export class IntegrationCreationService {
  private readonly data = inject(IntegrationDataService);
  private readonly changes = inject(IntegrationChangesService);
  private readonly followUp = injectFollowUp();
  private readonly lost = new Map<string, LostCreation>();

  constructor() {
    injectRequests().onSessionEnd(() => this.lost.clear());
  }

  create(request: IntegrationCreateRequest): Observable<CreatedIntegration> {
    if (!request.params) return this.createManual(request);
    return this.isStored(request).pipe(
      switchMap(isStored =>
        isStored
          ? this.takeStored({ name: this.lost.get(getKey(request))?.name ?? request.name })
          : this.data.createIntegration(request),
      ),
      this.remember({ integrations: [request] }),
    );
  }

  /** One that people keep by hand. An empty one of the same name is as good as new. */
  createManual(request: IntegrationCreateRequest): Observable<NewIntegration> {
    const found$ = this.lost.has(getKey(request)) ? this.findEmpty(request.name.trim()) : of(null);
    return found$.pipe(
      switchMap(found => (found ? this.takeStored(found) : this.data.createIntegration(request))),
      this.remember({ integrations: [request] }),
    );
  }

  createMany(request: IntegrationCreateManyRequest): Observable<CreateIntegrationsAnswer> {
    const { integrations, group } = request;
    return forkJoin(integrations.map(each => this.isStored(each, group))).pipe(
      switchMap(stored =>
        stored.includes(true)
          ? this.createMissing(
              request,
              integrations.filter((_, index) => !stored[index]),
            )
          : this.data.createMany(request),
      ),
      this.remember(request),
    );
  }

  private createMissing(
    request: IntegrationCreateManyRequest,
    missing: IntegrationCreateRequest[],
  ): Observable<CreateIntegrationsAnswer> {
    const group$ = request.group ? this.findGroup(request) : of(undefined);
    return group$.pipe(
      switchMap(group => {
        // Nothing of the earlier try was stored: the addresses are connected elsewhere.
        if (request.group && !group) return this.data.createMany(request);
        const answer = { data: { group } };
        const integrations = missing.map(each => ({ ...each, groupId: group?.id ?? each.groupId }));
        return integrations.length
          ? this.data.createMany({ integrations }).pipe(map(() => answer))
          : this.takeStored(answer);
      }),
    );
  }

  /** The group that the earlier try made, maybe by another name than the one typed now. */
  private findGroup({ integrations, group }: IntegrationCreateManyRequest) {
    const names = integrations.map(each => this.lost.get(getKey(each, group))?.groupName);
    return this.data.getIntegrationGroups().pipe(
      map(groups => groups.filter(({ name }) => names.includes(name)).sort((a, b) => b.id - a.id)),
      map(([newest]) => newest && { id: newest.id }),
    );
  }

  private findEmpty(wanted: string): Observable<NewIntegration | null> {
    return this.data.getIntegrations({ pagination: { page: 1, size: 1000, items: 0 }, q: wanted }).pipe(
      map(({ data }) => {
        const found = flattenIntegrations(data).find(
          ({ name, type, transactionCount }) =>
            name === wanted && type === SharedIntegrationType.MANUAL && !transactionCount,
        );
        return found ? { id: found.id, widgetId: found.id, name: found.name } : null;
      }),
    );
  }

  /** It is connected more often than before the try that got lost. */
  private isStored(request: IntegrationCreateRequest, group?: Group): Observable<boolean> {
    const lost = this.lost.get(getKey(request, group));
    const check = toCheck(request);
    if (!lost || !check) return of(false);
    return this.data
      .checkIfExists(check)
      .pipe(map(({ duplicateCount }) => duplicateCount > lost.connectedBefore));
  }

  /** The lists may have been loaded before it was stored. */
  private takeStored<Answer>(answer: Answer): Observable<Answer> {
    return of(answer).pipe(this.changes.tellSuccess());
  }

  private remember<Answer>({
    integrations,
    group,
  }: IntegrationCreateManyRequest): MonoTypeOperatorFunction<Answer> {
    return this.followUp(
      () => integrations.forEach(integration => this.lost.delete(getKey(integration, group))),
      error => {
        if (!(error instanceof LostAnswerError)) return;
        const groupName = group?.name.trim();
        integrations.forEach(integration => {
          const { name, connectedBefore = 0 } = integration;
          const key = getKey(integration, group);
          // The first one knows what was there before.
          if (!this.lost.has(key)) this.lost.set(key, { name, groupName, connectedBefore });
        });
      },
    );
  }
}

/** The same address in a wallet and by itself are two things. */
function getKey(request: IntegrationCreateRequest, group?: Group): string {
  const source = toCheck(request)?.params ?? request.name.trim();
  return JSON.stringify([source, request.groupId ?? null, group?.groupTypeId ?? null]);
}

function toCheck({ params }: IntegrationCreateRequest): IntegrationCheckRequest | null {
  if (!params) return null;
  return 'blockchainId' in params
    ? { type: 'blockchain', params: { blockchainId: params.blockchainId, address: params.address } }
    : { type: 'exchange', params: { exchangeId: params.exchangeId, key: params.key ?? '' } };
}
