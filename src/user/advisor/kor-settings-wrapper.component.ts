/*
 * Joins two sources into the settings page of the advisor: one service for the user settings and
 * one for the member and their organisation. Their signals flow down into the sidebar and the
 * cards, and each change that the cards emit goes into a subject of the service that saves it. The
 * component holds no data of its own and only derives whether the cards or the load error are
 * shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import type { SettingsSidebarOption } from '@ui/user-widgets/settings-sidebar/settings-sidebar-option';
import { SettingsSidebarKey } from '@ui/user-widgets/settings-sidebar/settings-sidebar-option';
import { UserSettingsSidebarComponent } from '@ui/user-widgets/settings-sidebar/user-settings-sidebar.component';
import { UserAreaComponent } from '@user/area/user-area.component';
import { SettingsPageService } from '../settings/settings-page.service';
import { KorSettingsService } from './kor-settings.service';
import { UserSettingsKorComponent } from './user-settings-kor.component';

/** The settings of the tax-advisor edition. */
@Component({
  selector: 'user-kor-settings-wrapper',
  imports: [
    DsCardComponent,
    LoadErrorComponent,
    UserAreaComponent,
    UserSettingsKorComponent,
    UserSettingsSidebarComponent,
  ],
  template: `
    <user-area>
      <user-settings-sidebar
        [firstName]="korSettings.member()?.name"
        [email]="page.userSettings()?.email"
        [theme]="page.userSettings()?.preferences?.theme"
        [selectedOptionKey]="Page.AccountSettings"
        [sidebarOptions]="sidebarOptions"
      />
      @if (hasLoadFailed()) {
        <ds-card><ui-load-error [isLoading]="isLoading()" (refresh)="load()" /></ds-card>
      } @else {
        <user-settings-kor
          [userSettings]="page.userSettings()"
          [languages]="page.languageOptions()"
          [organization]="korSettings.organization()"
          [name]="korSettings.member()?.name"
          [isAdmin]="!!korSettings.member()?.isAdmin"
          [loading]="page.loadingInitialData() || !korSettings.member()"
          [isSaving]="korSettings.isSaving()"
          [failedEdit]="korSettings.failedEdit()"
          [pendingForm]="page.pendingForm()"
          [failedChanges]="page.failedChanges()"
          (userSettingsChanged)="page.userSettingsChangedEvent$.next($event)"
          (nameChanged)="korSettings.nameChangedEvent$.next($event)"
          (organizationNameChanged)="korSettings.organizationNameChangedEvent$.next($event)"
          (agentPrivacyChanged)="korSettings.agentPrivacyChangedEvent$.next($event)"
        />
      }
    </user-area>
  `,
  host: { class: 'block' },
  providers: [SettingsPageService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KorSettingsWrapperComponent {
  /**
   * Comes from the `providers` of this component, so it is created and destroyed together with the
   * page.
   */
  protected readonly page = inject(SettingsPageService);
  /**
   * Comes from the root injector, so a member loaded on an earlier visit is still there when the
   * user returns within the session.
   */
  protected readonly korSettings = inject(KorSettingsService);

  /**
   * A failed load of the advisor data counts only while no member is held. When the reload after
   * an edit fails, it doesn't replace the cards, and with them the text typed there, by the error
   * card.
   */
  protected readonly hasLoadFailed = computed(
    () => this.page.hasLoadFailed() || (!this.korSettings.member() && !!this.korSettings.load().error),
  );
  /**
   * The error card stands for both loads, so it stays in its loading state until neither is
   * running.
   */
  protected readonly isLoading = computed(
    () => this.page.userSettingsLoading() || this.korSettings.load().loading,
  );

  protected readonly Page = SettingsSidebarKey;
  /**
   * Given explicitly because the sidebar without this input shows a list of its own, with two or
   * three tabs.
   */
  protected readonly sidebarOptions: SettingsSidebarOption[] = [
    {
      key: SettingsSidebarKey.AccountSettings,
      label: 'internal.nav.dropdown.accountSettings',
      navigationUrl: NavigationRoutes.AccountSettings,
    },
  ];

  /**
   * Asks for the advisor data on each visit, since the shared service doesn't fire this event when
   * it is built. The user settings are not requested here, which is why the gallery and the test
   * fire their event themselves.
   */
  constructor() {
    this.korSettings.loadKorDataEvent$.next();
  }

  /**
   * Repeats both loads, whichever of them failed, because the error card has a single button for
   * the two.
   */
  protected load(): void {
    this.page.load();
    this.korSettings.loadKorDataEvent$.next();
  }
}
