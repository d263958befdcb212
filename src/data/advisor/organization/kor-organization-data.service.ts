/*
 * Sends edits of an organisation through the resource, with ordering and failure logging added.
 */
import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import type { EditKorOrganizationRequest } from './kor-organization';
import { KorOrganizationResource } from './kor-organization.resource';

@Injectable({ providedIn: 'root' })
export class KorOrganizationDataService {
  private readonly resource = inject(KorOrganizationResource);
  private readonly order = inject(ChangeOrderService);

  /**
   * The id serves as path and order key, so edits of organisation 7 share the key "organization
   * 7"; only name and agentPrivacy go into the body.
   */
  editOrganization({ id, name, agentPrivacy }: EditKorOrganizationRequest): Observable<unknown> {
    return this.resource
      .editOrganization(id, { name, agentPrivacy })
      .pipe(this.order.inOrder(`organization ${id}`), logFailure());
  }
}
