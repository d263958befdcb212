/*
 * Lays out the cards for the account, the preferences and the danger zone, and turns what they
 * report into outputs for the parent. Changes of the user settings leave together with the form
 * that set them off; the names and the privacy switch have outputs of their own, because another
 * service saves them. The same form keys come back in `pendingForm` and `failedChanges` and lead
 * each state to its card. Two-factor login and the danger zone go past the parent, straight to
 * what is injected here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import type { KorOrganization } from '@data/advisor/organization/kor-organization';
import type { SupportedLanguage } from '@data/user/settings/supported-language';
import type { UserSettings } from '@data/user/settings/user-settings';
import type { UserSettingsEdit } from '@data/user/settings/user-settings-edit';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';
import { TranslatePipe } from '@ngx-translate/core';
import { injectDangerZonePanels } from '../settings/danger-zone-panels';
import { SettingsColumnsComponent } from '../settings/settings-columns.component';
import { TwoFaService } from '../settings/two-fa.service';
import { UserDangerZoneComponent } from '../settings/user-danger-zone.component';
import { UserPreferencesComponent } from '../settings/user-preferences.component';
import type { UserSettingsChange } from '../settings/user-settings-change';
import { UserSettingsForm } from '../settings/user-settings-change';
import type { AdvisorAccount } from './user-account-settings-kor.component';
import { UserAccountSettingsKorComponent } from './user-account-settings-kor.component';

/** The cards of an advisor's settings. Their organisation is for its administrators alone. */
@Component({
  selector: 'user-settings-kor',
  imports: [
    DsSwitchToggleComponent,
    SettingsColumnsComponent,
    TranslatePipe,
    UserAccountSettingsKorComponent,
    UserDangerZoneComponent,
    UserPreferencesComponent,
  ],
  template: `
    <user-settings-columns>
      <user-account-settings-kor
        firstColumn
        [data]="account()"
        [isAdmin]="isAdmin()"
        [language]="userSettings()?.language"
        [languages]="languages()"
        [loading]="loading()"
        [pending]="isSaving()"
        [failedChange]="failedEdit()"
        [failedLanguageChange]="failedChanges()[Form.SystemSettings]"
        (dataChanged)="onAccountChange($event)"
        (languageChange)="onLanguageChange($event)"
      />
      <user-preferences
        [data]="userSettings()?.preferences"
        [twoFaEnabled]="!!userSettings()?.twoFaEnabled"
        [hasAutoLinkTransfersToggle]="false"
        [hasDailySyncToggle]="false"
        [arePreferencesLocked]="userSettings()?.setupCompleted === false"
        [loading]="loading()"
        [pending]="pendingForm() === Form.UserPreferences"
        [failedChange]="failedChanges()[Form.UserPreferences]"
        (dataChanged)="onThemeChange($event)"
        (toggleTwoFaChanged)="twoFaToggleEvent$.next($event)"
      >
        @if (isAdmin()) {
          <ds-switch-toggle
            customToggles
            [label]="'input.agentPrivacy.label' | translate"
            [value]="!!organization()?.agentPrivacy"
            [disabled]="loading() || isSaving()"
            (handleChange)="agentPrivacyChanged.emit($event)"
          />
        }
      </user-preferences>
      <user-danger-zone
        [hasDeleteData]="false"
        [loading]="loading()"
        [pending]="pendingForm() === Form.DangerZone"
        (action)="handleDangerZoneAction($event)"
      />
    </user-settings-columns>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserSettingsKorComponent {
  /**
   * The subject itself is held, so that the template can call `next` on it without a method in
   * between.
   */
  protected readonly twoFaToggleEvent$ = inject(TwoFaService).twoFaToggleEvent$;
  protected readonly handleDangerZoneAction = injectDangerZonePanels();

  /**
   * Must be bound but may be empty while nothing is loaded, so the template reads it with `?.`.
   * The preferences are locked only if `setupCompleted` is exactly false; the undefined of missing
   * settings doesn't lock them.
   */
  readonly userSettings = input.required<UserSettings | null | undefined>();
  readonly languages = input.required<readonly SupportedLanguage[]>();
  /**
   * Gives the account card its organisation name and the privacy switch its state. While it is
   * absent, the switch shows as off.
   */
  readonly organization = input<KorOrganization | null>();
  /** The member's; absent until it was loaded. */
  readonly name = input<string>();
  /**
   * Decides on both the field for the organisation name and the privacy switch. If it turns back
   * to false, the switch disappears at once, while the field stays because the account card keeps
   * it.
   */
  readonly isAdmin = input(false);
  readonly loading = input(false);
  /** The member or the organisation. */
  readonly isSaving = input(false);
  readonly failedEdit = input<object>();
  readonly pendingForm = input<UserSettingsForm | null>(null);
  /**
   * Empty by default, so looking up a form without a failure gives undefined and its card is told
   * of none.
   */
  readonly failedChanges = input<Partial<Record<UserSettingsForm, UserSettingsChange>>>({});

  readonly userSettingsChanged = output<UserSettingsChange>();
  /**
   * This and the next two outputs carry the bare value. `KorSettingsService` adds the id from the
   * member or organisation it holds.
   */
  readonly nameChanged = output<string>();
  readonly organizationNameChanged = output<string>();
  readonly agentPrivacyChanged = output<boolean>();

  /**
   * Null until the name is there, so the account card gets no data rather than blank fields. The
   * check is for undefined, so an empty name still makes an account. The email can come later than
   * the member and is an empty text until then.
   */
  protected readonly account = computed((): AdvisorAccount | null => {
    const name = this.name();
    return name === undefined
      ? null
      : { name, organizationName: this.organization()?.name, email: this.userSettings()?.email ?? '' };
  });

  protected readonly Form = UserSettingsForm;

  /**
   * Passes on all the preferences that the card reports, not the theme alone. The trigger is the
   * key under which the template looks up the pending and failed state of that same card.
   */
  protected onThemeChange(preferences: UserSettingsEdit['preferences']): void {
    this.userSettingsChanged.emit({ value: { preferences }, trigger: UserSettingsForm.UserPreferences });
  }

  /**
   * The language is chosen in the account card but saved with the user settings. Its failure is
   * therefore found under `SystemSettings`, which the template hands back as
   * `failedLanguageChange`.
   */
  protected onLanguageChange(language: string): void {
    this.userSettingsChanged.emit({ value: { language }, trigger: UserSettingsForm.SystemSettings });
  }

  /**
   * Only the names that were changed are in the argument: `{ name: 'Augusta' }` emits
   * `nameChanged` alone. With both names two outputs fire, the member's first, and each becomes an
   * edit of its own. An empty text is falsy and is not passed on.
   */
  protected onAccountChange({ name, organizationName }: Partial<AdvisorAccount>): void {
    if (name) this.nameChanged.emit(name);
    if (organizationName) this.organizationNameChanged.emit(organizationName);
  }
}
