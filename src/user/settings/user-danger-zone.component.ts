import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { DangerZoneAction } from './danger-zone-panels';
import { SettingsCardComponent } from './settings-card.component';

const change = { button: 'action.change', type: DsComponentTypes.Ghost };
const deletion = { button: 'action.delete', type: DsComponentTypes.Danger };
const ROWS = [
  { action: DangerZoneAction.ChangeEmail, label: 'settings.changeEmail.label', ...change },
  { action: DangerZoneAction.ChangePassword, label: 'settings.changePassword.label', ...change },
  { action: DangerZoneAction.DeleteData, label: 'settings.deleteData.label', ...deletion },
  { action: DangerZoneAction.DeleteAccount, label: 'settings.deleteAccount.label', ...deletion },
];

/** What can lock people out or lose their data. Each action has a panel that asks again. */
@Component({
  selector: 'user-danger-zone',
  imports: [DsButtonComponent, SettingsCardComponent, TranslatePipe],
  template: `
    <user-settings-card
      headingKey="settings.dangerZone.heading"
      [pending]="pending()"
      [loading]="loading()"
      [placeholders]="2"
    >
      <ul class="flex flex-col gap-3">
        @for (row of rows(); track row.action) {
          <li class="flex items-center justify-between gap-4">
            <span class="tabletLg:text-sm min-w-0">{{ row.label | translate }}</span>
            <ds-button
              [type]="row.type"
              [aria-label]="(row.label | translate) + ': ' + (row.button | translate)"
              (handleClick)="action.emit(row.action)"
            >
              {{ row.button | translate }}
            </ds-button>
          </li>
        }
      </ul>
    </user-settings-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserDangerZoneComponent {
  readonly loading = input(false);
  readonly pending = input(false);
  readonly hasDeleteData = input(true);

  readonly action = output<DangerZoneAction>();

  protected readonly rows = computed(() =>
    ROWS.filter(({ action }) => this.hasDeleteData() || action !== DangerZoneAction.DeleteData),
  );
}
