import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TransactionLoadingItemComponent } from '../list/transaction-loading-item.component';
import { TableMode } from './table-mode';
import { TransactionIssueProgressComponent } from './transaction-issue-progress.component';

/** The banner with and without issues, and the place of a row, for the component page of the development build. */
@Component({
  selector: 'app-gallery-transactions-page',
  imports: [TransactionIssueProgressComponent, TransactionLoadingItemComponent],
  template: `
    <transaction-issue-progress [totalTransactionCount]="7" [transactionsWithIssuesCount]="3" />
    <transaction-issue-progress [totalTransactionCount]="7" [transactionsWithIssuesCount]="0" />
    <transaction-loading-item [tableMode]="Mode.TRANSACTIONS" />
    <transaction-loading-item [tableMode]="Mode.LEDGER" />
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionsPageGalleryComponent {
  protected readonly Mode = TableMode;
}
