import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { GlobalStore } from '@data/store/global-store';
import { DsButtonComponent } from '@design-system/display/button/button.component';

/** Opens the panel that sets up the sync, for "Savings plan" of the demo account. Sign in first. */
@Component({
  selector: 'app-gallery-integration-sync',
  imports: [DsButtonComponent],
  template: `<ds-button [disabled]="!savingsPlan()" (handleClick)="open()">Set up sync</ds-button>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationSyncGalleryComponent {
  private readonly store = inject(GlobalStore);
  private readonly integrations = toSignal(this.store.flatIntegrations$, { initialValue: [] });

  protected readonly savingsPlan = computed(() =>
    this.integrations().find(({ name }) => name === 'Savings plan'),
  );

  constructor() {
    this.store.loadUserSettingsEvent$.next();
    this.store.loadAllUserIntegrationsEvent$.next();
    this.store.loadBlockchainsEvent$.next();
    this.store.loadExchangesEvent$.next();
  }

  protected open(): void {
    const integration = this.savingsPlan();
    if (!integration) return;
    const assetIcons = integration.assets?.map(({ assetId, image, ticker }) => ({
      id: assetId,
      imageUrl: image,
      alt: ticker,
    }));
    this.store.openIntegrationSyncSidebarEvent$.next({ integration, assetIcons });
  }
}
