import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { TranslatePipe } from '@ngx-translate/core';
import { TypedConfirmationComponent } from '@ui/forms/typed-confirmation.component';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { OrganizationAccessPanel } from './organization-access-panel';

/** Takes an organisation's access away. */
@Component({
  selector: 'user-revoke-organization-access',
  imports: [
    DsButtonComponent,
    DsLoadingSpinnerComponent,
    SidebarComponent,
    TranslatePipe,
    TypedConfirmationComponent,
  ],
  templateUrl: './organization-access-panel.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RevokeOrganizationAccessComponent extends OrganizationAccessPanel {
  constructor() {
    super('revoke');
  }
}
