import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { TransactionIssue } from '@core/records/transaction';
import { TransactionListIssueComponent } from './transaction-list-issue.component';

/** The issues of a transaction, or of one of its legs. */
@Component({
  selector: 'transaction-list-item-issues',
  imports: [TransactionListIssueComponent],
  template: `
    @for (issue of issues(); track issue.id) {
      <transaction-list-issue
        [issue]="issue"
        [disabled]="disabled()"
        (issueClick)="issueClick.emit($event)"
      />
    }
  `,
  host: { class: 'flex min-w-0 flex-wrap gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemIssuesComponent {
  readonly issues = input.required<readonly TransactionIssue[]>();
  readonly disabled = input(false);

  readonly issueClick = output<TransactionIssue>();
}
