import { Injectable, inject } from '@angular/core';
import { flattenIntegrations } from '@core/integrations/integration-type';
import { isEqual } from '@core/records/is-equal';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import type { CreateIntegrationAnswer, CreateIntegrationsAnswer } from '@data/integrations/integrations.wire';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { forkJoin, map, of, switchMap, throwError } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationCreateManyRequest, IntegrationCreateRequest } from './integration-requests';
import { ALL_INTEGRATIONS, toCheck } from './integration-requests';

type NewIntegration = CreateIntegrationAnswer['data'];
type Group = IntegrationCreateManyRequest['group'];

/** The ids of one that an earlier try has stored are not known. */
export type CreatedIntegration = Partial<NewIntegration> & Pick<NewIntegration, 'name'>;

/** The last try to create an integration whose answer got lost. */
export interface LostCreation {
  request: IntegrationCreateRequest;
  group: Group;
  /** How often its account or address was connected before the first try. */
  connectedBefore: number;
}

export interface FurtherTry {
  request: IntegrationCreateRequest;
  /** One request may hold new integrations beside those that it repeats. */
  lost: LostCreation | undefined;
}

/**
 * Creates integrations after a try whose answer got lost. What is connected by now stays as it is: it can't be told for
 * sure from others of its name, and those must not get its key. The app starts without this, since most answers arrive.
 */
@Injectable({ providedIn: 'root' })
export class StoredIntegrationsService {
  private readonly data = inject(IntegrationDataService);
  private readonly changes = inject(IntegrationChangesService);
  private readonly translateService = inject(TranslateService);

  create(request: IntegrationCreateRequest, tries: readonly FurtherTry[]): Observable<CreatedIntegration> {
    if (!request.params) return this.createManual(request);
    return this.findMissing(tries).pipe(
      switchMap(missing =>
        missing.length
          ? this.data.createIntegration(request)
          : this.takeStored({ name: request.name.trim() }),
      ),
    );
  }

  createMany(
    request: IntegrationCreateManyRequest,
    tries: readonly FurtherTry[],
  ): Observable<CreateIntegrationsAnswer> {
    return this.findMissing(tries, request.group).pipe(
      switchMap(missing =>
        missing.length === tries.length
          ? this.data.createMany(request)
          : this.complete(missing, request.group?.name.trim()),
      ),
    );
  }

  /** Adds what the earlier try didn't have, to the group that it made. */
  private complete(
    missing: readonly IntegrationCreateRequest[],
    groupName: string | undefined,
  ): Observable<CreateIntegrationsAnswer> {
    const group$ = groupName ? this.findGroup(groupName) : of(undefined);
    return group$.pipe(
      switchMap(group => {
        // The addresses were connected elsewhere.
        if (groupName && !group) return this.refuse();
        const answer = { data: { group } };
        const integrations = missing.map(each => ({ ...each, groupId: group?.id ?? each.groupId }));
        return integrations.length
          ? this.data.createMany({ integrations }).pipe(map(() => answer))
          : this.takeStored(answer);
      }),
    );
  }

  private findGroup(wanted: string): Observable<{ id: number } | undefined> {
    return this.data
      .getIntegrationGroups()
      .pipe(map(groups => groups.filter(({ name }) => name === wanted).sort((a, b) => b.id - a.id)[0]));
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
        return this.takeStored({ id, widgetId: id, name });
      }),
    );
  }

  /** Fails where one is connected by now that was entered otherwise. */
  private findMissing(tries: readonly FurtherTry[], group?: Group): Observable<IntegrationCreateRequest[]> {
    return forkJoin(tries.map(each => this.isStored(each))).pipe(
      switchMap(areStored => {
        const isOther = ({ request, lost }: FurtherTry) =>
          !isEqual(toEntries(request, group), lost && toEntries(lost.request, lost.group));
        return tries.some((each, index) => areStored[index] && isOther(each))
          ? this.refuse()
          : of(tries.filter((_, index) => !areStored[index]).map(({ request }) => request));
      }),
    );
  }

  /** Its account or address is connected more often than before. */
  private isStored({ request, lost }: FurtherTry): Observable<boolean> {
    const check = lost && toCheck(request);
    if (!check) return of(false);
    return this.data
      .checkIfExists(check)
      .pipe(map(({ duplicateCount }) => duplicateCount > lost.connectedBefore));
  }

  /** The lists may have been loaded before it was stored. */
  private takeStored<Answer>(answer: Answer): Observable<Answer> {
    return of(answer).pipe(this.changes.tellSuccess());
  }

  /** People find it in the lists, and edit it themselves. */
  private refuse(): Observable<never> {
    const text = String(this.translateService.instant('addIntegration.duplicateExists'));
    return this.takeStored(null).pipe(switchMap(() => throwError(() => text)));
  }
}

const toEntries = ({ name, params }: IntegrationCreateRequest, group: Group) => [
  name.trim(),
  params,
  group?.name.trim(),
];
