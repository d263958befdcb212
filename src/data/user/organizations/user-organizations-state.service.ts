import { Injectable, inject } from '@angular/core';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectRequests } from '@core/state/requests';
import { injectChanges } from '@data/shared/changes';
import { holdData } from '@data/shared/held-data';
import type { FailedChange } from '@data/shared/outcomes';
import type { Id } from '@data/shared.wire';
import { Subject } from 'rxjs';
import type { SharedAccessOrganization } from './shared-access-organization';
import { UserOrganizationsDataService } from './user-organizations-data.service';

interface OrganizationEvent {
  id: Id;
}

/** Who else may see the user's data. The page loads the list again after a change. */
@Injectable({ providedIn: 'root' })
export class UserOrganizationsStateService {
  private readonly data = inject(UserOrganizationsDataService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly requests = injectRequests();
  private readonly changes = injectChanges();
  private readonly organizations = holdData<SharedAccessOrganization[]>([]);

  readonly loadUserOrganizationsEvent$ = new Subject<void>();
  readonly approveOrganizationAccessEvent$ = new Subject<OrganizationEvent>();
  readonly approveOrganizationAccessSuccessEvent$ = new Subject<OrganizationEvent>();
  /** Failures carry the text for the user. */
  readonly approveOrganizationAccessErrorEvent$ = new Subject<FailedChange<OrganizationEvent, string>>();
  readonly revokeOrganizationAccessEvent$ = new Subject<OrganizationEvent>();
  readonly revokeOrganizationAccessSuccessEvent$ = new Subject<OrganizationEvent>();
  readonly revokeOrganizationAccessErrorEvent$ = new Subject<FailedChange<OrganizationEvent, string>>();

  readonly organizations$ = this.organizations.data$;
  readonly organizationsLoad$ = this.organizations.load$;
  /** Also while somebody's access is being changed. */
  readonly loading$ = this.changes.isBusyOr(this.organizations.load$);

  constructor() {
    this.requests.newest(
      this.loadUserOrganizationsEvent$,
      this.organizations.load(() => this.data.getOrganizations()),
    );
    this.changes.serve({
      event$: this.approveOrganizationAccessEvent$,
      key: ({ id }) => id,
      send: ({ id }) => this.data.acceptInvite(id),
      success: request => {
        this.showChange(request, { inviteAcceptedAt: new Date() });
        this.successSnackbar.show(
          'approve-organization-access-success',
          'organizationSettings.approveSuccess',
        );
        this.approveOrganizationAccessSuccessEvent$.next(request);
      },
      failure$: this.approveOrganizationAccessErrorEvent$,
    });
    this.changes.serve({
      event$: this.revokeOrganizationAccessEvent$,
      key: ({ id }) => id,
      send: ({ id }) => this.data.revokeAccess(id),
      success: request => {
        this.showChange(request, null);
        this.successSnackbar.show('revoke-organization-access-success', 'organizationSettings.revokeSuccess');
        this.revokeOrganizationAccessSuccessEvent$.next(request);
      },
      failure$: this.revokeOrganizationAccessErrorEvent$,
    });
    this.requests.onSessionEnd(() => this.organizations.reset());
  }

  /** Null for somebody who has no access any more. */
  private showChange({ id }: OrganizationEvent, change: Partial<SharedAccessOrganization> | null): void {
    this.organizations.set(
      this.organizations.get().flatMap(organization => {
        if (organization.id !== id) return organization;
        return change ? { ...organization, ...change } : [];
      }),
    );
  }
}
