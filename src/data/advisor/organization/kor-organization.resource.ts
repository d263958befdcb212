/*
 * Sends the HTTP request that edits an organisation and returns the raw answer.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Id } from '@data/shared.wire';
import type { Observable } from 'rxjs';
import type { EditOrganizationBody } from '../advisor.wire';

@Injectable({ providedIn: 'root' })
export class KorOrganizationResource {
  private readonly http = inject(HttpClient);
  private readonly organizationsApiUrl = `${inject(environment).backendUrlV2}/kor/v1/organizations`;

  /**
   * A PATCH whose undefined fields vanish in the JSON: with only agentPrivacy set, the name is not
   * sent at all.
   */
  editOrganization(id: Id, body: EditOrganizationBody): Observable<unknown> {
    return this.http.patch(`${this.organizationsApiUrl}/${id}`, body);
  }
}
