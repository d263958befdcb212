import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SharedAssetType } from '@core/vocabulary/assets';
import { UserTheme } from '@core/vocabulary/user';
import type { UserSettings } from '@data/user/settings/user-settings';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { KorSettingsWrapperComponent } from './kor-settings-wrapper.component';
import { UserSettingsKorComponent } from './user-settings-kor.component';

/**
 * The settings of the advisor edition for the component page of the development build: those of whoever is signed in
 * (demo@example.com is an administrator), and the cards of a plain member.
 */
@Component({
  selector: 'app-gallery-advisor-settings',
  imports: [KorSettingsWrapperComponent, UserSettingsKorComponent],
  template: `
    <user-kor-settings-wrapper />
    <user-settings-kor name="Clara Weiss" [userSettings]="settings" [languages]="languages" />
  `,
  host: { class: 'flex flex-col gap-8' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorSettingsGalleryComponent {
  protected readonly languages = [{ key: 'en', label: 'English', tag: 'en-GB' }];
  protected readonly settings: UserSettings = {
    userId: 1,
    email: 'clara@example.com',
    chosenAsset: { basketId: 203, ticker: 'EUR', image: '', type: SharedAssetType.Fiat },
    hideBalancesLtValue: 0,
    language: 'en',
    preferences: { theme: UserTheme.Light, autoLinkTransfers: true, dailyIntegrationSync: true },
    setupCompleted: true,
    twoFaEnabled: true,
    isGovernmentUser: false,
  };

  constructor() {
    // Elsewhere the route does it.
    inject(UserSettingsStateService).loadSettingsEvent$.next();
  }
}
