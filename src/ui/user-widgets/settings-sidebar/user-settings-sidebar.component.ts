import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { environment } from '@core/environment/environment';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { getFirstCharacter } from '@core/records/initial';
import { UserTheme } from '@core/vocabulary/user';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsTabGroupComponent } from '@design-system/display/tab/tab-group.component';
import { DsTabComponent } from '@design-system/display/tab/tab.component';
import {
  DsComponentCorner,
  DsComponentDirection,
  DsComponentSize,
  DsComponentTypes,
  DsHorizontalAlignment,
} from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { SettingsSidebarOption } from './settings-sidebar-option';
import { SettingsSidebarKey } from './settings-sidebar-option';

/** Who the user is, above the pages of the user area. */
@Component({
  selector: 'user-settings-sidebar',
  imports: [DsAvatarComponent, DsTabComponent, DsTabGroupComponent, TranslatePipe],
  template: `
    <div class="flex items-center gap-3">
      <ds-avatar
        class="border-qy-border-outer font-medium"
        [class.border]="theme() !== Theme.Dark"
        [type]="Type.Primary"
        [size]="Size.Medium"
        [corners]="Corner.Circle"
        >{{ getAvatarLetter() }}</ds-avatar
      >
      <span class="min-w-0 truncate font-semibold">{{ getName() }}</span>
    </div>
    <hr class="border-qy-border-outer my-4" />
    <nav [attr.aria-label]="'settings.accountSettings.heading' | translate">
      <ds-tab-group [direction]="Direction.Vertical">
        @for (option of sidebarOptions(); track option.key) {
          <ds-tab
            [type]="Type.Third"
            [size]="Size.Large"
            [horizontalAlignment]="Alignment.Left"
            [label]="option.label | translate"
            [isSelected]="option.key === selectedOptionKey()"
            (tabClick)="open(option)"
          />
        }
      </ds-tab-group>
    </nav>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserSettingsSidebarComponent {
  private readonly environment = inject(environment);
  private readonly navigation = inject(NavigationService);
  private readonly translate = inject(TranslateService);

  readonly firstName = input<string | null>();
  readonly lastName = input<string | null>();
  readonly email = input<string | null>();
  readonly selectedOptionKey = input<SettingsSidebarKey>();
  readonly theme = input<UserTheme | null>();
  readonly sidebarOptions = input<readonly SettingsSidebarOption[]>([
    {
      key: SettingsSidebarKey.AccountSettings,
      label: 'internal.nav.dropdown.accountSettings',
      navigationUrl: NavigationRoutes.AccountSettings,
    },
    {
      key: SettingsSidebarKey.Notifications,
      label: 'internal.nav.dropdown.notifications',
      navigationUrl: NavigationRoutes.Notifications,
    },
    ...(this.environment.hasSharedAccessSettings
      ? [
          {
            key: SettingsSidebarKey.Organizations,
            label: 'internal.nav.dropdown.organizations',
            navigationUrl: NavigationRoutes.Organizations,
          },
        ]
      : []),
  ]);

  protected readonly Theme = UserTheme;
  protected readonly Type = DsComponentTypes;
  protected readonly Size = DsComponentSize;
  protected readonly Corner = DsComponentCorner;
  protected readonly Direction = DsComponentDirection;
  protected readonly Alignment = DsHorizontalAlignment;

  getAvatarLetter(): string {
    return getFirstCharacter(this.firstName() || this.email() || '');
  }

  getName(): string {
    const name = `${this.firstName() || ''} ${this.lastName() || ''}`.trim();
    return name || (this.translate.instant('internal.nav.dropdown.noName') as string);
  }

  protected open({ navigationUrl }: SettingsSidebarOption): void {
    this.navigation.changeUrlEvent$.next({ url: navigationUrl });
  }
}
