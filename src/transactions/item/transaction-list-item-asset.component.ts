import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type {
  TransactionAsset,
  TransactionDepot,
  TransactionIssue,
  TransactionLeg,
} from '@core/records/transaction';
import type { AssetTypeFilterOption } from '@core/vocabulary/assets';
import { ASSET_TYPE_FILTER_OPTIONS, SharedAssetType } from '@core/vocabulary/assets';
import { TransactionFlow } from '@core/vocabulary/transactions';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TransactionLegAmountComponent } from './transaction-leg-amount.component';
import { TransactionListItemAssetIconExternalComponent } from './transaction-list-item-asset-icon-external.component';
import { TransactionListItemIssuesComponent } from './transaction-list-item-issues.component';
import { TransactionTaxFiguresComponent } from './transaction-tax-figures.component';

/** What went out of, or came into, which integration. A side without a leg lies outside of them all. */
@Component({
  selector: 'transaction-list-item-asset',
  imports: [
    TooltipDirective,
    TooltipIfOverflowDirective,
    TransactionLegAmountComponent,
    TransactionListItemAssetIconExternalComponent,
    TransactionListItemIssuesComponent,
    TransactionTaxFiguresComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-list-item-asset.component.html',
  host: { class: 'flex min-w-0 items-center gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemAssetComponent {
  readonly leg = input<TransactionLeg>();
  readonly direction = input(TransactionFlow.Outflow);
  readonly depot = input<TransactionDepot>();
  readonly alternateAsset = input<TransactionAsset>();
  readonly issues = input<readonly TransactionIssue[]>([]);
  readonly isIssueClickDisabled = input(false);
  readonly taxFiguresValue = input<number>();
  readonly taxFiguresGain = input<number>();

  readonly issueClick = output<TransactionIssue>();
  readonly taxFigureClick = output();

  /** Artworks are worth a closer look. */
  protected readonly GROWING =
    'relative origin-left transition-transform duration-200 hover:z-1 sm:hover:scale-[2.5] desktopMd:hover:scale-150';

  protected readonly isOutgoing = computed(() => this.direction() === TransactionFlow.Outflow);
  protected readonly isNft = computed(() => this.leg()?.asset.type === SharedAssetType.Nft);
  protected readonly alternateAssetLabel = computed(() => {
    const options: Partial<Record<string, AssetTypeFilterOption>> = ASSET_TYPE_FILTER_OPTIONS;
    return options[this.alternateAsset()?.type ?? '']?.translate ?? '';
  });
}
