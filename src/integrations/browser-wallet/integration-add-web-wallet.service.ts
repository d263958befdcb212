/*
 * Drives the adding of a browser wallet from the connection to the saved integrations. The
 * connected accounts and the offered chains are the state, and the current page is derived from
 * them rather than set. A click on continue either connects, looks up related chains, checks the
 * accounts or creates the integrations, depending on that state. The check creates at once when
 * none of the accounts is known yet, and otherwise offers them for selection first. Saving sends
 * all accounts in one request and leaves the page only on success.
 */
import { DestroyRef, Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { injectEffects } from '@core/state/effects';
import { nameRequired } from '@core/validators/name-required';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type {
  IntegrationCreateManyRequest,
  IntegrationCreateRequest,
} from '@data/integrations/list/integration-requests';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import { filter } from 'rxjs';
import { IntegrationAddService } from '../add/integration-add.service';
import { lockForm } from '@core/forms/form-lock';
import { getImportStart, injectImportStart } from '@ui/integration-forms/import-start';
import { injectChainLookup } from '../related-chains/chain-lookup';
import { shortAddress } from '../related-chains/related-chains';
import { WalletPageService } from '../wallet/wallet-page.service';
import { injectAccountCheck } from './account-check';
import type { WalletAccount, WalletAccounts } from './browser-wallets';
import { BROWSER_WALLETS, toWebWalletSlug } from './browser-wallets';
import { WebWalletConnectionService } from './web-wallet-connection.service';

export enum AddWebWalletGroupPage {
  WALLET_GROUP_CONNECT = 'wallet-group-connect',
  WALLET_GROUP_NAME = 'wallet-group-name',
  /** The related chains to choose from. */
  SCAN = 'scan',
}

/** Adds the accounts of a browser wallet as one group. */
@Injectable()
export class IntegrationAddWebWalletService {
  private readonly addService = inject(IntegrationAddService);
  private readonly walletPage = inject(WalletPageService);
  private readonly connection = inject(WebWalletConnectionService);
  private readonly destroyRef = inject(DestroyRef);

  readonly form = new FormGroup({
    groupName: new FormControl('', {
      nonNullable: true,
      validators: nameRequired,
    }),
    importStart: injectImportStart(),
  });
  /**
   * Its value is of no interest; it exists so that a signal changes whenever the form emits an
   * event.
   */
  private readonly formEvent = toSignal(this.form.events);
  /**
   * Null until a connection has succeeded, which is what keeps the flow on its first page.
   */
  private readonly wallet = signal<WalletAccounts | null>(null);
  /**
   * This callback and the one below reach each other's field through this. Neither may run while
   * the fields are still being set up, as the check does not exist yet at this point.
   */
  readonly lookup = injectChainLookup(() => this.check.start(this.wallet()?.accounts ?? []));
  private readonly check = injectAccountCheck(accounts => {
    // One known account is enough to offer all of them: with three accounts of which one exists,
    // the lookup gets three and nothing is created yet.
    if (accounts.some(({ integrationAlreadyExists }) => integrationAlreadyExists))
      this.lookup.offer(accounts);
    else this.create(accounts);
  });
  /**
   * Chains are tested first because the wallet stays set while they are shown; the other way round
   * the scan page would never appear.
   */
  readonly currentPage = computed(() => {
    if (this.lookup.chains().length) return AddWebWalletGroupPage.SCAN;
    return this.wallet()
      ? AddWebWalletGroupPage.WALLET_GROUP_NAME
      : AddWebWalletGroupPage.WALLET_GROUP_CONNECT;
  });
  private readonly slug = computed(() => toWebWalletSlug(this.walletPage.wallet()?.slug));
  readonly isLoading = computed(
    () =>
      this.addService.isSaveLoading() ||
      this.lookup.isLoading() ||
      this.check.isRunning() ||
      this.connection.isConnecting(),
  );

  constructor() {
    const { groupName } = this.form.controls;
    // Follows the given group only. Untracked keeps signals that are read during setValue from
    // becoming triggers that would overwrite the name again.
    effect(() => {
      const name = this.walletPage.givenGroup()?.name;
      if (name) untracked(() => groupName.setValue(name));
    });
    lockForm(this.form, this.isLoading, () => (this.walletPage.givenGroup() ? [groupName] : []));
    injectEffects().register(this.connection.connectSuccessEvent$, ({ slug, ...wallet }) => {
      this.wallet.set(wallet);
      this.walletPage.isBrowserWalletConnected.set(true);
      // A new group starts with the wallet's name, while a given group keeps its own.
      if (!this.walletPage.givenGroup()) groupName.setValue(BROWSER_WALLETS[slug].name);
    });
  }

  /** For the template: it hears of typing, and of the lock only when that has reached the form. */
  isContinueDisabled(): boolean {
    // The form's validity is a plain property, so without this read typing a name would not
    // refresh the button.
    this.formEvent();
    if (this.isLoading()) return true;
    switch (this.currentPage()) {
      case AddWebWalletGroupPage.WALLET_GROUP_CONNECT:
        return !this.slug();
      case AddWebWalletGroupPage.WALLET_GROUP_NAME:
        return this.form.invalid;
      default:
        return !this.lookup.selected().length;
    }
  }

  continue(): void {
    const slug = this.slug();
    const wallet = this.wallet();
    if (this.isContinueDisabled() || !slug) return;
    // An Ethereum wallet, for example, passes here up to three times: first to connect, then to
    // look up related chains, then to create the selected ones. Phantom sets no flag for related
    // chains and goes from its name straight to the check.
    if (!wallet) this.connection.connectWebWalletEvent$.next({ slug });
    else if (this.lookup.chains().length) this.create(this.lookup.selected());
    else if (wallet.hasRelatedChains) this.lookUp(wallet.accounts);
    else this.check.start(wallet.accounts);
  }

  private lookUp(accounts: readonly WalletAccount[]): void {
    const [first] = accounts;
    if (!first) return;
    // The first account's chain stands for all. That holds for the wallets that set the flag,
    // since each of them reports a single chain.
    this.lookup.start({
      blockchainId: first.blockchainId,
      addresses: accounts.map(({ address }) => address),
    });
  }

  private create(accounts: readonly WalletActivityItem[]): void {
    const groupTypeId = this.walletPage.wallet()?.id;
    const groupId = this.walletPage.givenGroup()?.id;
    // The raw value also contains disabled controls, so the name is there even while the form is
    // locked.
    const { groupName: name } = this.form.getRawValue();
    const importFromDate = getImportStart(this.form.controls.importStart) ?? undefined;
    const request: IntegrationCreateManyRequest = {
      integrations: accounts.map(({ address, blockchainId, duplicateCount }): IntegrationCreateRequest => ({
        name: this.getName(address, blockchainId, accounts),
        type: SharedIntegrationType.BLOCKCHAIN,
        groupId,
        params: { address, blockchainId, importFromDate },
        connectedBefore: duplicateCount,
      })),
    };
    // An existing group is referred to by the id in each integration; only without one does the
    // request describe a new group.
    if (!groupId && groupTypeId) request.group = { groupTypeId, name };
    // A failed save stays on the page. Once the service is destroyed, a late answer no longer
    // navigates.
    this.addService
      .createManyIntegrations(request)
      .pipe(
        filter(({ success }) => success),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.addService.navigateAway(name));
  }

  /** An address on several chains is named after each. */
  private getName(address: string, chainId: number, accounts: readonly WalletAccount[]): string {
    // With Phantom's Ethereum address on two chains, both entries get the chain's name with the
    // short address in brackets, as they would look the same otherwise. An unknown chain falls
    // back to the short address.
    const isShared = accounts.filter(account => account.address === address).length > 1;
    const chain = this.addService.blockchains().find(({ blockchainId }) => blockchainId === chainId);
    return isShared && chain ? `${chain.name} (${shortAddress(address)})` : shortAddress(address);
  }
}
