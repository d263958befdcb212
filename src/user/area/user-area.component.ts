import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { DsCardComponent } from '@design-system/display/card/card.component';
import type { SettingsSidebarKey } from '@ui/user-widgets/settings-sidebar/settings-sidebar-option';
import { UserSettingsSidebarComponent } from '@ui/user-widgets/settings-sidebar/user-settings-sidebar.component';

/**
 * The frame of the user area's pages: who the user is and where to go, beside the page or above it. A page that says
 * that in its own way projects a `user-settings-sidebar`.
 */
@Component({
  selector: 'user-area',
  imports: [DsCardComponent, UserSettingsSidebarComponent],
  template: `
    <ds-card class="tabletLg:w-1/4 shrink-0" paddingClass="p-4" [hasFullWidth]="false">
      <ng-content select="user-settings-sidebar">
        <!-- Nobody is called nameless whose name is still to come. The navigation below it waits for nothing. -->
        <user-settings-sidebar
          [class]="settings() ? '' : '*:first:invisible'"
          [firstName]="settings()?.firstname"
          [lastName]="settings()?.lastname"
          [email]="settings()?.email"
          [theme]="settings()?.preferences?.theme"
          [selectedOptionKey]="page()"
        />
      </ng-content>
    </ds-card>
    <div class="min-w-0 grow"><ng-content /></div>
  `,
  host: { class: 'tabletLg:flex-row tabletLg:items-start flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserAreaComponent {
  private readonly settingsState = inject(UserSettingsStateService);

  /** Marked in the navigation. */
  readonly page = input<SettingsSidebarKey>();

  protected readonly settings = toSignal(this.settingsState.settings$);
}
