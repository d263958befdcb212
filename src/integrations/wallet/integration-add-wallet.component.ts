import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  model,
} from '@angular/core';
import { environment } from '@core/environment/environment';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { BlockchainStateService } from '@data/integrations/wallet-activity/blockchain-state.service';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { CodeLoadErrorComponent } from '@ui/table/load-error/code-load-error.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { IntegrationAddWebWalletComponent } from '../browser-wallet/integration-add-web-wallet.component';
import { MissingEntryComponent } from '../catalogue/missing-entry.component';
import { IntegrationTabsComponent } from '../widgets/integration-tabs.component';
import { IntegrationAddWalletGroupComponent } from './integration-add-wallet-group.component';
import { AddGroupPage, IntegrationAddWalletGroupService } from './integration-add-wallet-group.service';
import { WalletPageService } from './wallet-page.service';

export enum AddWalletTabId {
  CONNECT = 'connect',
  MANUAL = 'manual',
}

const MANUAL_TAB = { id: AddWalletTabId.MANUAL, label: 'dialog.addDepot.unsynced.name' };
const CONNECT_TAB = { id: AddWalletTabId.CONNECT, label: 'action.connect' };

/** Adds a wallet of several addresses: typed ones, or in browsers those that its extension knows. */
@Component({
  selector: 'integration-add-wallet',
  imports: [
    AddIntegrationWrapperComponent,
    CodeLoadErrorComponent,
    DsLoadingSpinnerComponent,
    IntegrationAddWalletGroupComponent,
    IntegrationAddWebWalletComponent,
    IntegrationTabsComponent,
    MissingEntryComponent,
    TranslatePipe,
  ],
  template: `
    @let wallet = page.wallet();
    @let tab = currentTabId();
    <ui-add-integration-wrapper
      [header]="
        wallet
          ? ('addIntegration.title' | translate: { integration: wallet.name })
          : ('addIntegrationPage.heading' | translate)
      "
      [image]="wallet?.image"
      [hasSubmit]="false"
      (handleCancel)="addService.navigateToStartPageEvent$.next()"
    >
      @if (!wallet) {
        <integration-missing-entry [isWaiting]="page.pageEntry().status === 'waiting'" />
      } @else {
        @if (shouldShowTabs()) {
          <integration-tabs
            class="mb-4"
            [tabs]="tabs()"
            [selectedTabId]="tab"
            (handleSelectTab)="selectTab($event)"
          />
        }
        <div
          [id]="tab + '-panel'"
          [attr.role]="shouldShowTabs() ? 'tabpanel' : null"
          [attr.aria-labelledby]="shouldShowTabs() ? tab : null"
        >
          @if (tab === Tab.MANUAL) {
            <integration-add-wallet-group [skipSuccessMessage]="skipSuccessMessage()" />
          } @else {
            <!-- Phones never show it. -->
            @defer (on immediate) {
              <integration-add-web-wallet />
            } @loading {
              <div class="flex justify-center py-10"><ds-loading-spinner [size]="Size.XLarge" /></div>
            } @error {
              <ui-code-load-error />
            }
          }
        </div>
      }
    </ui-add-integration-wrapper>
  `,
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [BlockchainStateService, WalletPageService, IntegrationAddWalletGroupService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddWalletComponent {
  protected readonly page = inject(WalletPageService);
  protected readonly group = inject(IntegrationAddWalletGroupService);
  protected readonly addService = inject(IntegrationAddService);
  private readonly isBrowser = inject(environment).platform === 'web';

  /** The kind of wallet. */
  readonly walletId = input<string>();
  readonly selectedTabId = model<string | undefined>(AddWalletTabId.MANUAL);
  /** The wallet that the user has already, and its name. */
  readonly createdWalletId = input<string>();
  readonly name = input<string>();
  readonly skipSuccessMessage = input(false, { transform: booleanAttribute });
  /** The same for any group. */
  readonly createdGroupId = input<string>();
  readonly createdGroupName = input<string>();
  readonly groupTypeId = input<string>();

  protected readonly Size = DsComponentSize;
  protected readonly Tab = AddWalletTabId;
  private readonly isConnectable = computed(
    () => this.isBrowser && this.page.wallet()?.type === SharedIntegrationType.WEB_WALLET_GROUP,
  );
  protected readonly tabs = computed(() => (this.isConnectable() ? [CONNECT_TAB, MANUAL_TAB] : [MANUAL_TAB]));
  protected readonly currentTabId = computed(() =>
    this.isConnectable() && this.selectedTabId() === AddWalletTabId.CONNECT
      ? AddWalletTabId.CONNECT
      : AddWalletTabId.MANUAL,
  );
  /** Both ways are at their beginning. */
  protected readonly shouldShowTabs = computed(
    () =>
      !this.page.isBrowserWalletConnected() &&
      this.group.currentPage() === AddGroupPage.WALLET_GROUP_NAME &&
      !this.createdWalletId(),
  );

  constructor() {
    effect(() =>
      this.page.query.set({
        walletId: this.walletId(),
        createdWalletId: this.createdWalletId(),
        name: this.name(),
        createdGroupId: this.createdGroupId(),
        createdGroupName: this.createdGroupName(),
        groupTypeId: this.groupTypeId(),
      }),
    );
  }

  protected selectTab(tab: string): void {
    this.selectedTabId.set(tab);
  }
}
