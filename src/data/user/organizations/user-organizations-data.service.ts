import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import { parseOptionalServerTime, parseServerTime } from '@core/dates/dates';
import type { Id } from '@data/shared.wire';
import type { SharedOrganization } from '@data/user/user.wire';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { SharedAccessOrganization } from './shared-access-organization';
import { UserOrganizationsResource } from './user-organizations.resource';

@Injectable({ providedIn: 'root' })
export class UserOrganizationsDataService {
  private readonly resource = inject(UserOrganizationsResource);
  private readonly order = inject(ChangeOrderService);

  getOrganizations(): Observable<SharedAccessOrganization[]> {
    return this.resource.getOrganizations().pipe(
      map(({ organizations }) => organizations.map(toOrganization)),
      logFailure(),
    );
  }

  acceptInvite(id: Id): Observable<unknown> {
    return this.resource.acceptInvite(id).pipe(this.order.inOrder(`organization ${id}`), logFailure());
  }

  revokeAccess(id: Id): Observable<unknown> {
    return this.resource.revokeAccess(id).pipe(this.order.inOrder(`organization ${id}`), logFailure());
  }
}

function toOrganization(organization: SharedOrganization): SharedAccessOrganization {
  const { id, name, email, clientId, invitedAt, inviteAcceptedAt, assignedMember } = organization;
  return {
    id,
    name,
    email,
    clientId,
    invitedAt: parseServerTime(invitedAt),
    inviteAcceptedAt: parseOptionalServerTime(inviteAcceptedAt),
    assignedMember: { id: assignedMember.id, email: assignedMember.email, name: assignedMember.name },
  };
}
