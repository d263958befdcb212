import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import type { SharedAccessOrganization } from '@data/user/organizations/shared-access-organization';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadErrorComponent } from '../../table/load-error/load-error.component';
import { UserOrganizationSettingsItemComponent } from './user-organization-settings-item.component';

/** The organisations that see the user's data or ask for it. */
@Component({
  selector: 'user-organization-settings',
  imports: [
    DsCardBodyComponent,
    DsCardComponent,
    DsLoadingSpinnerComponent,
    LoadErrorComponent,
    PageHeadingDirective,
    TranslatePipe,
    UserOrganizationSettingsItemComponent,
  ],
  template: `
    <ds-card>
      <ds-card-body>
        <h1 class="text-lg font-semibold">{{ 'internal.nav.dropdown.organizations' | translate }}</h1>
        <p class="text-qy-theme-fg-gray-dark mt-1 text-sm">
          {{ 'organizationSettings.description' | translate }}
        </p>
      </ds-card-body>
    </ds-card>
    @for (organization of organizations(); track organization.id) {
      <user-organization-settings-item
        [organization]="organization"
        [loading]="loading()"
        (approve)="approve.emit(organization)"
        (revoke)="revoke.emit(organization)"
      />
    } @empty {
      @if (loading()) {
        <ds-loading-spinner class="self-center py-10" [size]="Size.XLarge" />
      } @else if (error()) {
        <ds-card><ui-load-error (refresh)="refresh.emit()" /></ds-card>
      }
    }
  `,
  host: { class: 'flex min-w-0 flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserOrganizationSettingsComponent {
  readonly loading = input(false);
  readonly organizations = input<readonly SharedAccessOrganization[]>([]);
  /** Of the last load: without it, an empty list means that nobody sees the data. */
  readonly error = input<unknown>();

  readonly approve = output<SharedAccessOrganization>();
  readonly revoke = output<SharedAccessOrganization>();
  readonly refresh = output();

  protected readonly Size = DsComponentSize;
}
