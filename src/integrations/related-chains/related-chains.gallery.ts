/*
 * Shows the scan switch and two lists of related chains with made-up data, one to tick and one in
 * its loading state. The sample chains cover the cases that a row treats differently. Ticks go
 * through `change` into the `selected` signal and back into the first list, as on a real page; the
 * second list is not wired to anything.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import type { RelatedChainChange } from './related-blockchains.component';
import { RelatedBlockchainsComponent } from './related-blockchains.component';
import { changeSelection, isRelatedChainPreselected } from './related-chains';
import { RelatedScanSwitchComponent } from './related-scan-switch.component';

/**
 * `rest` is spread last, so a sample can override each default, which by themselves describe a
 * chain that is ticked from the start.
 */
const chain = (blockchainId: number, name: string, rest: Partial<WalletActivityItem> = {}) => ({
  name,
  blockchainId,
  address: '0x52908400098527886e0f7030069857d2e4169ee7',
  hasTransactions: true,
  hasError: false,
  image: 'assets/images/app-icon.png',
  integrationAlreadyExists: false,
  duplicateCount: 0,
  ...rest,
});

/** The choice of related chains for the component page of the development build. */
@Component({
  selector: 'app-gallery-related-chains',
  imports: [ReactiveFormsModule, RelatedBlockchainsComponent, RelatedScanSwitchComponent],
  template: `
    <div class="bg-qy-card-background flex max-w-[600px] flex-col gap-6 rounded-lg p-4" [formGroup]="form">
      <integration-related-scan-switch controlKey="scan" title="Search other EVM blockchains" />
      <integration-related-blockchains
        [blockchains]="chains"
        [selectedBlockchains]="selected()"
        (blockchainSelectionChange)="change($event)"
      />
      <integration-related-blockchains [isLoading]="true" [blockchains]="chains.slice(0, 2)" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedChainsGalleryComponent {
  /**
   * Starts empty, since the scan switch adds its own control under the key "scan".
   */
  protected readonly form = new FormGroup({});
  /**
   * Only Ethereum starts ticked: Polygon has no transactions, the third and fifth have an error,
   * and the fourth is connected already. The fifth is also a duplicate, with its count of 2.
   */
  protected readonly chains: WalletActivityItem[] = [
    chain(19, 'Ethereum', { explorerLinkWallet: 'https://explorer.quillory.example' }),
    chain(139, 'Polygon', { hasTransactions: false }),
    chain(3, 'A blockchain with a name that no phone has the room for', { hasError: true }),
    chain(4, 'Connected', { integrationAlreadyExists: true }),
    chain(5, 'Connected twice', { duplicateCount: 2, hasError: true }),
  ];
  /**
   * Must stay below `chains`, because fields are initialised in order and this one reads it.
   */
  protected readonly selected = signal(this.chains.filter(isRelatedChainPreselected));

  protected change(change: RelatedChainChange): void {
    this.selected.update(selected => changeSelection(selected, change));
  }
}
