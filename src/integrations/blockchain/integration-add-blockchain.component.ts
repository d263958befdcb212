import { AsyncPipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { BlockchainStateService } from '@data/integrations/wallet-activity/blockchain-state.service';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { AddressFieldComponent } from '../address/address-field.component';
import { AddressVideoComponent } from '../address/address-video.component';
import { MissingEntryComponent } from '../catalogue/missing-entry.component';
import { NameFieldComponent } from '../forms/name-field.component';
import { ImportStartInfoComponent } from '../import-start/import-start-info.component';
import { ImportStartComponent } from '../import-start/import-start.component';
import { AddBlockchainPage } from '../related-chains/add-blockchain-page';
import { RelatedBlockchainsComponent } from '../related-chains/related-blockchains.component';
import { RelatedChainsInfoComponent } from '../related-chains/related-chains-info.component';
import { RelatedScanSwitchComponent } from '../related-chains/related-scan-switch.component';
import { IntegrationAddBlockchainService } from './integration-add-blockchain.service';

/** Connects the address of a wallet, and its related chains with it. */
@Component({
  selector: 'integration-integration-add-blockchain',
  imports: [
    AddIntegrationDescriptionComponent,
    AddIntegrationWrapperComponent,
    AddressFieldComponent,
    AddressVideoComponent,
    AsyncPipe,
    CalloutComponent,
    HelpCenterLinkPipe,
    ImportStartComponent,
    ImportStartInfoComponent,
    InfoLinkComponent,
    MissingEntryComponent,
    NameFieldComponent,
    ReactiveFormsModule,
    RelatedBlockchainsComponent,
    RelatedChainsInfoComponent,
    RelatedScanSwitchComponent,
    TranslatePipe,
    UpperCasePipe,
  ],
  templateUrl: './integration-add-blockchain.component.html',
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [BlockchainStateService, IntegrationAddBlockchainService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddBlockchainComponent {
  protected readonly page = inject(IntegrationAddBlockchainService);
  protected readonly addService = inject(IntegrationAddService);

  readonly blockchainId = input<string>();

  protected readonly Icon = DsIconType;
  protected readonly Page = AddBlockchainPage;

  constructor() {
    effect(() => this.page.blockchainId.set(this.blockchainId()));
  }
}
