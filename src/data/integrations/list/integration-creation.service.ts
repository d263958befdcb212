import { Injectable, Injector, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import { injectRequests } from '@core/state/requests';
import type { CreateIntegrationAnswer, CreateIntegrationsAnswer } from '@data/integrations/integrations.wire';
import { injectFollowUp } from '@data/shared/follow-up';
import type { Observable } from 'rxjs';
import { defer, from, switchMap } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationCreateManyRequest, IntegrationCreateRequest } from './integration-requests';
import { toCheck } from './integration-requests';
import type {
  CreatedIntegration,
  FurtherTry,
  LostCreation,
  StoredIntegrationsService,
} from './stored-integrations.service';

/**
 * What another try after a lost answer needs. Forms load it once they are filled in: a bad connection may lose the file
 * too, and browsers never ask again for one that they failed to load.
 */
export const loadStoredIntegrations = () => import('./stored-integrations.service');

/** Creates integrations, and none twice: an earlier try whose answer got lost may have been stored. */
@Injectable({ providedIn: 'root' })
export class IntegrationCreationService {
  private readonly data = inject(IntegrationDataService);
  private readonly injector = inject(Injector);
  private readonly followUp = injectFollowUp();
  private readonly lost = new Map<string, LostCreation>();

  constructor() {
    injectRequests().onSessionEnd(() => this.lost.clear());
  }

  create(request: { name: string; params?: undefined }): Observable<CreateIntegrationAnswer['data']>;
  create(request: IntegrationCreateRequest): Observable<CreatedIntegration>;
  create(request: IntegrationCreateRequest): Observable<CreatedIntegration> {
    return this.send(
      { integrations: [request] },
      () => this.data.createIntegration(request),
      (stored, tries) => stored.create(request, tries),
    );
  }

  createMany(request: IntegrationCreateManyRequest): Observable<CreateIntegrationsAnswer> {
    return this.send(
      request,
      () => this.data.createMany(request),
      (stored, tries) => stored.createMany(request, tries),
    );
  }

  private send<Answer>(
    { integrations, group }: IntegrationCreateManyRequest,
    sendFirst: () => Observable<Answer>,
    sendAgain: (stored: StoredIntegrationsService, tries: FurtherTry[]) => Observable<Answer>,
  ): Observable<Answer> {
    const getLost = (request: IntegrationCreateRequest) => this.lost.get(getKey(request, group));
    return defer(() => {
      const tries = integrations.map(request => ({ request, lost: getLost(request) }));
      return tries.some(({ lost }) => lost)
        ? from(loadStoredIntegrations()).pipe(
            switchMap(file => sendAgain(this.injector.get(file.StoredIntegrationsService), tries)),
          )
        : sendFirst();
    }).pipe(
      this.followUp(
        () => integrations.forEach(request => this.lost.delete(getKey(request, group))),
        error => {
          if (!(error instanceof LostAnswerError)) return;
          integrations.forEach(request => {
            // The first one knows what was there before.
            const { connectedBefore = 0 } = getLost(request) ?? request;
            this.lost.set(getKey(request, group), { request, group, connectedBefore });
          });
        },
      ),
    );
  }
}

/** The same address in a wallet and by itself are two things. */
function getKey(request: IntegrationCreateRequest, group?: IntegrationCreateManyRequest['group']): string {
  const source = toCheck(request)?.params ?? request.name.trim();
  return JSON.stringify([source, request.groupId ?? null, group?.groupTypeId ?? null]);
}
