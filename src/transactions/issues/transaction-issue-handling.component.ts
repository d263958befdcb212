import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { GlobalStore } from '@data/store/global-store';
import type { TransactionCreateRequest } from '@data/transactions/form/transaction-requests';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { tap } from 'rxjs';
import { findIssue, injectStoredTransaction } from '../panels/stored-transaction';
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

const SOLVABLE = [
  IssueType.MissingValue,
  IssueType.MissingHistory,
  IssueType.TransactionLoop,
  IssueType.UnlinkedInflow,
  IssueType.UnlinkedOutflow,
];

/** Explains what is wrong with a transaction, and offers the fix where there is one. */
@Component({
  selector: 'transaction-issue-handling',
  imports: [
    DsLoadingSpinnerComponent,
    FormMessageComponent,
    LoadErrorComponent,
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
  protected readonly Size = DsComponentSize;

  protected readonly issue = this.ref.data.issue;
  private readonly transaction = this.ref.data.transaction;
  protected readonly isLedgerMode = !!this.ref.data.isLedgerMode;
  protected readonly title = `transaction.issueHandling.${this.issue.type}.title`;

  /** Null where the panel only explains. */
  protected readonly stored = SOLVABLE.includes(this.issue.type)
    ? injectStoredTransaction(this.transaction, () => undefined, this.issue)
    : null;
  /** What a fix starts from: the listed amounts can be older. */
  protected readonly current = computed(() => {
    const transaction = this.stored?.item();
    const issue = transaction && findIssue(transaction, this.issue);
    return issue ? { transaction, issue } : null;
  });
  protected readonly request = injectPanelRequest(this, {
    send: ({ request, outcome$ }: IssueFix) => {
      this.submit(request);
      return this.stored ? outcome$.pipe(this.stored.endIfGone()) : outcome$;
    },
    // By the page, whose list the fix concerns.
    tellsFailures: true,
  });

  protected balance(payload: TransactionCreateRequest): void {
    const { request, outcome$ } = this.resolution.resolveMissingHistory(payload);
    // It may have been stored: another one would be one too many.
    const check = (error: unknown) => error instanceof LostAnswerError && this.stored?.load();
    this.request.send({ request, outcome$: outcome$.pipe(tap({ error: check })) });
  }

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
