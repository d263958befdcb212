import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { injectEffects } from '@core/state/effects';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { SettingsSidebarKey } from '@ui/user-widgets/settings-sidebar/settings-sidebar-option';
import { UserAreaComponent } from '@user/area/user-area.component';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { SettingsPageService } from './settings-page.service';
import { SettingsWrapperService } from './settings-wrapper.service';
import { UserSettingsComponent } from './user-settings.component';

/** The settings of the signed-in user. */
@Component({
  selector: 'user-settings-wrapper',
  imports: [
    DsCardComponent,
    LoadErrorComponent,
    PageHeadingDirective,
    TranslatePipe,
    UserAreaComponent,
    UserSettingsComponent,
  ],
  template: `
    <h1 class="sr-only">{{ 'internal.nav.dropdown.accountSettings' | translate }}</h1>
    <user-area [page]="Page.AccountSettings">
      @if (page.hasLoadFailed()) {
        <ds-card><ui-load-error [isLoading]="page.userSettingsLoading()" (refresh)="page.load()" /></ds-card>
      } @else {
        <user-settings
          [userSettings]="page.userSettings()"
          [countries]="countries()"
          [languages]="page.languageOptions()"
          [timezones]="timezones()"
          [loading]="page.loadingInitialData()"
          [pendingForm]="page.pendingForm()"
          [failedChanges]="page.failedChanges()"
          (userSettingsChanged)="page.userSettingsChangedEvent$.next($event)"
        />
      }
    </user-area>
  `,
  host: { class: 'block' },
  providers: [SettingsPageService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuillorySettingsWrapperComponent {
  private readonly settingsWrapper = inject(SettingsWrapperService);
  protected readonly page = inject(SettingsPageService);

  protected readonly countries = toSignal(this.settingsWrapper.countries$, { requireSync: true });
  protected readonly timezones = toSignal(this.settingsWrapper.timezonesByDelta$, { requireSync: true });

  protected readonly Page = SettingsSidebarKey;

  constructor() {
    const language$ = this.settingsWrapper.userSettings$.pipe(
      filter(settings => !!settings),
      map(({ language }) => language),
      distinctUntilChanged(),
    );
    injectEffects().register(language$, language =>
      this.settingsWrapper.getCountriesByLanguageEvent$.next(language),
    );
  }
}
