import { DestroyRef, Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { BlockchainId, SharedIntegrationType } from '@core/vocabulary/integrations';
import type {
  IntegrationCheckRequest,
  IntegrationCreateManyRequest,
  IntegrationCreateRequest,
} from '@data/integrations/list/integration-requests';
import type { SearchableDropdownItem } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { map } from 'rxjs';
import { IntegrationAddService } from '../add/integration-add.service';
import { createAddressControl, injectAddressRules } from '../address/address-validator';
import { injectDuplicateCheck, injectDuplicateMessage } from '../forms/duplicate-check';
import { lockForm } from '@core/forms/form-lock';
import { createNameControl, proposeName } from '@ui/integration-forms/integration-name';
import type { ImportStartForm } from '@ui/integration-forms/import-start';
import { getImportStart, injectImportStart } from '@ui/integration-forms/import-start';
import { injectChainLookup } from '../related-chains/chain-lookup';
import { blockchainOption, isChainConnected, relatedChainCreateDto } from '../related-chains/related-chains';
import { WalletPageService } from './wallet-page.service';

export enum AddGroupPage {
  WALLET_GROUP_NAME = 'wallet-group-name',
  WALLET_ADDRESS = 'wallet-address',
  /** The related chains to choose from. */
  SCAN = 'scan',
}

interface WalletForm {
  groupName: FormControl<string>;
  assetNetworkWallet: FormControl<SearchableDropdownItem | null>;
  walletName: FormControl<string>;
  walletAddress: FormControl<string>;
  importStart: ImportStartForm;
  /** Exists while the question is on the screen. */
  scan?: FormControl<boolean>;
}

/** Gathers typed addresses in a group: the first one makes it, all others join it. The page provides the service. */
@Injectable()
export class IntegrationAddWalletGroupService {
  private readonly addService = inject(IntegrationAddService);
  private readonly walletPage = inject(WalletPageService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly tellDuplicate = injectDuplicateMessage();

  readonly form = new FormGroup<WalletForm>({
    groupName: createNameControl(),
    assetNetworkWallet: new FormControl<SearchableDropdownItem | null>(null, control =>
      Validators.required(control),
    ),
    walletName: createNameControl(),
    walletAddress: createAddressControl(),
    importStart: injectImportStart(),
  });
  private readonly formEvent = toSignal(this.form.events);
  private readonly duplicates = injectDuplicateCheck(
    // The same address may be new on another chain.
    this.form.valueChanges.pipe(map(() => this.getCheck())),
    request => this.addService.checkIfExists(request),
  );
  readonly duplicateCount = this.duplicates.count;
  /** One may be meant, as the same address in a wallet. */
  private readonly isConnectedTwice = computed(() => this.duplicateCount() > 1);
  readonly lookup = injectChainLookup(() => {
    if (this.isConnectedTwice()) {
      this.tellDuplicate();
      return;
    }
    this.successSnackbar.show(
      'no-transactions-on-related-chains',
      'addIntegration.noTransactionsOnRelatedChains',
    );
    this.create();
  });

  /** An address was added during this visit. */
  readonly hasAdded = signal(false);
  readonly isCreationCompleted = computed(() => this.hasAdded() || this.walletPage.isMoreWanted());
  private readonly madeGroupId = signal<number | undefined>(undefined);
  private readonly createdGroupId = computed(() => this.walletPage.givenGroup()?.id ?? this.madeGroupId());
  private readonly isAddressShown = signal(false);
  readonly currentPage = computed(() => {
    if (this.lookup.chains().length) return AddGroupPage.SCAN;
    return this.isAddressShown() ? AddGroupPage.WALLET_ADDRESS : AddGroupPage.WALLET_GROUP_NAME;
  });
  readonly isChecking = this.duplicates.isRunning;
  readonly isLoading = computed(() => this.addService.isSaveLoading() || this.lookup.isLoading());

  readonly blockchainsOptions = computed(() =>
    this.addService
      .blockchains()
      .filter(({ isComingSoon }) => !isComingSoon)
      .sort((a, b) => a.name.localeCompare(b.name))
      .map(blockchainOption),
  );
  readonly selectedBlockchain = computed(() => {
    this.formEvent();
    const chosenId = this.form.controls.assetNetworkWallet.value?.value;
    return this.addService.blockchains().find(({ blockchainId }) => blockchainId === chosenId) ?? null;
  });

  constructor() {
    const { groupName, assetNetworkWallet, walletName, walletAddress } = this.form.controls;
    proposeName(
      groupName,
      computed(() => this.walletPage.givenGroup()?.name),
      computed(() => this.walletPage.wallet()?.name),
    );
    let isChainProposed = false;
    effect(() => {
      // Most people start with this one.
      const bitcoin = this.blockchainsOptions().find(({ value }) => value === BlockchainId.BITCOIN.valueOf());
      if (!bitcoin || isChainProposed) return;
      isChainProposed = true;
      untracked(() => assetNetworkWallet.setValue(bitcoin));
    });
    // Once for each choice: a catalogue that loads again leaves alone what was typed.
    const chainName = computed(() => this.selectedBlockchain()?.name ?? '');
    effect(() => {
      const name = chainName();
      untracked(() => walletName.setValue(name));
    });
    injectAddressRules(walletAddress, this.selectedBlockchain);
    lockForm(this.form, this.isLoading, () => (this.createdGroupId() ? [groupName] : []));
  }

  /** For the template: it hears of typing, and of the lock only when that has reached the form. */
  isContinueDisabled(): boolean {
    this.formEvent();
    const { groupName } = this.form.controls;
    if (this.isLoading()) return true;
    switch (this.currentPage()) {
      case AddGroupPage.WALLET_GROUP_NAME:
        return groupName.invalid || !groupName.value;
      case AddGroupPage.WALLET_ADDRESS:
        // The related chains may be new all the same.
        return (
          this.form.invalid || this.isChecking() || (this.isConnectedTwice() && !this.form.getRawValue().scan)
        );
      default:
        // Without a ticked chain it would be the typed one alone.
        return (
          !this.lookup.selected().length &&
          (this.duplicateCount() > 0 ||
            isChainConnected(this.lookup.chains(), this.selectedBlockchain()?.blockchainId))
        );
    }
  }

  continue(): void {
    if (this.isContinueDisabled()) return;
    const { groupName, walletAddress, scan } = this.form.getRawValue();
    const blockchain = this.selectedBlockchain();
    switch (this.currentPage()) {
      case AddGroupPage.WALLET_GROUP_NAME:
        if (this.isCreationCompleted()) this.addService.navigateAway(groupName);
        else this.showAddress();
        break;
      case AddGroupPage.WALLET_ADDRESS:
        if (scan && blockchain) {
          this.lookup.start({ blockchainId: blockchain.blockchainId, addresses: [walletAddress] });
        } else this.create();
        break;
      default:
        this.create();
    }
  }

  showAddress(): void {
    this.isAddressShown.set(true);
  }

  /** The chosen related chains, or the address alone. */
  private create(): void {
    const blockchain = this.selectedBlockchain();
    if (!blockchain) return;
    const { groupName } = this.form.getRawValue();
    const groupId = this.createdGroupId();
    const groupTypeId = this.walletPage.wallet()?.id;
    const address = this.getAddressRequest(blockchain.blockchainId, groupId);
    const chains = this.lookup
      .selected()
      .map(chain => relatedChainCreateDto(chain, address, blockchain.name, groupId));
    const request: IntegrationCreateManyRequest = { integrations: chains.length ? chains : [address] };
    if (!groupId && groupTypeId) request.group = { groupTypeId, name: groupName };
    this.addService
      // The page says so itself, unless it was left.
      .createManyIntegrations(request, () => this.destroyRef.destroyed)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ success, createdGroupId }) => {
        if (success) this.finish(createdGroupId);
      });
  }

  private getCheck(): IntegrationCheckRequest | null {
    const { assetNetworkWallet: chain, walletAddress: address } = this.form.getRawValue();
    return chain && !this.form.controls.walletAddress.invalid
      ? { type: 'blockchain', params: { blockchainId: Number(chain.value), address } }
      : null;
  }

  private getAddressRequest(blockchainId: number, groupId?: number): IntegrationCreateRequest {
    const { walletName: name, walletAddress: address } = this.form.getRawValue();
    const importFromDate = getImportStart(this.form.controls.importStart) ?? undefined;
    const params = { address, blockchainId, importFromDate };
    const connectedBefore = this.duplicateCount();
    return { name, type: SharedIntegrationType.BLOCKCHAIN, groupId, params, connectedBefore };
  }

  /** Back to the start, for one more address. */
  private finish(createdGroupId?: number): void {
    this.form.reset({ groupName: this.form.controls.groupName.value });
    this.madeGroupId.update(id => id ?? createdGroupId);
    this.hasAdded.set(true);
    this.lookup.clear();
    this.isAddressShown.set(false);
  }
}
