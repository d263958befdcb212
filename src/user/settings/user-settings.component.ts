import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import type { Country } from '@core/countries/country-list';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import type { SupportedLanguage } from '@data/user/settings/supported-language';
import type { UserSettings } from '@data/user/settings/user-settings';
import type { UserSettingsEdit } from '@data/user/settings/user-settings-edit';
import { injectDangerZonePanels } from './danger-zone-panels';
import { SettingsColumnsComponent } from './settings-columns.component';
import type { TimezoneOption } from './settings-wrapper.service';
import { TwoFaService } from './two-fa.service';
import { UserAccountSettingsComponent } from './user-account-settings.component';
import { UserDangerZoneComponent } from './user-danger-zone.component';
import { UserGeographicalSettingsComponent } from './user-geographical-settings.component';
import { UserPreferencesComponent } from './user-preferences.component';
import type { UserSettingsChange } from './user-settings-change';
import { UserSettingsForm } from './user-settings-change';
import { UserSystemSettingsComponent } from './user-system-settings.component';

/** The cards of the settings. Each tells what was edited in it, and the board tells in which. */
@Component({
  selector: 'user-settings',
  imports: [
    InTurnDirective,
    SettingsColumnsComponent,
    UserAccountSettingsComponent,
    UserDangerZoneComponent,
    UserGeographicalSettingsComponent,
    UserPreferencesComponent,
    UserSystemSettingsComponent,
  ],
  template: `
    <user-settings-columns>
      <user-account-settings
        *qyInTurn
        firstColumn
        [data]="userSettings()"
        [loading]="loading()"
        [pending]="pendingForm() === Form.AccountSettings"
        [failedChange]="failedChanges()[Form.AccountSettings]"
        (dataChanged)="onAccountSettingsChange($event)"
      />
      <user-geographical-settings
        *qyInTurn
        firstColumn
        [data]="userSettings()"
        [country]="userSettings()?.country"
        [countries]="countries()"
        [loading]="loading()"
        [pending]="pendingForm() === Form.GeographicalSettings"
        [failedChange]="failedChanges()[Form.GeographicalSettings]"
        (dataChanged)="onGeographicalSettingsChange($event)"
      />
      <user-system-settings
        *qyInTurn
        [data]="userSettings()"
        [languages]="languages()"
        [timezones]="timezones()"
        [isAmountLocked]="isInSetup()"
        [loading]="loading()"
        [pending]="pendingForm() === Form.SystemSettings"
        [failedChange]="failedChanges()[Form.SystemSettings]"
        (dataChanged)="onSystemSettingsChange($event)"
      />
      <user-preferences
        *qyInTurn
        [data]="userSettings()?.preferences"
        [twoFaEnabled]="!!userSettings()?.twoFaEnabled"
        [arePreferencesLocked]="isInSetup()"
        [loading]="loading()"
        [pending]="pendingForm() === Form.UserPreferences"
        [failedChange]="failedChanges()[Form.UserPreferences]"
        (dataChanged)="onUserPreferencesChange($event)"
        (toggleTwoFaChanged)="twoFaToggleEvent$.next($event)"
      />
      <user-danger-zone
        *qyInTurn
        [loading]="loading()"
        [pending]="pendingForm() === Form.DangerZone"
        (action)="handleDangerZoneAction($event)"
      />
    </user-settings-columns>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserSettingsComponent {
  protected readonly twoFaToggleEvent$ = inject(TwoFaService).twoFaToggleEvent$;
  protected readonly handleDangerZoneAction = injectDangerZonePanels();

  readonly userSettings = input.required<UserSettings | null | undefined>();
  readonly countries = input.required<readonly Country[]>();
  readonly languages = input.required<readonly SupportedLanguage[]>();
  readonly timezones = input.required<readonly TimezoneOption[]>();
  readonly loading = input(false);
  readonly pendingForm = input<UserSettingsForm | null>(null);
  readonly failedChanges = input<Partial<Record<UserSettingsForm, UserSettingsChange>>>({});

  readonly userSettingsChanged = output<UserSettingsChange>();

  /** Saved preferences would count as the first-run setup, and nobody would be asked for country and currency. */
  protected readonly isInSetup = computed(() => this.userSettings()?.setupCompleted === false);

  protected readonly Form = UserSettingsForm;

  protected onAccountSettingsChange(value: UserSettingsEdit): void {
    this.userSettingsChanged.emit({ value, trigger: UserSettingsForm.AccountSettings });
  }

  protected onGeographicalSettingsChange(value: UserSettingsEdit): void {
    this.userSettingsChanged.emit({ value, trigger: UserSettingsForm.GeographicalSettings });
  }

  protected onSystemSettingsChange(value: UserSettingsEdit): void {
    this.userSettingsChanged.emit({ value, trigger: UserSettingsForm.SystemSettings });
  }

  protected onUserPreferencesChange(preferences: UserSettingsEdit['preferences']): void {
    this.userSettingsChanged.emit({ value: { preferences }, trigger: UserSettingsForm.UserPreferences });
  }
}
