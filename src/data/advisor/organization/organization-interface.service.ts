/*
 * Joins the current organisation from the account state with the edit events of the organisation
 * state, adding no logic of its own.
 */
import { Injectable, inject } from '@angular/core';
import { KorStateService } from '../account/kor-state.service';
import { KorOrganizationStateService } from './kor-organization-state.service';

/** The advisor's organisation, as it is and as it changes, for the global store. */
@Injectable({ providedIn: 'root' })
export class OrganizationInterfaceService {
  private readonly organizationState = inject(KorOrganizationStateService);

  /**
   * The organisation is read from the account state because the organisation state only handles
   * edits and keeps no current value.
   */
  readonly currentOrganization$ = inject(KorStateService).currentOrganization$;
  readonly loading$ = this.organizationState.loading$;
  readonly editOrganizationEvent$ = this.organizationState.editOrganizationEvent$;
  readonly editSuccessEvent$ = this.organizationState.editSuccessEvent$;
  readonly editFailureEvent$ = this.organizationState.editFailureEvent$;
}
