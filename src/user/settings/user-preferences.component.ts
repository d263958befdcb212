import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { UserTheme } from '@core/vocabulary/user';
import type { UserPreferences } from '@data/user/settings/user-settings';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SettingsCardComponent } from './settings-card.component';

/** Switches that flip at once and save themselves, but for the second factor: a panel asks for more. */
@Component({
  selector: 'user-preferences',
  imports: [DsSwitchToggleComponent, SettingsCardComponent, TranslatePipe],
  template: `
    <user-settings-card headingKey="settings.preferences.heading" [pending]="pending()">
      <div class="flex flex-col gap-4 *:flex-row-reverse *:justify-between">
        <ds-switch-toggle
          [label]="'input.darkTheme.label' | translate"
          [value]="shown()?.theme === Theme.Dark"
          [disabled]="isLocked()"
          (handleChange)="change({ theme: $event ? Theme.Dark : Theme.Light })"
        />
        @if (hasAutoLinkTransfersToggle()) {
          <ds-switch-toggle
            [label]="'input.autoLinkTransfers.label' | translate"
            [value]="!!shown()?.autoLinkTransfers"
            [disabled]="isLocked()"
            (handleChange)="change({ autoLinkTransfers: $event })"
          />
        }
        @if (hasDailySyncToggle()) {
          <ds-switch-toggle
            [label]="'input.dailyIntegrationSync.label' | translate"
            [value]="!!shown()?.dailyIntegrationSync"
            [disabled]="isLocked()"
            (handleChange)="change({ dailyIntegrationSync: $event })"
          />
        }
        <ds-switch-toggle
          [label]="'input.2faSetting.label' | translate"
          [value]="twoFaEnabled()"
          [disabled]="loading()"
          (handleChange)="toggleTwoFaChanged.emit($event)"
        />
        <ng-content select="[customToggles]" />
      </div>
    </user-settings-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPreferencesComponent {
  readonly data = input<UserPreferences | null>();
  readonly twoFaEnabled = input.required<boolean>();
  readonly loading = input(false);
  readonly pending = input(false);
  /** The last change of this card that could not be saved. */
  readonly failedChange = input<object>();
  /** Preferences can't be saved yet. */
  readonly arePreferencesLocked = input(false);
  readonly hasAutoLinkTransfersToggle = input(true);
  readonly hasDailySyncToggle = input(true);

  /** The flipped one alone. */
  readonly dataChanged = output<Partial<UserPreferences>>();
  /** The wanted state. */
  readonly toggleTwoFaChanged = output<boolean>();

  /** Runs ahead of what the server holds, and goes back to it after a failure. */
  protected readonly shown = linkedSignal({
    source: () => ({ data: this.data(), failedChange: this.failedChange() }),
    computation: ({ data }) => data,
  });
  protected readonly isLocked = computed(() => this.loading() || this.arePreferencesLocked());

  protected readonly Theme = UserTheme;

  protected change(preference: Partial<UserPreferences>): void {
    this.shown.update(shown => shown && { ...shown, ...preference });
    this.dataChanged.emit(preference);
  }
}
