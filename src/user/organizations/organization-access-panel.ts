import { inject, signal } from '@angular/core';
import type { Id } from '@data/shared.wire';
import { sendChange } from '@data/shared/outcomes';
import type { SharedAccessOrganization } from '@data/user/organizations/shared-access-organization';
import { UserOrganizationsStateService } from '@data/user/organizations/user-organizations-state.service';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { injectFailureMessages } from '@user/area/failure-messages';

const LOOKS = {
  approve: {
    button: 'organizationSettings.approveButton',
    buttonType: DsComponentTypes.Secondary,
    warning: 'approveOrganizationSidebar.warning',
    text: 'approveOrganizationSidebar.warningText',
    word: 'approveOrganizationSidebar.checkPattern',
  },
  revoke: {
    button: 'organizationSettings.revokeButton',
    buttonType: DsComponentTypes.Danger,
    warning: 'revokeOrganizationSidebar.warning',
    text: 'revokeOrganizationSidebar.warningText',
    word: 'revokeOrganizationSidebar.checkPattern',
  },
};

/** Changes whether an organisation may see the user's data, once a word was typed. The page tells that it has worked. */
export abstract class OrganizationAccessPanel extends ModalBaseComponent<SharedAccessOrganization> {
  private readonly organizationsState = inject(UserOrganizationsStateService);

  protected readonly look;
  protected readonly isConfirmed = signal(false);
  protected readonly request;

  constructor(change: 'approve' | 'revoke') {
    super();
    this.look = LOOKS[change];
    this.request = injectPanelRequest(this, {
      send: (organization: { id: Id }) =>
        sendChange(organization, {
          event$: this.organizationsState[`${change}OrganizationAccessEvent$`],
          success$: this.organizationsState[`${change}OrganizationAccessSuccessEvent$`],
          failure$: this.organizationsState[`${change}OrganizationAccessErrorEvent$`],
        }),
    });
    injectFailureMessages(this.request.error, `${change}-organization-access-error`);
  }

  submitForm(): void {
    if (this.isConfirmed()) this.request.send({ id: this.ref.data.id });
  }
}
