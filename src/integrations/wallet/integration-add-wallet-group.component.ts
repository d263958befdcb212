import { AsyncPipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { StepStartDirective } from '@ui/focus/step-start.directive';
import { ClickableCardComponent } from '@ui/integration-page/clickable-card/clickable-card.component';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';
import { SearchableDropdownComponent } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { IntegrationAddService } from '../add/integration-add.service';
import { AddressFieldComponent } from '../address/address-field.component';
import { ContinueButtonComponent } from '../forms/continue-button.component';
import { NameFieldComponent } from '../forms/name-field.component';
import { ImportStartInfoComponent } from '../import-start/import-start-info.component';
import { ImportStartComponent } from '../import-start/import-start.component';
import { RelatedBlockchainsComponent } from '../related-chains/related-blockchains.component';
import { RelatedChainsInfoComponent } from '../related-chains/related-chains-info.component';
import { RelatedScanSwitchComponent } from '../related-chains/related-scan-switch.component';
import { AddGroupPage, IntegrationAddWalletGroupService } from './integration-add-wallet-group.service';
import { WalletPageService } from './wallet-page.service';

/** Adds a wallet by typed addresses, one after the other. */
@Component({
  selector: 'integration-add-wallet-group',
  imports: [
    AddIntegrationDescriptionComponent,
    AddressFieldComponent,
    AsyncPipe,
    CalloutComponent,
    ClickableCardComponent,
    ContinueButtonComponent,
    HelpCenterLinkPipe,
    ImportStartComponent,
    ImportStartInfoComponent,
    InfoLinkComponent,
    NameFieldComponent,
    ReactiveFormsModule,
    RelatedBlockchainsComponent,
    RelatedChainsInfoComponent,
    RelatedScanSwitchComponent,
    SearchableDropdownComponent,
    StepStartDirective,
    TranslatePipe,
    UpperCasePipe,
  ],
  templateUrl: './integration-add-wallet-group.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddWalletGroupComponent {
  protected readonly addService = inject(IntegrationAddService);
  protected readonly group = inject(IntegrationAddWalletGroupService);
  protected readonly walletPage = inject(WalletPageService);

  /** Until something was added: then nothing else says that it worked. */
  readonly skipSuccessMessage = input(false, { transform: booleanAttribute });

  protected readonly CalloutType = CalloutType;
  protected readonly Icon = DsIconType;
  protected readonly Page = AddGroupPage;
  protected readonly showsSuccess = computed(
    () => this.group.hasAdded() || (this.group.isCreationCompleted() && !this.skipSuccessMessage()),
  );
  protected readonly isDone = computed(
    () => this.group.currentPage() === AddGroupPage.WALLET_GROUP_NAME && this.group.isCreationCompleted(),
  );
  protected readonly buttonId = computed(() => {
    const page = this.group.currentPage();
    if (page === AddGroupPage.WALLET_ADDRESS) return 'app_integration_multi-wallet-2_continue';
    return this.isDone() || page === AddGroupPage.SCAN
      ? 'app_integration_multi-wallet-3_done'
      : 'app_integration_multi-wallet-1_continue';
  });
}
