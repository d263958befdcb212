/*
 * Shows the loop issue of a transaction in the shared issue frame and turns its action into a list
 * of transaction ids. Nothing is sent from here: the parent receives the ids through an output and
 * reports progress back through isLoading, while a cancel is passed on through the inherited
 * cancelFix.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { TransactionIssue, TransactionListItem } from '@core/records/transaction';
import { getTransactionId } from '@core/transactions/transaction-item';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionIssueBase } from './transaction-issue-base';
import { TransactionIssueFrameComponent } from './transaction-issue-frame.component';

/** Pairs that lead back to each other are taken apart. */
@Component({
  selector: 'transaction-issue-transaction-loop',
  imports: [TransactionIssueFrameComponent],
  template: `
    <transaction-issue-frame
      actionKey="transaction.issueHandling.transactionLoop.action"
      [type]="IssueType.TransactionLoop"
      [isLoading]="isLoading()"
      (action)="unmerge()"
      (cancelFix)="cancelFix.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionIssueTransactionLoopComponent extends TransactionIssueBase {
  readonly transaction = input.required<TransactionListItem>();
  readonly issue = input.required<TransactionIssue>();
  readonly isLoading = input(false);

  readonly unmergeTransaction = output<string[]>();

  protected readonly IssueType = IssueType;

  /**
   * The ids named by the issue win when there are some. Otherwise the id of the row is split at
   * its colons: 'a:b' gives ['a', 'b'], and an id without a colon gives a list with just that id.
   */
  protected unmerge(): void {
    const { transactionIds } = this.issue().data;
    // A loop that names nobody would be unmerged by an empty request, which succeeds and changes nothing.
    this.unmergeTransaction.emit(
      transactionIds?.length ? transactionIds : getTransactionId(this.transaction()).split(':'),
    );
  }
}
