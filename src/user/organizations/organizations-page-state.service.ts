import { Injectable, inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import type { SharedAccessOrganization } from '@data/user/organizations/shared-access-organization';
import { UserOrganizationsStateService } from '@data/user/organizations/user-organizations-state.service';
import { ModalService } from '@ui/modal/modal.service';
import { Subject, combineLatest, distinctUntilChanged, filter, map, merge, skip, withLatestFrom } from 'rxjs';

/** The page about shared access: its list, the panels that change it, and what follows from a change. */
@Injectable()
export class OrganizationsPageStateService {
  private readonly organizationsState = inject(UserOrganizationsStateService);
  private readonly modalService = inject(ModalService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly effects = injectEffects();

  private readonly error$ = this.organizationsState.organizationsLoad$.pipe(
    map(({ error }) => error),
    distinctUntilChanged(),
  );

  readonly vm$ = combineLatest({
    organizations: this.organizationsState.organizations$,
    loading: this.organizationsState.loading$,
    /** Of the last load. */
    error: this.error$,
  });

  readonly loadOrganizationsEvent$ = this.organizationsState.loadUserOrganizationsEvent$;
  readonly openApproveSidebarEvent$ = new Subject<SharedAccessOrganization>();
  readonly openRevokeSidebarEvent$ = new Subject<SharedAccessOrganization>();

  constructor() {
    this.effects.register(this.openApproveSidebarEvent$, organization =>
      this.modalService.openLazy(
        () =>
          import('./approve-organization-access.component').then(
            file => file.ApproveOrganizationAccessComponent,
          ),
        organization,
      ),
    );
    this.effects.register(this.openRevokeSidebarEvent$, organization =>
      this.modalService.openLazy(
        () =>
          import('./revoke-organization-access.component').then(
            file => file.RevokeOrganizationAccessComponent,
          ),
        organization,
      ),
    );
    const outdated$ = merge(
      this.organizationsState.approveOrganizationAccessSuccessEvent$,
      this.organizationsState.revokeOrganizationAccessSuccessEvent$,
      // A lost answer may have worked, and a refusal may tell of what another device changed.
      this.organizationsState.approveOrganizationAccessErrorEvent$,
      this.organizationsState.revokeOrganizationAccessErrorEvent$,
      // People come back for a request that somebody has just sent them.
      inject(PageEndService).return$,
    );
    this.effects.register(outdated$, () => this.loadOrganizationsEvent$.next());
    // Without a list the page itself says so. The first value is from an earlier visit.
    const unseenError$ = this.error$.pipe(
      skip(1),
      withLatestFrom(this.organizationsState.organizations$),
      filter(([error, organizations]) => !!error && organizations.length > 0),
    );
    this.effects.register(unseenError$, ([error]) =>
      this.failureSnackbar.show('organizations-load-error', error),
    );
  }
}
