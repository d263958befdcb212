/*
 * Converts the server's answer about the signed-in advisor into the app's own member and
 * organization types. It sits between the HTTP resource and the state service, so wire types go no
 * further than here.
 */
import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { KorMember } from '../members/kor-member';
import { toKorMember } from '../members/kor-member';
import type { KorOrganization } from '../organization/kor-organization';
import { toKorOrganization } from '../organization/kor-organization';
import { KorDataResource } from './kor-data.resource';

/** The signed-in advisor and the organisation behind them. */
export interface KorData {
  member: KorMember;
  organization: KorOrganization;
}

@Injectable({ providedIn: 'root' })
export class KorDataService {
  private readonly resource = inject(KorDataResource);

  getData(): Observable<KorData> {
    // `logFailure` stands after `map`, so it sees errors thrown by the converters as well as
    // failed requests.
    return this.resource.getData().pipe(
      map(({ member, organization }) => ({
        member: toKorMember(member),
        organization: toKorOrganization(organization),
      })),
      logFailure(),
    );
  }
}
