import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { injectEffects } from '@core/state/effects';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { IntegrationSyncSidebarData } from '@data/store/global-store';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { IconsListComponent } from '@ui/display/icons-list/icons-list.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { startWith } from 'rxjs';
import { lockForm } from '@core/forms/form-lock';
import { IntegrationSyncBlockchainComponent } from './integration-sync-blockchain.component';
import { IntegrationSyncExchangeComponent } from './integration-sync-exchange.component';
import { IntegrationSyncService } from './integration-sync.service';

/** Asks where an integration's transactions come from, so that they are fetched from there from now on. */
@Component({
  selector: 'integration-sync-sidebar',
  imports: [
    CalloutComponent,
    DsDropdownComponent,
    DsDropdownItemComponent,
    IconsListComponent,
    IntegrationSyncBlockchainComponent,
    IntegrationSyncExchangeComponent,
    LoadErrorComponent,
    ReactiveFormsModule,
    SidebarComponent,
    TranslatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'integrationSync.sidebar.heading' | translate"
        [avatarImage]="integration.image"
        [isSubmitDisabled]="!service.canSubmit()"
        [isSubmitLoading]="service.loading()"
        (handleSubmit)="service.submitEvent$.next(integration)"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-4">
          <h2 class="font-semibold">{{ 'integrationSync.sidebar.heading2' | translate }}</h2>
          @if (ref.data.assetIcons; as icons) {
            @if (icons.length) {
              <div class="flex min-w-0 items-center gap-2">
                <ui-icons-list
                  class="w-[84px] shrink-0"
                  [icons]="icons"
                  [maxShownIconsCount]="3"
                  [iconsSize]="Size.Medium"
                />
                <span class="min-w-0 break-words">{{ integration.name }}</span>
              </div>
            }
          }
          <ds-dropdown
            [formControl]="type"
            [hasBottomLine]="false"
            [label]="'integrationSync.sidebar.type' | translate"
          >
            <ds-dropdown-item [value]="Type.MANUAL" [label]="'integrationSync.sidebar.manual' | translate" />
            <ds-dropdown-item [value]="Type.BLOCKCHAIN" [label]="'blockchain.singular' | translate" />
            <ds-dropdown-item [value]="Type.EXCHANGE" [label]="'exchange.singular' | translate" />
          </ds-dropdown>
          <hr class="border-qy-border-outer" />
          @if (service.hasFailed()) {
            <ui-load-error (refresh)="service.loadCatalogue()" />
          }
          @switch (service.type()) {
            @case (Type.BLOCKCHAIN) {
              <integration-integration-sync-blockchain
                [blockchains]="blockchains()"
                [integration]="integration"
                [loading]="service.loading()"
                (blockchainData)="service.blockchainDataEvent$.next($event)"
              />
            }
            @case (Type.EXCHANGE) {
              <integration-integration-sync-exchange
                [exchanges]="exchanges()"
                [integration]="integration"
                [setUpApiForCsvExchange]="isExchangeGiven"
                [loading]="service.loading()"
                (exchangeData)="service.exchangeDataEvent$.next($event)"
              />
            }
          }
          @if (service.duplicateCount() > 0) {
            <ui-callout [icon]="Icon.EXCLAMATION_TRIANGLE">
              {{ 'addIntegration.duplicateExists' | translate }}
            </ui-callout>
          }
        </div>
      </ui-sidebar>
    }
  `,
  providers: [IntegrationSyncService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationSyncSidebarComponent extends ModalBaseComponent<IntegrationSyncSidebarData> {
  protected readonly service = inject(IntegrationSyncService);

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = SharedIntegrationType;
  protected readonly integration = this.ref.data.integration;
  protected readonly isExchangeGiven = !!this.ref.data.setUpApiForCsvExchange;
  protected readonly type = new FormControl(this.ref.data.prefilledType ?? this.integration.type, {
    nonNullable: true,
  });
  protected readonly blockchains = computed(() => ({
    blockchains: this.service.blockchains(),
    selectedBlockchainId: this.integration.blockchainId,
  }));
  protected readonly exchanges = computed(() => ({
    exchanges: this.service.exchanges(),
    selectedExchangeId: this.integration.exchangeId,
  }));

  constructor() {
    super();
    lockForm(new FormGroup({ type: this.type }), this.service.loading, () =>
      this.isExchangeGiven ? [this.type] : [],
    );
    const effects = injectEffects();
    effects.register(this.type.valueChanges.pipe(startWith(this.type.value)), type =>
      this.service.selectTypeEvent$.next(type),
    );
    effects.register(this.service.submitSuccessEvent$, () => this.close());
  }
}
