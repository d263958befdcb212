/*
 * Lists the related chains and marks those that the page has selected. Data goes down as two
 * lists, and each tick comes back up as a single change that names the chain and its new state.
 * The component changes neither list, so a tick lasts only if the page applies the change and
 * passes the new selection in.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import { TranslatePipe } from '@ngx-translate/core';
import { StepStartDirective } from '@ui/focus/step-start.directive';
import { RelatedBlockchainItemComponent } from './related-blockchain-item.component';
import { relatedChainKey } from './related-chains';

/** One chain that the user ticked or unticked. */
export interface RelatedChainChange {
  item: WalletActivityItem;
  /**
   * The state after the tap, not the one before it.
   */
  isSelected: boolean;
}

/** The chains on which an address exists too. The page keeps what is ticked. */
@Component({
  selector: 'integration-related-blockchains',
  imports: [RelatedBlockchainItemComponent, StepStartDirective, TranslatePipe],
  template: `
    <h2 stepStart class="font-semibold">{{ 'relatedChains.header' | translate }}</h2>
    <p class="text-qy-theme-fg-gray-dark text-sm">{{ bannerText() | translate }}</p>
    <div class="min-h-0 overflow-y-auto">
      @for (item of blockchains(); track getKey(item)) {
        <integration-related-blockchain-item
          [blockchain]="item"
          [isSelected]="isSelected(item)"
          [isLoading]="isLoading()"
          (selectionChange)="blockchainSelectionChange.emit({ item, isSelected: $event })"
        />
      }
    </div>
  `,
  host: { class: 'flex min-h-0 flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedBlockchainsComponent {
  readonly blockchains = input<readonly WalletActivityItem[]>([]);
  /**
   * Compared by key and not by object, so equal chains from another lookup count as selected too.
   */
  readonly selectedBlockchains = input<readonly WalletActivityItem[]>([]);
  /** A text key. */
  readonly bannerText = input('relatedChains.infoBanner');
  readonly isLoading = input(false);

  readonly blockchainSelectionChange = output<RelatedChainChange>();

  protected readonly getKey = relatedChainKey;
  /**
   * Rebuilt only when the selection changes, which spares each row a search through the whole
   * list.
   */
  private readonly selectedKeys = computed(() => new Set(this.selectedBlockchains().map(relatedChainKey)));

  isSelected(item: WalletActivityItem): boolean {
    return this.selectedKeys().has(relatedChainKey(item));
  }
}
