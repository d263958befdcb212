import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TransactionListItem } from '@core/records/transaction';
import { getTransactionId, isTransactionSpam } from '@core/transactions/transaction-item';
import { Breakpoint } from '@core/vocabulary/layout';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { TransactionActionsService } from '../actions/transaction-actions.service';
import { toNotesUpdate } from '../entry/transaction-entry';
import { TransactionListItemLinkedComponent } from '../item/transaction-list-item-linked.component';
import { TransactionListItemSingleComponent } from '../item/transaction-list-item-single.component';
import { TransactionsStateService } from '../page/transactions-state.service';
import { TransactionPanelsService } from '../panels/transaction-panels.service';
import { TransactionListFrameComponent } from './list-frame.component';
import { injectRowHeight } from './row-height';
import { TransactionDetailsService } from './transaction-details.service';
import { TransactionListStateService } from './transaction-list-state.service';

/** One row per transaction. */
@Component({
  selector: 'transaction-list',
  imports: [
    RowBlocksComponent,
    RowTemplateDirective,
    TransactionListFrameComponent,
    TransactionListItemLinkedComponent,
    TransactionListItemSingleComponent,
  ],
  templateUrl: './transaction-list.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListComponent {
  protected readonly state = inject(TransactionsStateService);
  protected readonly list = inject(TransactionListStateService);
  protected readonly details = inject(TransactionDetailsService);
  protected readonly actions = inject(TransactionActionsService);
  protected readonly panels = inject(TransactionPanelsService);

  protected readonly getTransactionId = getTransactionId;
  protected readonly isTransactionSpam = isTransactionSpam;
  protected readonly rowHeight = injectRowHeight(
    { [Breakpoint.TabletMd]: 282, [Breakpoint.TabletLg]: 201 },
    106,
  );

  protected saveNotes(item: TransactionListItem, notes: string): void {
    this.list.transactionUpdateEvent$.next(toNotesUpdate(item, notes));
  }
}
