import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { TranslatePipe } from '@ngx-translate/core';
import { TypedConfirmationComponent } from '@ui/forms/typed-confirmation.component';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { OrganizationAccessPanel } from './organization-access-panel';

/** Lets an organisation see the user's data. */
@Component({
  selector: 'user-organization-approve-access',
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
export class ApproveOrganizationAccessComponent extends OrganizationAccessPanel {
  constructor() {
    super('approve');
  }
}
