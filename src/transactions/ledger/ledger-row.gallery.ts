import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IssueTransactionType, IssueType } from '@core/vocabulary/transaction-issues';
import { LedgerFlow } from '@core/vocabulary/transactions';
import { eur, ledgerItem, pair, wallet } from '../entry/transactions.fixture';
import { TransactionLedgerListItemComponent } from './transaction-ledger-list-item.component';

/** Rows of the ledger for the component page of the development build. */
@Component({
  imports: [TransactionLedgerListItemComponent],
  template: `
    @for (item of items; track item.id) {
      <transaction-ledger-list-item [ledgerItem]="item" />
    }
  `,
  host: { class: 'flex flex-col gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LedgerRowGalleryComponent {
  private readonly issues = [
    { id: 1, type: IssueType.MissingHistory, data: {}, transactionType: [IssueTransactionType.LINKED] },
  ];
  protected readonly items = [
    ledgerItem(),
    ledgerItem({ id: 'l2', flow: LedgerFlow.OUT, asset: eur, diff: -4200, balance: -812.5 }),
    ledgerItem({
      id: 'l3',
      integration: wallet,
      transaction: { linked: pair({ issues: this.issues }) },
      diff: 0.05,
      balance: 12.3456789,
    }),
  ];
}
