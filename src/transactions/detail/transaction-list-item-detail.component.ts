import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import type { CostBasisItem } from '@core/records/cost-basis-item';
import type { LedgerItem } from '@core/records/ledger-item';
import type { LinkedTransaction, SingleTransaction, TransactionDepot } from '@core/records/transaction';
import type { TableItemTab } from '@ui/table/item-tabs/table-item-tabs.component';
import { TableItemTabsComponent } from '@ui/table/item-tabs/table-item-tabs.component';
import { TransactionListItemDetailCostBasisComponent } from '../cost-basis/transaction-list-item-detail-cost-basis.component';
import { toEntry } from '../entry/transaction-entry';
import { DetailsPanelComponent } from './details-panel.component';
import { TransactionNotesComponent } from './notes.component';
import type { TransactionDetailTabSelection } from './tab-option';
import { TabOption } from './tab-option';
import { TransactionListItemDetailLedgerComponent } from './transaction-list-item-detail-ledger.component';

const TABS: readonly TableItemTab<TabOption>[] = [
  { id: TabOption.Details, label: 'client.details' },
  { id: TabOption.Ledger, label: 'table.transactions.ledgerMode' },
  { id: TabOption.CostBasis, label: 'transactions.list.detail.costBasis' },
];

/**
 * What an opened transaction shows beneath its row. Its owner keeps the tab and loads what that shows; a tab that asks
 * again after a failed load is reported like a click on it.
 */
@Component({
  selector: 'transaction-list-item-detail',
  imports: [
    DetailsPanelComponent,
    TableItemTabsComponent,
    TransactionListItemDetailCostBasisComponent,
    TransactionListItemDetailLedgerComponent,
    TransactionNotesComponent,
  ],
  template: `
    @if (entry(); as entry) {
      <ui-table-item-tabs
        class="large-text:max-w-none md:max-w-40 md:shrink-0 md:self-start"
        rawLabelClasses=""
        [tabs]="tabs()"
        [currentTab]="currentTab()"
        (setTab)="select($event)"
      />
      <div class="min-w-0 flex-1">
        @switch (currentTab()) {
          @case (Tab.Ledger) {
            <transaction-list-item-detail-ledger
              [items]="ledgerItems()"
              [loading]="ledgerItemsLoading()"
              [hasError]="ledgerItemsError()"
              (refresh)="select(Tab.Ledger)"
              (depotClicked)="integrationClicked.emit($event)"
            />
          }
          @case (Tab.CostBasis) {
            <transaction-list-item-detail-cost-basis
              [items]="costBaseItems()"
              [loading]="costBaseItemsLoading()"
              [hasError]="costBaseItemsError()"
              [assets]="assets()"
              (refresh)="select(Tab.CostBasis)"
            />
          }
          @default {
            <transaction-details-panel
              [entry]="entry"
              (integrationClicked)="integrationClicked.emit($event)"
            />
            <transaction-notes class="mt-5" [entry]="entry" (notesChange)="notesChange.emit($event)" />
          }
        }
      </div>
    }
  `,
  host: { class: 'flex flex-col gap-4 md:flex-row md:gap-6' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemDetailComponent {
  /** This or the pair. */
  readonly singleTransaction = input<SingleTransaction | null>();
  readonly linkedTransaction = input<LinkedTransaction | null>();
  readonly selectedTab = input(TabOption.Details);
  readonly ledgerItems = input<readonly LedgerItem[]>([]);
  readonly ledgerItemsLoading = input(false, { transform: booleanAttribute });
  readonly ledgerItemsError = input(false, { transform: booleanAttribute });
  readonly costBaseItems = input<readonly CostBasisItem[]>([]);
  readonly costBaseItemsLoading = input(false, { transform: booleanAttribute });
  readonly costBaseItemsError = input(false, { transform: booleanAttribute });

  readonly tabClicked = output<TransactionDetailTabSelection>();
  readonly integrationClicked = output<TransactionDepot>();
  readonly notesChange = output<string>();

  protected readonly Tab = TabOption;

  protected readonly entry = computed(() => {
    const single = this.singleTransaction();
    const linked = this.linkedTransaction();
    if (linked) return toEntry({ linked });
    return single ? toEntry({ single }) : null;
  });
  /** An excluded transaction moves nothing in the ledger. */
  protected readonly tabs = computed(() =>
    this.entry()?.sides[0]?.isExcluded ? TABS.filter(({ id }) => id !== TabOption.Ledger) : TABS,
  );
  protected readonly currentTab = computed(() =>
    this.tabs().some(({ id }) => id === this.selectedTab()) ? this.selectedTab() : TabOption.Details,
  );
  protected readonly assets = computed(
    () =>
      this.entry()?.sides.flatMap(({ fee, incoming, outgoing }) =>
        [fee, incoming, outgoing].flatMap(leg => leg?.asset ?? []),
      ) ?? [],
  );

  protected select(tab: TabOption): void {
    const id = this.entry()?.id;
    if (id) this.tabClicked.emit({ tab, id });
  }
}
