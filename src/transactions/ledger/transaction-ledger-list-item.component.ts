import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  input,
  output,
  signal,
} from '@angular/core';
import { injectTextWidth } from '@core/breakpoints/text-width';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import type { CostBasisItem } from '@core/records/cost-basis-item';
import type { LedgerItem } from '@core/records/ledger-item';
import type { TransactionDepot, TransactionIssue, TransactionListItem } from '@core/records/transaction';
import { getTransactionId, isTransactionSpam } from '@core/transactions/transaction-item';
import { Breakpoint } from '@core/vocabulary/layout';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentBgColor, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AssetTypeComponent } from '@ui/badges/asset-type/asset-type.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { IntegrationNameComponent } from '../detail/integration-name.component';
import { toNotesUpdate } from '../entry/transaction-entry';
import { TransactionListItemLinkedComponent } from '../item/transaction-list-item-linked.component';
import { TransactionListItemSingleComponent } from '../item/transaction-list-item-single.component';
import { AssetTickerComponent } from '../values/asset-ticker.component';
import { CopyableAmountComponent } from './copyable-amount.component';
import { LedgerLabelBadgeComponent } from './ledger-label-badge.component';

const WIDE_HEADER =
  'grid! min-h-16 grid-cols-[calc(150*var(--text-px))_calc(110*var(--text-px))_minmax(0,1.2fr)_minmax(0,0.6fr)_calc(70*var(--text-px))_minmax(0,1fr)_minmax(0,1fr)_64px] items-center gap-3 px-5 py-2';
const COMPACT_HEADER = 'phablet:grid-cols-2 tabletLg:grid-cols-3 grid! gap-x-10 gap-y-1.5 p-4 sm:p-5';

/** A movement in the ledger, which opens into the transaction that caused it. */
@Component({
  selector: 'transaction-ledger-list-item',
  imports: [
    AssetTickerComponent,
    AssetTypeComponent,
    BadgeComponent,
    CopyableAmountComponent,
    DsCardComponent,
    IntegrationNameComponent,
    LedgerLabelBadgeComponent,
    NgTemplateOutlet,
    RowHeaderComponent,
    TransactionListItemLinkedComponent,
    TransactionListItemSingleComponent,
    TranslatePipe,
    ZonedDateTimeFormatPipe,
  ],
  templateUrl: './transaction-ledger-list-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLedgerListItemComponent {
  private readonly textWidth = injectTextWidth();

  readonly ledgerItem = input.required<LedgerItem>();
  /** The whole ledger of the same transaction. */
  readonly correspondingLedgerItems = input<readonly LedgerItem[]>([]);
  readonly correspondingLedgerItemsLoading = input(false, { transform: booleanAttribute });
  readonly correspondingLedgerItemsError = input(false, { transform: booleanAttribute });
  readonly costBaseItems = input<readonly CostBasisItem[]>([]);
  readonly costBaseItemsLoading = input(false, { transform: booleanAttribute });
  readonly costBaseItemsError = input(false, { transform: booleanAttribute });
  readonly isIssuesClickDisabled = input(false);

  /** With the id of the transaction. */
  readonly ledgerClicked = output<string>();
  readonly costBasisClicked = output();
  readonly integrationDetailsClicked = output<TransactionDepot>();
  readonly transactionUpdate = output<TransactionUpdateRequest>();
  readonly transactionLabelChangeEvent = output<{
    label: TransactionLabel;
    transaction: TransactionListItem;
  }>();
  readonly transactionIssueClicked = output<{ issue: TransactionIssue; transaction: TransactionListItem }>();

  protected readonly Color = DsComponentFgColor;
  protected readonly Background = DsComponentBgColor;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;

  protected readonly showDetail = signal(false);
  protected readonly isSpam = computed(() => isTransactionSpam(this.ledgerItem().transaction));
  protected readonly isWide = computed(() => this.textWidth() > Breakpoint.DesktopMd.valueOf());
  protected readonly headerClass = computed(() => (this.isWide() ? WIDE_HEADER : COMPACT_HEADER));
  protected readonly fieldClass = computed(() =>
    this.isWide() ? 'min-w-0' : 'flex min-w-0 items-center justify-between gap-3',
  );
  protected readonly amounts = computed(() => {
    const { diff, balance } = this.ledgerItem();
    return [
      { caption: 'transaction.detail.change', value: diff, isAlarming: false },
      { caption: 'holding.breakdown.header.balance', value: balance, isAlarming: balance < 0 },
    ];
  });
  protected readonly hasIssues = computed(() => {
    const { single, linked } = this.ledgerItem().transaction;
    return !!(linked ?? single).issues?.length;
  });

  /** The page filters by the integration; the row opens all the same. */
  protected openIntegration(depot: TransactionDepot): void {
    this.integrationDetailsClicked.emit(depot);
    this.toggle();
  }

  protected openLedger(): void {
    this.ledgerClicked.emit(getTransactionId(this.ledgerItem().transaction));
  }

  protected saveNotes(notes: string): void {
    this.transactionUpdate.emit(toNotesUpdate(this.ledgerItem().transaction, notes));
  }

  protected changeLabel(label: TransactionLabel): void {
    this.transactionLabelChangeEvent.emit({ label, transaction: this.ledgerItem().transaction });
  }

  protected openIssue(issue: TransactionIssue): void {
    this.transactionIssueClicked.emit({ issue, transaction: this.ledgerItem().transaction });
  }

  protected toggle(): void {
    this.showDetail.update(isShown => !isShown);
  }
}
