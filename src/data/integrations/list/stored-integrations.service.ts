import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import { flattenIntegrations } from '@core/integrations/integration-type';
import type { Integration } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import type { CreateIntegrationAnswer, CreateIntegrationsAnswer } from '@data/integrations/integrations.wire';
import type { Observable } from 'rxjs';
import { concatAll, forkJoin, map, of, switchMap, throwError } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';
import type {
  IntegrationCreateManyRequest,
  IntegrationCreateRequest,
  IntegrationEditInput,
  IntegrationGroup,
} from './integration-requests';
import { ALL_INTEGRATIONS, toCheck } from './integration-requests';

type NewIntegration = CreateIntegrationAnswer['data'];

/** The tries to create one integration whose answers got lost. */
export interface LostCreation {
  /** Under which it or its group may be stored. */
  names: Set<string>;
  /** How often its account or address was connected before the first try. */
  connectedBefore: number;
  /** The ids of integrations that came from other tries. */
  others: ReadonlySet<number>;
}

export interface FurtherTry {
  request: IntegrationCreateRequest;
  /** One request may hold new integrations beside those that it repeats. */
  lost: LostCreation | undefined;
}

type StoredTry = FurtherTry & { lost: LostCreation };

/**
 * Creates integrations after a try whose answer got lost: what is stored by now isn't created again, but gets what was
 * typed this time. The app starts without it, since most answers arrive.
 */
@Injectable({ providedIn: 'root' })
export class StoredIntegrationsService {
  private readonly data = inject(IntegrationDataService);
  private readonly changes = inject(IntegrationChangesService);

  create(request: IntegrationCreateRequest, tries: readonly FurtherTry[]): Observable<NewIntegration> {
    if (!request.params) return this.createManual(request);
    return this.findStored(tries).pipe(
      switchMap(stored =>
        stored.length ? this.renew(stored).pipe(concatAll()) : this.data.createIntegration(request),
      ),
    );
  }

  createMany(
    request: IntegrationCreateManyRequest,
    tries: readonly FurtherTry[],
  ): Observable<CreateIntegrationsAnswer> {
    return this.findStored(tries).pipe(
      switchMap(stored => {
        const missing = tries.filter(each => !stored.some(({ request: known }) => known === each.request));
        return stored.length
          ? this.complete(
              request,
              stored,
              missing.map(each => each.request),
            )
          : this.data.createMany(request);
      }),
    );
  }

  /** What is missing comes last: if something before it fails, a further try finds all as it was. */
  private complete(
    request: IntegrationCreateManyRequest,
    stored: readonly StoredTry[],
    missing: readonly IntegrationCreateRequest[],
  ): Observable<CreateIntegrationsAnswer> {
    const group$ = request.group ? this.findGroup(stored) : of(undefined);
    return group$.pipe(
      switchMap(group => {
        // Nothing of the earlier try was stored: the addresses are connected elsewhere.
        if (request.group && !group) return this.data.createMany(request);
        const integrations = missing.map(each => ({ ...each, groupId: group?.id ?? each.groupId }));
        return this.renew(stored).pipe(
          switchMap(() => this.renameGroup(group, request.group?.name.trim(), stored)),
          switchMap(() => (integrations.length ? this.data.createMany({ integrations }) : of(null))),
          map(() => ({ data: { group: group && { id: group.id } } })),
        );
      }),
    );
  }

  /** One that people keep by hand. An empty one of the same name is as good as new. */
  private createManual(request: IntegrationCreateRequest): Observable<NewIntegration> {
    const wanted = request.name.trim();
    return this.data.getIntegrations({ pagination: ALL_INTEGRATIONS, q: wanted }).pipe(
      switchMap(({ data }) => {
        const found = flattenIntegrations(data).find(
          ({ name, type, transactionCount }) =>
            name === wanted && type === SharedIntegrationType.MANUAL && !transactionCount,
        );
        if (!found) return this.data.createIntegration(request);
        const { id, name } = found;
        // The lists may have been loaded before it was stored.
        return of({ id, widgetId: id, name }).pipe(this.changes.tellSuccess());
      }),
    );
  }

  /** Those whose account or address is connected more often than before. */
  private findStored(tries: readonly FurtherTry[]): Observable<StoredTry[]> {
    return forkJoin(tries.map(each => this.isStored(each))).pipe(
      map(areStored => tries.filter((each, index): each is StoredTry => !!areStored[index])),
    );
  }

  private isStored({ request, lost }: FurtherTry): Observable<boolean> {
    const check = toCheck(request);
    if (!lost || !check) return of(false);
    return this.data
      .checkIfExists(check)
      .pipe(map(({ duplicateCount }) => duplicateCount > lost.connectedBefore));
  }

  /** Gives them what was typed now. Each is the newest integration of its source and name. */
  private renew(stored: readonly StoredTry[]): Observable<NewIntegration[]> {
    return this.data.getIntegrations({ pagination: ALL_INTEGRATIONS }).pipe(
      switchMap(({ data }) => {
        const newestFirst = flattenIntegrations(data).sort((a, b) => b.id - a.id);
        const edits = stored.flatMap(({ request, lost }) => {
          const isOther = ({ id, name }: Integration) =>
            lost.others.has(id) || (!lost.names.has(name) && stored.some(each => each.lost.names.has(name)));
          const found = newestFirst.find(each => isOfSource(each, request) && !isOther(each));
          // Beneath a strange name are only those from before: their credentials are none of our business.
          return found && lost.names.has(found.name) ? toEdit(found.id, request) : [];
        });
        if (edits.length < stored.length) {
          // It is there under another name: people have to look for themselves.
          return throwError(() => new LostAnswerError(new HttpErrorResponse({})));
        }
        stored.forEach(({ request, lost }) => lost.names.add(request.name.trim()));
        return forkJoin(edits.map(edit => this.data.updateIntegration(edit))).pipe(
          map(() => edits.map(({ widgetId, integrationName: name }) => ({ id: widgetId, widgetId, name }))),
        );
      }),
    );
  }

  /** The group that the earlier try made, maybe by another name than the one typed now. */
  private findGroup(stored: readonly StoredTry[]): Observable<IntegrationGroup | undefined> {
    const isIt = ({ name }: IntegrationGroup) => stored.some(({ lost }) => lost.names.has(name));
    return this.data
      .getIntegrationGroups()
      .pipe(map(groups => groups.filter(isIt).sort((a, b) => b.id - a.id)[0]));
  }

  private renameGroup(
    group: IntegrationGroup | undefined,
    name: string | undefined,
    stored: readonly StoredTry[],
  ): Observable<unknown> {
    if (!group || !name || name === group.name) return of(null);
    stored.forEach(({ lost }) => lost.names.add(name));
    return this.data.updateIntegrationGroup(group.id, { widgetIds: group.widgetIds, name });
  }
}

function isOfSource(
  { type, exchangeId, blockchainId }: Integration,
  { type: wantedType, params }: IntegrationCreateRequest,
): boolean {
  if (!params || type !== wantedType) return false;
  return 'blockchainId' in params ? blockchainId === params.blockchainId : exchangeId === params.exchangeId;
}

function toEdit(widgetId: number, { name, params }: IntegrationCreateRequest): IntegrationEditInput {
  const edit = {
    widgetId,
    integrationName: name.trim(),
    importFromDate: params?.importFromDate,
    // As new ones have it. A name sent by itself would leave the import where it started.
    syncDisabled: false,
  };
  if (!params || 'blockchainId' in params) {
    return { ...edit, integrationType: SharedIntegrationType.BLOCKCHAIN };
  }
  const {
    exchangeId: _,
    importFromDate: __,
    key,
    secret,
    customerId,
    passphrase,
    ...otherCredentials
  } = params;
  return {
    ...edit,
    integrationType: SharedIntegrationType.EXCHANGE,
    exchangeApiKey: key ?? undefined,
    exchangeApiSecret: secret ?? undefined,
    customerId: customerId ?? undefined,
    passphrase: passphrase ?? undefined,
    otherCredentials,
  };
}
