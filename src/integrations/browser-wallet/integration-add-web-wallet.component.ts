/*
 * Shows the steps of connecting a browser wallet: a hint to connect, then the group's name and
 * import start, then, if needed, a choice of chains. The template holds no state of its own. It
 * draws the page that the flow service computes, and the single button below hands each click back
 * to that service, which decides what the click means. Progress comes back through signals, so the
 * page changes as soon as the service has accounts or chains to show.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { BlockchainStateService } from '@data/integrations/wallet-activity/blockchain-state.service';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';
import { ContinueButtonComponent } from '../forms/continue-button.component';
import { NameFieldComponent } from '../forms/name-field.component';
import { ImportStartInfoComponent } from '../import-start/import-start-info.component';
import { ImportStartComponent } from '../import-start/import-start.component';
import { RelatedBlockchainsComponent } from '../related-chains/related-blockchains.component';
import { WalletPageService } from '../wallet/wallet-page.service';
import { AddWebWalletGroupPage, IntegrationAddWebWalletService } from './integration-add-web-wallet.service';
import { WebWalletConnectionService } from './web-wallet-connection.service';

/**
 * Keyed by page, because the template looks up the button with the current step. A new page needs
 * an entry here, or reading its id and text would fail.
 */
const BUTTONS = {
  [AddWebWalletGroupPage.WALLET_GROUP_CONNECT]: {
    id: 'app_integration_web-wallet-1_connect',
    text: 'addIntegration.connect',
  },
  [AddWebWalletGroupPage.WALLET_GROUP_NAME]: {
    id: 'app_integration_web-wallet-2_continue',
    text: 'addIntegration.continue',
  },
  [AddWebWalletGroupPage.SCAN]: { id: '', text: 'addIntegration.continue' },
};

/** Adds a wallet through its browser extension, which tells the addresses. */
@Component({
  selector: 'integration-add-web-wallet',
  imports: [
    AddIntegrationDescriptionComponent,
    AsyncPipe,
    ContinueButtonComponent,
    HelpCenterLinkPipe,
    ImportStartComponent,
    ImportStartInfoComponent,
    InfoLinkComponent,
    NameFieldComponent,
    RelatedBlockchainsComponent,
    TranslatePipe,
  ],
  template: `
    @let step = flow.currentPage();
    @switch (step) {
      @case (Page.WALLET_GROUP_CONNECT) {
        <div class="flex flex-col gap-4">
          <ui-add-integration-description [text]="'addIntegration.addWebWalletRightHint' | translate" />
          @if (walletPage.wallet()?.helpcenterId; as article) {
            <ui-info-link
              [link]="article | helpCenterLink | async"
              [text]="'addIntegration.webWalletHelpCenterText' | translate"
            />
          }
        </div>
      }
      @case (Page.WALLET_GROUP_NAME) {
        <integration-name-field label="addIntegration.groupName" [control]="flow.form.controls.groupName" />
        <integration-import-start [form]="flow.form.controls.importStart">
          <integration-import-start-info />
        </integration-import-start>
      }
      @case (Page.SCAN) {
        <integration-related-blockchains
          bannerText="addIntegration.addWalletGroupScanBanner"
          [blockchains]="flow.lookup.chains()"
          [selectedBlockchains]="flow.lookup.selected()"
          [isLoading]="flow.isLoading()"
          (blockchainSelectionChange)="flow.lookup.change($event)"
        />
      }
    }
    <integration-continue-button
      [buttonId]="BUTTONS[step].id"
      [text]="BUTTONS[step].text"
      [disabled]="flow.isContinueDisabled()"
      [isLoading]="flow.isLoading()"
      (handleClick)="flow.continue()"
    />
  `,
  host: { class: 'block' },
  providers: [BlockchainStateService, WebWalletConnectionService, IntegrationAddWebWalletService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddWebWalletComponent {
  /**
   * Provided by this component, as is the connection service it uses, so a new instance of the
   * component starts with an empty form and no connected wallet. State that has to outlive the
   * component cannot be kept there.
   */
  protected readonly flow = inject(IntegrationAddWebWalletService);
  /**
   * Not among the providers above, so it comes from an injector further up and is shared with
   * whatever else uses that one.
   */
  protected readonly walletPage = inject(WalletPageService);

  /**
   * Templates reach only members of the class, hence the module's constant and the enum are
   * repeated as fields.
   */
  protected readonly BUTTONS = BUTTONS;
  protected readonly Page = AddWebWalletGroupPage;
}
