/*
 * Draws a button for each entry of a fixed list and opens the matching account panel on a click.
 * The list pairs a label with a component class, and the modal service is handed that class to
 * open. No request is sent from here: what a panel asks of the server is left to the panel and its
 * service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { ModalService } from '@ui/modal/modal.service';
import { DisableTwoFaComponent } from '../two-fa/disable-two-fa.component';
import { EnableTwoFaComponent } from '../two-fa/enable-two-fa.component';
import { UserChangeEmailComponent } from './user-change-email.component';
import { UserChangePasswordComponent } from './user-change-password.component';
import { UserDataDeleteComponent } from './user-data-delete.component';
import { UserDeleteComponent } from './user-delete.component';

/** The panels around the account for the component page of the development build. They need somebody signed in. */
@Component({
  selector: 'app-gallery-account-panels',
  imports: [DsButtonComponent],
  template: `
    @for (panel of panels; track panel.name) {
      <ds-button (handleClick)="modalService.open(panel.component)">{{ panel.name }}</ds-button>
    }
  `,
  host: { class: 'flex flex-wrap gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountPanelsGalleryComponent {
  protected readonly modalService = inject(ModalService);
  /**
   * The template tracks the buttons by `name`, so a new entry needs a label of its own.
   */
  protected readonly panels = [
    { name: 'Change email', component: UserChangeEmailComponent },
    { name: 'Change password', component: UserChangePasswordComponent },
    { name: 'Delete data', component: UserDataDeleteComponent },
    { name: 'Delete account', component: UserDeleteComponent },
    { name: 'Second factor on', component: EnableTwoFaComponent },
    { name: 'Second factor off', component: DisableTwoFaComponent },
  ];
}
