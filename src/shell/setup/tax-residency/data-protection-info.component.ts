import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconShieldCheckComponent } from '@design-system/icons/family/ds-icon-shield-check.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';

/** Tells new users what happens to their data, before they connect anything. */
@Component({
  selector: 'user-setup-data-protection-info',
  imports: [DsIconShieldCheckComponent, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        secondaryButtonMode="none"
        [headerText]="'setup.taxResidency.dataProtection' | translate"
        [hasSubmitButton]="false"
        [isSubmitDisabled]="true"
        [isSubmitLoading]="false"
        (handleClose)="close()"
      >
        <p class="flex items-start gap-2 font-medium">
          <ds-icon-shield-check [type]="Color.Green" [size]="Size.Large" [clickable]="false" />
          {{ 'setup.taxResidency.dataProtectionSubtitle' | translate }}
        </p>
        <p class="text-qy-theme-fg-gray-dark mt-3">
          {{ 'setup.taxResidency.dataProtectionDescription' | translate }}
        </p>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DataProtectionInfoComponent extends ModalBaseComponent {
  protected readonly Color = DsComponentFgColor;
  protected readonly Size = DsComponentSize;
}
