import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { answersSoon } from '@core/http/answer-limit.interceptor';
import { buildQueryString } from '@core/query-string/query-string';
import type {
  AddIntegrationToGroupBody,
  CheckIntegrationExistsAnswer,
  CheckIntegrationExistsBody,
  CreateIntegrationAnswer,
  CreateIntegrationsAnswer,
  CreateIntegrationsBody,
  IntegrationAnswer,
  IntegrationCountsAnswer,
  IntegrationDetail,
  IntegrationFilterListAnswer,
  IntegrationGroupMembers,
  IntegrationGroupsAnswer,
  IntegrationsAnswer,
  IntegrationsQuery,
  IntegrationsSyncingStatusAnswer,
  NewIntegration,
  UpdateIntegrationBody,
  UpdateIntegrationGroupBody,
  UpdateIntegrationTypeBody,
  VoteAnswer,
  VoteBody,
} from '@data/integrations/integrations.wire';
import type { Id } from '@data/shared.wire';
import { UploadService } from '@data/shared/upload.service';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { IntegrationCredentials } from './integration-requests';

/** The calls around the user's own integrations, which the server also calls widgets. */
@Injectable({ providedIn: 'root' })
export class IntegrationResource {
  private readonly http = inject(HttpClient);
  private readonly uploads = inject(UploadService);
  private readonly baseUrl = inject(environment).backendUrlV2;
  private readonly url = `${this.baseUrl}/v1/integrations`;
  private readonly urlV2 = `${this.baseUrl}/v2/integrations`;

  getIntegrations(query: Partial<IntegrationsQuery>): Observable<IntegrationsAnswer> {
    return this.http.get<IntegrationsAnswer>(`${this.urlV2}?${buildQueryString(query)}`);
  }

  getIntegrationByWidgetId(id: number): Observable<IntegrationDetail> {
    return this.http.get<IntegrationAnswer>(`${this.url}/${id}`).pipe(map(({ data }) => data));
  }

  getIntegrationCounts(): Observable<IntegrationCountsAnswer> {
    return this.http.get<IntegrationCountsAnswer>(`${this.url}/counts`);
  }

  getIntegrationsSyncingStatus(): Observable<IntegrationsSyncingStatusAnswer> {
    return this.http.get<IntegrationsSyncingStatusAnswer>(`${this.url}/syncingStatus`);
  }

  getIntegrationsForFilter(): Observable<IntegrationFilterListAnswer> {
    return this.http.get<IntegrationFilterListAnswer>(`${this.url}/filterList`);
  }

  createIntegration(body: NewIntegration): Observable<CreateIntegrationAnswer['data']> {
    return this.http.post<CreateIntegrationAnswer>(this.url, body).pipe(map(({ data }) => data));
  }

  createMany(body: CreateIntegrationsBody): Observable<CreateIntegrationsAnswer> {
    return this.http.post<CreateIntegrationsAnswer>(this.urlV2, body);
  }

  checkIfExists(body: CheckIntegrationExistsBody): Observable<CheckIntegrationExistsAnswer> {
    return this.http.post<CheckIntegrationExistsAnswer>(`${this.url}/checkIfExists`, body, {
      context: answersSoon(),
    });
  }

  updateIntegration(id: number, body: UpdateIntegrationBody): Observable<unknown> {
    return this.http.patch(`${this.url}/${id}`, body);
  }

  updateIntegrationType(id: number, body: UpdateIntegrationTypeBody): Observable<unknown> {
    return this.http.patch(`${this.urlV2}/${id}`, body);
  }

  deleteIntegration(id: number): Observable<unknown> {
    return this.http.delete(`${this.url}/${id}`);
  }

  deactivateIntegration(id: number): Observable<unknown> {
    return this.http.patch(`${this.url}/${id}/deactivate`, null);
  }

  activateIntegration(id: number): Observable<unknown> {
    return this.http.patch(`${this.url}/${id}/activate`, null);
  }

  addIntegrationToFavorites(id: number): Observable<unknown> {
    return this.http.patch(`${this.url}/${id}/favorite`, null);
  }

  removeIntegrationFromFavorites(id: number): Observable<unknown> {
    return this.http.delete(`${this.url}/${id}/favorite`);
  }

  addIntegrationGroupToFavorites(id: number): Observable<unknown> {
    return this.http.patch(`${this.url}/groups/${id}/favorite`, null);
  }

  removeIntegrationGroupFromFavorites(id: number): Observable<unknown> {
    return this.http.delete(`${this.url}/groups/${id}/favorite`);
  }

  getIntegrationGroups(): Observable<IntegrationGroupMembers[]> {
    return this.http.get<IntegrationGroupsAnswer>(`${this.url}/groups`).pipe(map(({ data }) => data));
  }

  addIntegrationToGroup(body: AddIntegrationToGroupBody): Observable<unknown> {
    return this.http.post(`${this.url}/groups`, body);
  }

  updateIntegrationGroup(id: number, body: UpdateIntegrationGroupBody): Observable<unknown> {
    return this.http.patch(`${this.url}/groups/${id}`, body);
  }

  deleteIntegrationGroup(id: number): Observable<unknown> {
    return this.http.delete(`${this.url}/groups/${id}`);
  }

  removeIntegrationFromGroup(id: number): Observable<unknown> {
    return this.http.delete(`${this.url}/${id}/removeFromGroup`);
  }

  syncIntegration(id: number): Observable<unknown> {
    return this.http.post(`${this.url}/${id}/sync`, null);
  }

  syncIntegrations(ids: readonly number[]): Observable<unknown> {
    // As a parameter: the captcha takes the last piece of the address for the name of the action.
    return this.http.post(`${this.url}/sync`, null, { params: { widgetIds: ids.join(',') } });
  }

  syncAllIntegrations(): Observable<unknown> {
    return this.http.post(`${this.url}/syncAll`, null);
  }

  syncMissingTransactions(id: number): Observable<unknown> {
    return this.http.post(`${this.url}/${id}/syncMissingTransactions`, null);
  }

  vote(body: VoteBody): Observable<VoteAnswer> {
    return this.http.post<VoteAnswer>(`${this.url}/vote`, body);
  }

  deleteVote(voteId: Id): Observable<unknown> {
    return this.http.delete(`${this.url}/vote/${voteId}`);
  }

  postIntegrationCredentials({ file = [], ...credentials }: IntegrationCredentials): Observable<unknown> {
    const form = new FormData();
    for (const each of file) {
      form.append('file', each);
    }
    for (const field of ['exchangeId', 'blockchainId', 'key', 'secret', 'address', 'customerId'] as const) {
      const value = credentials[field];
      if (value != null) {
        form.append(field, String(value));
      }
    }
    return (file.length ? this.uploads : this.http).post(`${this.url}/credentials`, form);
  }
}
