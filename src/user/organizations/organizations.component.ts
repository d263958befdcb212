import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SettingsSidebarKey } from '@ui/user-widgets/settings-sidebar/settings-sidebar-option';
import { UserOrganizationSettingsComponent } from '@ui/user-widgets/organization-settings/user-organization-settings.component';
import { UserAreaComponent } from '@user/area/user-area.component';
import { OrganizationsPageStateService } from './organizations-page-state.service';

/** Who else may see the user's data. */
@Component({
  selector: 'user-organizations',
  imports: [UserAreaComponent, UserOrganizationSettingsComponent],
  template: `
    <user-area [page]="Page.Organizations">
      <user-organization-settings
        [organizations]="vm().organizations"
        [loading]="vm().loading"
        [error]="vm().error"
        (approve)="state.openApproveSidebarEvent$.next($event)"
        (revoke)="state.openRevokeSidebarEvent$.next($event)"
        (refresh)="state.loadOrganizationsEvent$.next()"
      />
    </user-area>
  `,
  host: { class: 'block' },
  providers: [OrganizationsPageStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrganizationsComponent {
  protected readonly state = inject(OrganizationsPageStateService);

  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });

  protected readonly Page = SettingsSidebarKey;

  constructor() {
    this.state.loadOrganizationsEvent$.next();
  }
}
