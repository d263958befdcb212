import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Id } from '@data/shared.wire';
import type { OrganizationsAnswer } from '@data/user/user.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class UserOrganizationsResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).backendUrlV2}/v1/users/organizations`;

  getOrganizations(): Observable<OrganizationsAnswer> {
    return this.http.get<OrganizationsAnswer>(this.url);
  }

  acceptInvite(id: Id): Observable<unknown> {
    return this.http.patch(`${this.url}/${id}/accept`, null);
  }

  revokeAccess(id: Id): Observable<unknown> {
    return this.http.delete(`${this.url}/${id}`);
  }
}
