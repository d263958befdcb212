import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LedgerItem } from '@core/records/ledger-item';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { FiguresCardComponent } from '../performance/figures-card.component';
import { LatestTransactionRowsComponent } from './latest-transaction-rows.component';

/** The latest transactions as a slide of the carousel. */
@Component({
  selector: 'dashboard-latest-transactions',
  imports: [FiguresCardComponent, LatestTransactionRowsComponent],
  template: `
    <dashboard-figures-card
      titleKey="latestTransactions.title"
      [icon]="Icon.CLOCK"
      [isDashboardFullMode]="isDashboardFullMode()"
    >
      <dashboard-latest-transaction-rows [ledgerItems]="ledgerItems()" [isLoading]="isLedgerLoading()" />
    </dashboard-figures-card>
  `,
  host: { class: 'block h-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardLatestTransactionsComponent {
  readonly ledgerItems = input<readonly LedgerItem[]>([]);
  readonly isLedgerLoading = input(false);
  readonly isDashboardFullMode = input(true);

  protected readonly Icon = DsIconType;
}
