import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import type { SharedAccessOrganization } from '@data/user/organizations/shared-access-organization';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentFgColor } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '../../badges/badge/badge.component';
import { MoreActionsMenuComponent } from '../../table/more-actions-menu/more-actions-menu.component';

/** One organisation that sees the user's data or asks for it, and what the user can do about that. */
@Component({
  selector: 'user-organization-settings-item',
  imports: [
    BadgeComponent,
    DsCardComponent,
    DsDropdownItemComponent,
    DsOverlayComponent,
    MoreActionsMenuComponent,
    OverlayStyleDirective,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
  ],
  template: `
    <ds-card paddingClass="p-4 sm:px-5">
      <div class="flex items-center justify-between gap-3">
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
        <ui-more-actions-menu [isLoading]="loading()">
          <ds-overlay [width]="200">
            <div overlayStyle>
              @if (organization().inviteAcceptedAt) {
                <ds-dropdown-item
                  [label]="'organizationSettings.revokeButton' | translate"
                  [icon]="Icon.BAN"
                  (selected)="revoke.emit()"
                />
              } @else {
                <ds-dropdown-item
                  [label]="'organizationSettings.approveButton' | translate"
                  [icon]="Icon.CHECK_CIRCLE"
                  (selected)="approve.emit()"
                />
              }
            </div>
          </ds-overlay>
        </ui-more-actions-menu>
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

  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentFgColor;
}
