import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { LedgerItem } from '@core/records/ledger-item';
import { Breakpoint } from '@core/vocabulary/layout';
import { LedgerStateService } from '@data/transactions/ledger/ledger-state.service';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { TransactionActionsService } from '../actions/transaction-actions.service';
import { TransactionLedgerListItemComponent } from '../ledger/transaction-ledger-list-item.component';
import { TransactionsStateService } from '../page/transactions-state.service';
import { TransactionPanelsService } from '../panels/transaction-panels.service';
import { TransactionListFrameComponent } from './list-frame.component';
import { injectRowHeight } from './row-height';
import { TransactionDetailsService } from './transaction-details.service';
import { TransactionListStateService } from './transaction-list-state.service';

/** One row per movement of a balance. */
@Component({
  selector: 'transaction-ledger-list',
  imports: [
    RowBlocksComponent,
    RowTemplateDirective,
    TransactionLedgerListItemComponent,
    TransactionListFrameComponent,
  ],
  template: `
    <transaction-list-frame>
      <ui-row-blocks
        [rows]="items()"
        [rowHeight]="rowHeight()"
        [gap]="12"
        [trackBy]="getId"
        [page]="state.meta().page"
      >
        <ng-container *uiRow="let item of items()">
          @let ledger = details.ledger()[item.transactionId];
          @let costBasis = details.costBasis()[item.transactionId];
          <transaction-ledger-list-item
            class="mb-3"
            [ledgerItem]="item"
            [correspondingLedgerItems]="ledger?.data ?? []"
            [correspondingLedgerItemsLoading]="!!ledger?.loading"
            [correspondingLedgerItemsError]="!!ledger?.error"
            [costBaseItems]="costBasis?.data ?? []"
            [costBaseItemsLoading]="!!costBasis?.loading"
            [costBaseItemsError]="!!costBasis?.error"
            [isIssuesClickDisabled]="list.needsRefresh()"
            (integrationDetailsClicked)="state.detailsIntegrationClickEvent$.next($event)"
            (transactionLabelChangeEvent)="actions.transactionLabelChangedEvent$.next($event)"
            (transactionIssueClicked)="panels.handleIssue({ ...$event, isLedgerMode: true })"
            (transactionUpdate)="list.transactionUpdateEvent$.next($event)"
            (ledgerClicked)="details.detailsLedgerClickEvent$.next(item.transactionId)"
            (costBasisClicked)="details.costBasisClickEvent$.next(item.transactionId)"
          />
        </ng-container>
      </ui-row-blocks>
    </transaction-list-frame>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLedgerListComponent {
  protected readonly state = inject(TransactionsStateService);
  protected readonly list = inject(TransactionListStateService);
  protected readonly details = inject(TransactionDetailsService);
  protected readonly actions = inject(TransactionActionsService);
  protected readonly panels = inject(TransactionPanelsService);

  protected readonly items = toSignal(inject(LedgerStateService).ledgerItems$, { requireSync: true });
  protected readonly rowHeight = injectRowHeight(
    { [Breakpoint.Phablet]: 222, [Breakpoint.TabletLg]: 152, [Breakpoint.DesktopMd]: 126 },
    78,
  );
  protected readonly getId = ({ id }: LedgerItem) => id;
}
