import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import type { SharedAccessOrganization } from '@data/user/organizations/shared-access-organization';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentFgColor } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '../../badges/badge/badge.component';
import type { RowMenuEntry } from '../../table/row-menu/row-menu.component';
import { RowMenuComponent } from '../../table/row-menu/row-menu.component';

/** One organisation that sees the user's data or asks for it, and what the user can do about that. */
@Component({
  selector: 'user-organization-settings-item',
  imports: [
    BadgeComponent,
    DsCardComponent,
    RowMenuComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
  ],
  template: `
    <ds-card paddingClass="p-4 sm:px-5">
      <div class="flex large-text:flex-nowrap! items-center justify-between gap-3">
        <div class="min-w-0">
          <p tooltipIfOverflow class="truncate font-medium" [tooltip]="organization().name">
            {{ organization().name }}
          </p>
          @if (acceptedAt(); as date) {
            <p class="text-qy-theme-fg-gray-dark text-sm">
              {{ 'organizationSettings.grantedSince' | translate: { date } }}
            </p>
          } @else if (organization().invitedAt) {
            <ui-badge
              class="mt-1"
              [label]="'organizationSettings.pending' | translate"
              [icon]="Icon.EXCLAMATION_TRIANGLE"
              [iconColor]="Color.Amber"
            />
          }
        </div>
        <ui-row-menu
          [subject]="organization().name"
          [record]="organization()"
          [entries]="getEntries"
          [isLoading]="loading()"
          (choose)="$event === 'approve' ? approve.emit() : revoke.emit()"
        />
      </div>
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserOrganizationSettingsItemComponent {
  private readonly dateFormat = inject(ZonedDateFormatPipe);

  readonly loading = input.required<boolean>();
  readonly organization = input.required<SharedAccessOrganization>();

  readonly approve = output();
  readonly revoke = output();

  protected readonly acceptedAt = computed(() =>
    this.dateFormat.transform(this.organization().inviteAcceptedAt, 'DD.MM.YYYY'),
  );

  protected readonly getEntries = getEntries;
  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentFgColor;
}

/** An access can be taken back, a request for one can be granted. */
function getEntries({ inviteAcceptedAt }: SharedAccessOrganization): RowMenuEntry<'approve' | 'revoke'>[] {
  return inviteAcceptedAt
    ? [{ id: 'revoke', label: 'organizationSettings.revokeButton', icon: DsIconType.BAN }]
    : [{ id: 'approve', label: 'organizationSettings.approveButton', icon: DsIconType.CHECK_CIRCLE }];
}
