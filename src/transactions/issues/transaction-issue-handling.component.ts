import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { GlobalStore } from '@data/store/global-store';
import { TranslatePipe } from '@ngx-translate/core';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import type { TransactionIssueHandlingRequest } from '../panels/transaction-panels';
import type { MissingHistoryLeg } from './missing-history';
import { toLedgerView } from './missing-history';
import { TransactionIssueFrameComponent } from './transaction-issue-frame.component';
import { TransactionIssueMissingHistoryComponent } from './transaction-issue-missing-history.component';
import { TransactionIssueMissingValueComponent } from './transaction-issue-missing-value.component';
import type { IssueFix } from './transaction-issue-resolution.service';
import { TransactionIssueResolutionService } from './transaction-issue-resolution.service';
import { TransactionIssueTransactionLoopComponent } from './transaction-issue-transaction-loop.component';
import { TransactionIssueUnlinkedComponent } from './transaction-issue-unlinked.component';

/** Explains what is wrong with a transaction, and offers the fix where there is one. */
@Component({
  selector: 'transaction-issue-handling',
  imports: [
    FormMessageComponent,
    SidebarComponent,
    TransactionIssueFrameComponent,
    TransactionIssueMissingHistoryComponent,
    TransactionIssueMissingValueComponent,
    TransactionIssueTransactionLoopComponent,
    TransactionIssueUnlinkedComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-issue-handling.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionIssueHandlingComponent extends ModalBaseComponent<
  TransactionIssueHandlingRequest,
  unknown
> {
  protected readonly resolution = inject(TransactionIssueResolutionService);
  private readonly store = inject(GlobalStore);

  protected readonly IssueType = IssueType;

  protected readonly issue = this.ref.data.issue;
  protected readonly transaction = this.ref.data.transaction;
  protected readonly isLedgerMode = !!this.ref.data.isLedgerMode;
  protected readonly title = `transaction.issueHandling.${this.issue.type}.title`;

  protected readonly request = injectPanelRequest(this, {
    send: ({ request, outcome$ }: IssueFix) => {
      this.submit(request);
      return outcome$;
    },
    // By the page, whose list the fix concerns.
    tellsFailures: true,
  });

  protected relabel({ id }: TransactionLabel): void {
    const { single } = this.transaction;
    if (!single) return;
    this.request.send(this.resolution.resolveUnlabeled({ transactionIds: [single.id], type: id }));
  }

  protected openLedger(leg: MissingHistoryLeg): void {
    this.store.setTransactionListMetaEvent$.next(toLedgerView(leg));
    this.close();
  }
}
