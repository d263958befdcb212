import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { FormGroup } from '@angular/forms';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { Blockchain } from '@data/integrations/catalogue/catalogue';
import type { IntegrationCreateRequest } from '@data/integrations/list/integration-requests';
import { filter, map } from 'rxjs';
import { IntegrationAddService } from '../add/integration-add.service';
import { injectAddressScan } from '../address/address-scan';
import { createAddressControl, injectAddressRules } from '../address/address-validator';
import { findPageEntry, toEntry } from '../catalogue/page-entry';
import { injectDuplicateCheck, injectDuplicateMessage } from '../forms/duplicate-check';
import { lockForm } from '@core/forms/form-lock';
import { createNameControl, proposeName } from '@ui/integration-forms/integration-name';
import type { ImportStartForm } from '@ui/integration-forms/import-start';
import { getImportStart, injectImportStart } from '@ui/integration-forms/import-start';
import { AddBlockchainPage } from '../related-chains/add-blockchain-page';
import { injectChainLookup } from '../related-chains/chain-lookup';
import {
  isChainConnected,
  isDuplicate,
  relatedChainCreateDto,
  shortAddress,
} from '../related-chains/related-chains';

interface AddressForm {
  address: FormControl<string>;
  name: FormControl<string>;
  importStart: ImportStartForm;
  /** Exists while the question is on the screen. */
  scan?: FormControl<boolean>;
}

/** Connects one address of a chain, and on request the same address on its related chains. The page provides it. */
@Injectable()
export class IntegrationAddBlockchainService {
  private readonly addService = inject(IntegrationAddService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly tellDuplicate = injectDuplicateMessage();

  /** As the address of the page has it. */
  readonly blockchainId = signal<string | undefined>(undefined);
  readonly pageEntry = findPageEntry<Blockchain>({
    id: this.blockchainId,
    entries: this.addService.blockchains,
    isLoading: this.addService.isCatalogueLoading,
    getId: ({ blockchainId }) => blockchainId,
  });
  readonly blockchain = computed(() => toEntry(this.pageEntry()));

  readonly form = new FormGroup<AddressForm>({
    address: createAddressControl(),
    name: createNameControl(),
    importStart: injectImportStart(),
  });
  private readonly formEvent = toSignal(this.form.events);
  readonly qrScan = injectAddressScan(this.form.controls.address);
  readonly lookup = injectChainLookup(() => this.addWithoutRelatives());
  private readonly duplicates = injectDuplicateCheck(
    this.form.controls.address.valueChanges.pipe(
      map(address => {
        const blockchainId = this.blockchain()?.blockchainId;
        return blockchainId && !this.form.controls.address.invalid
          ? { type: 'blockchain', params: { blockchainId, address } }
          : null;
      }),
    ),
    request => this.addService.checkIfExists(request),
  );
  readonly duplicateCount = this.duplicates.count;
  readonly isChecking = this.duplicates.isRunning;
  readonly isLoading = computed(() => this.addService.isSaveLoading() || this.lookup.isLoading());
  readonly currentPage = computed(() => {
    if (this.qrScan.isVideoShown()) return AddBlockchainPage.VIDEO_QR_SCAN;
    return this.lookup.chains().length ? AddBlockchainPage.SCAN : AddBlockchainPage.FORM;
  });

  constructor() {
    const { address, name } = this.form.controls;
    injectAddressRules(address, this.blockchain);
    proposeName(
      name,
      signal(undefined),
      computed(() => this.blockchain()?.name),
    );
    lockForm(this.form, this.isLoading);
  }

  /** For the template: it hears of typing, and of the lock only when that has reached the form. */
  isContinueDisabled(): boolean {
    this.formEvent();
    if (!this.blockchain() || this.isLoading() || this.isChecking()) return true;
    if (this.currentPage() === AddBlockchainPage.FORM) {
      return this.form.invalid || (this.isConnectedTwice() && !this.form.getRawValue().scan);
    }
    if (this.lookup.selected().length) return false;
    // It would be the typed chain alone.
    const chains = this.lookup.chains();
    return (
      chains.every(isDuplicate) ||
      this.duplicateCount() > 0 ||
      isChainConnected(chains, this.blockchain()?.blockchainId)
    );
  }

  continue(): void {
    const blockchain = this.blockchain();
    if (!blockchain || this.isContinueDisabled()) return;
    const { address, scan } = this.form.getRawValue();
    if (this.lookup.selected().length) this.createMany(blockchain);
    else if (scan) this.lookup.start({ blockchainId: blockchain.blockchainId, addresses: [address] });
    else this.createOne(blockchain);
  }

  private isConnectedTwice(): boolean {
    return this.duplicateCount() > 1;
  }

  /** The address is in use nowhere else. */
  private addWithoutRelatives(): void {
    const blockchain = this.blockchain();
    if (!blockchain) return;
    if (this.isConnectedTwice()) {
      this.tellDuplicate();
      return;
    }
    this.successSnackbar.show(
      'no-transactions-on-related-chains',
      'addIntegration.noTransactionsOnRelatedChains',
    );
    this.createOne(blockchain);
  }

  private createOne(blockchain: Blockchain): void {
    this.addService
      .createIntegration(this.getRequest(blockchain))
      .pipe(
        filter(({ success }) => success),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ name }) => this.addService.navigateAway(name));
  }

  private createMany(blockchain: Blockchain): void {
    const request = this.getRequest(blockchain);
    const integrations = this.lookup
      .selected()
      .map(chain => relatedChainCreateDto(chain, request, blockchain.name));
    // What all their names have in common.
    const name =
      request.name === blockchain.name ? shortAddress(this.form.getRawValue().address) : request.name;
    this.addService
      .createManyIntegrations({ integrations })
      .pipe(
        filter(({ success }) => success),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.addService.navigateAway(name));
  }

  private getRequest({ blockchainId }: Blockchain): IntegrationCreateRequest {
    const { address, name } = this.form.getRawValue();
    const importFromDate = getImportStart(this.form.controls.importStart) ?? undefined;
    return {
      name,
      type: SharedIntegrationType.BLOCKCHAIN,
      params: { address, blockchainId, importFromDate },
      connectedBefore: this.duplicateCount(),
    };
  }
}
