import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LedgerItem } from '@core/records/ledger-item';
import { DashboardLatestTransactionItemComponent } from './dashboard-latest-transaction-item.component';
import { DashboardLatestTransactionsLoadingComponent } from './dashboard-latest-transactions-loading.component';

/** The latest movements, or their skeleton. */
@Component({
  selector: 'dashboard-latest-transaction-rows',
  imports: [DashboardLatestTransactionItemComponent, DashboardLatestTransactionsLoadingComponent],
  template: `
    @if (isLoading()) {
      <dashboard-latest-transactions-loading />
    } @else {
      @for (item of ledgerItems(); track item.id) {
        <dashboard-latest-transaction-item [ledgerItem]="item" [hasBottomDivider]="!$last" />
      }
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LatestTransactionRowsComponent {
  readonly ledgerItems = input.required<readonly LedgerItem[]>();
  readonly isLoading = input.required<boolean>();
}
