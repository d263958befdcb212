import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BrowserService } from '@core/browser/browser.service';
import { environment, environmentRecord } from '@core/environment/environment';
import { of } from 'rxjs';
import { AddIntegrationComponent } from './add-integration/add-integration.component';
import { BrowserSupportComponent } from './browser-support/browser-support.component';
import { DebugInfoComponent } from './debug-info/debug-info.component';
import { DeleteAccountConfirmationComponent } from './delete-account-confirmation/delete-account-confirmation.component';
import { MaintenanceComponent } from './maintenance/maintenance.component';
import { NotFoundComponent } from './not-found/not-found.component';

/** The small pages for the component page of the development build, as they look in a browser that is too old. */
@Component({
  selector: 'app-gallery-pages',
  imports: [
    AddIntegrationComponent,
    BrowserSupportComponent,
    DebugInfoComponent,
    DeleteAccountConfirmationComponent,
    MaintenanceComponent,
    NotFoundComponent,
  ],
  template: `
    <ui-debug-info />
    <div class="flex max-w-[416px] flex-col gap-6">
      <ui-not-found />
      <ui-browser-support />
      <ui-delete-account-confirmation />
    </div>
    <ui-add-integration />
    <ui-maintenance />
  `,
  providers: [
    { provide: environment, useValue: { ...environmentRecord, showDebugInfo: 'window' } },
    {
      provide: BrowserService,
      useValue: {
        isBrowserSupported: () => false,
        getBrowser: () => ({ name: 'Opera' }),
        windowSizeEvent$: of(window.innerWidth),
      },
    },
  ],
  host: { class: 'flex flex-col gap-6' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagesGalleryComponent {}
