/*
 * Sends the HTTP requests for members and returns the answers as they come, without mapping or
 * error handling. All paths grow from one base address, and each subscription to a returned
 * observable sends its own request.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { buildQueryString } from '@core/query-string/query-string';
import type { Id } from '@data/shared.wire';
import type { Observable } from 'rxjs';
import type {
  CreateMemberBody,
  EditMemberBody,
  MemberLoginAnswer,
  MembersAnswer,
  MembersQuery,
} from '../advisor.wire';

@Injectable({ providedIn: 'root' })
export class KorMemberResource {
  private readonly http = inject(HttpClient);
  private readonly membersApiUrl = `${inject(environment).backendUrlV2}/kor/v1/members`;

  createMember(body: CreateMemberBody): Observable<unknown> {
    return this.http.post(this.membersApiUrl, body);
  }

  getMembers(query: MembersQuery): Observable<MembersAnswer> {
    return this.http.get<MembersAnswer>(`${this.membersApiUrl}?${buildQueryString(query)}`);
  }

  /**
   * HttpClient writes the body as JSON, which leaves out undefined fields. An edit with only a
   * name therefore sends only the name, and isAdmin stays untouched.
   */
  editMember(id: Id, body: EditMemberBody): Observable<unknown> {
    return this.http.patch(`${this.membersApiUrl}/${id}`, body);
  }

  deleteMember(id: Id): Observable<unknown> {
    return this.http.delete(`${this.membersApiUrl}/${id}`);
  }

  /**
   * The request names no member, neither in the path nor in a parameter.
   */
  loginToPersonalAccount(): Observable<MemberLoginAnswer> {
    return this.http.get<MemberLoginAnswer>(`${this.membersApiUrl}/login`);
  }
}
