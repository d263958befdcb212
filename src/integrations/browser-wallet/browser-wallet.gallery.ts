import { ChangeDetectionStrategy, Component, effect, inject, signal } from '@angular/core';
import { environment, environmentRecord } from '@core/environment/environment';
import { GlobalStore } from '@data/store/global-store';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { IntegrationAddWalletComponent } from '../wallet/integration-add-wallet.component';
import type { WalletExtensions } from './browser-wallets';

const ACCOUNTS = ['0x52908400098527886e0f7030069857d2e4169ee7', '0xde709f2102306220921060314715629080e2fb77'];

/** The connection of a browser wallet as the web build has it, with a stand-in for the extension. Sign in first. */
@Component({
  selector: 'app-gallery-browser-wallet',
  imports: [DsSwitchToggleComponent, IntegrationAddWalletComponent],
  template: `
    <div class="mb-3 flex items-center gap-3 text-sm">
      <ds-switch-toggle
        aria-label="Extension installed"
        [value]="isInstalled()"
        (handleChange)="isInstalled.set($event)"
      />
      <span aria-hidden="true">Extension installed</span>
    </div>
    <integration-add-wallet walletId="1" selectedTabId="connect" />
  `,
  providers: [
    IntegrationAddService,
    { provide: environment, useValue: { ...environmentRecord, platform: 'web' } },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrowserWalletGalleryComponent {
  protected readonly isInstalled = signal(true);

  constructor() {
    inject(GlobalStore).loadUserSettingsEvent$.next();
    inject(IntegrationAddService).loadCatalogue();
    effect(() => {
      (window as WalletExtensions).ethereum = this.isInstalled()
        ? { isMetaMask: true, request: () => Promise.resolve(ACCOUNTS) }
        : undefined;
    });
  }
}
