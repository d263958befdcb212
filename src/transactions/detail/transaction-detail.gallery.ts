import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { LedgerFlow } from '@core/vocabulary/transactions';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { sale } from '../cost-basis/cost-basis.fixture';
import { eur, ledgerItem, pair, single } from '../entry/transactions.fixture';
import { TabOption } from './tab-option';
import { TransactionListItemDetailComponent } from './transaction-list-item-detail.component';

const hash = '4a5e1e4baab89f3a32518a88c31bc87f618f76673e2cc77ab2127b7afdeda33b';

/** Opened transactions for the component page of the development build. */
@Component({
  imports: [DsCardComponent, TransactionListItemDetailComponent],
  template: `
    <ds-card paddingClass="p-4 sm:p-5">
      <transaction-list-item-detail
        [singleTransaction]="single"
        [selectedTab]="tab()"
        [ledgerItems]="ledger"
        [costBaseItems]="costBasis"
        (tabClicked)="tab.set($event.tab)"
      />
    </ds-card>
    <ds-card paddingClass="p-4 sm:p-5">
      <transaction-list-item-detail [linkedTransaction]="pair" />
    </ds-card>
    <ds-card paddingClass="p-4 sm:p-5">
      <transaction-list-item-detail
        [singleTransaction]="single"
        [ledgerItems]="ledger"
        [selectedTab]="Tab.Ledger"
      />
    </ds-card>
    <ds-card paddingClass="p-4 sm:p-5">
      <transaction-list-item-detail
        [singleTransaction]="single"
        [costBaseItems]="costBasis"
        [selectedTab]="Tab.CostBasis"
      />
    </ds-card>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionDetailGalleryComponent {
  protected readonly Tab = TabOption;
  protected readonly tab = signal(TabOption.Details);
  protected readonly single = single({ notes: 'The first one of this year.' });
  protected readonly pair = pair({
    out: { txId: hash, explorerLink: `https://explorer.example/tx/${hash}` },
    into: { txId: hash, editedAt: new Date('2025-04-01T18:30:00Z') },
  });
  protected readonly ledger = [
    ledgerItem(),
    ledgerItem({ id: 'l2', flow: LedgerFlow.OUT, asset: eur, diff: -4200, balance: 812.5 }),
    ledgerItem({ id: 'l3', flow: LedgerFlow.FEE, asset: eur, diff: -4.2, balance: -1.7 }),
  ];
  protected readonly costBasis = [sale(1, 12), sale(2, 2)];
}
