import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { injectRequests } from '@core/state/requests';
import type { Id } from '@data/shared.wire';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject } from 'rxjs';
import type { SharedAccessOrganization } from './shared-access-organization';
import { UserOrganizationsDataService } from './user-organizations-data.service';

interface OrganizationEvent {
  id: Id;
}

/** The user's text for a change that failed, and whose access it was about. */
interface OrganizationFailure extends OrganizationEvent {
  error: string;
}

interface UserOrganizationsState {
  organizations: SharedAccessOrganization[];
  isLoading: boolean;
}

const START: UserOrganizationsState = { organizations: [], isLoading: false };

/** Who else may see the user's data. The list stays as it is after a change: the page loads it again. */
@Injectable({ providedIn: 'root' })
export class UserOrganizationsStateService {
  private readonly data = inject(UserOrganizationsDataService);
  private readonly errorService = inject(ErrorService);
  private readonly requests = injectRequests();
  private readonly state = rxState<UserOrganizationsState>(({ set }) => set(START));

  readonly loadUserOrganizationsEvent$ = new Subject<void>();
  readonly approveOrganizationAccessEvent$ = new Subject<OrganizationEvent>();
  readonly approveOrganizationAccessSuccessEvent$ = new Subject<OrganizationEvent>();
  readonly approveOrganizationAccessErrorEvent$ = new Subject<OrganizationFailure>();
  readonly revokeOrganizationAccessEvent$ = new Subject<OrganizationEvent>();
  readonly revokeOrganizationAccessSuccessEvent$ = new Subject<OrganizationEvent>();
  readonly revokeOrganizationAccessErrorEvent$ = new Subject<OrganizationFailure>();

  readonly organizations$ = this.state.select('organizations');
  readonly loading$ = this.state.select('isLoading');

  constructor() {
    this.requests.newest(this.loadUserOrganizationsEvent$, {
      start: () => this.state.set({ isLoading: true }),
      request: () => this.data.getOrganizations(),
      success: organizations => this.state.set({ organizations, isLoading: false }),
      failure: error => {
        console.error(error);
        this.state.set({ isLoading: false });
      },
    });
    this.serveChange(
      this.approveOrganizationAccessEvent$,
      id => this.data.acceptInvite(id),
      this.approveOrganizationAccessSuccessEvent$,
      this.approveOrganizationAccessErrorEvent$,
    );
    this.serveChange(
      this.revokeOrganizationAccessEvent$,
      id => this.data.revokeAccess(id),
      this.revokeOrganizationAccessSuccessEvent$,
      this.revokeOrganizationAccessErrorEvent$,
    );
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  private serveChange(
    event$: Observable<OrganizationEvent>,
    request: (id: Id) => Observable<unknown>,
    success$: Subject<OrganizationEvent>,
    error$: Subject<OrganizationFailure>,
  ): void {
    this.requests.write(event$, ({ id }) => id, {
      start: () => this.state.set({ isLoading: true }),
      request: ({ id }) => request(id),
      success: (_, { id }) => {
        success$.next({ id });
        this.state.set({ isLoading: false });
      },
      failure: (failure, { id }) => {
        console.error(failure);
        error$.next({ id, error: this.errorService.getErrorMessage(failure) });
        this.state.set({ isLoading: false });
      },
    });
  }
}
