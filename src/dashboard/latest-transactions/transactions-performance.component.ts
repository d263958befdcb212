import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import type { LedgerItem } from '@core/records/ledger-item';
import type { DashboardPerformance } from '@data/dashboard/chart/dashboard-chart';
import { DashboardTransactionTab } from '@data/dashboard/dashboard-tabs';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentCorner } from '@design-system/tokens/tokens';
import type { TabId, TabItem } from '@ui/tabs/tab-item';
import { TabsComponent } from '@ui/tabs/tabs.component';
import { DashboardPerformanceImportingComponent } from '../performance/dashboard-performance-importing.component';
import { DashboardPerformanceLoadingComponent } from '../performance/dashboard-performance-loading.component';
import { PerformanceRowsComponent } from '../performance/performance-rows.component';
import { ShowTransactionsComponent } from '../performance/show-transactions.component';
import { DashboardLatestTransactionsImportingComponent } from './dashboard-latest-transactions-importing.component';
import { LatestTransactionRowsComponent } from './latest-transaction-rows.component';

/** The card beside the chart on wide windows: latest transactions and performance, one at a time. */
@Component({
  selector: 'dashboard-transactions-performance',
  imports: [
    DashboardLatestTransactionsImportingComponent,
    DashboardPerformanceImportingComponent,
    DashboardPerformanceLoadingComponent,
    DsCardComponent,
    LatestTransactionRowsComponent,
    PerformanceRowsComponent,
    ShowTransactionsComponent,
    TabsComponent,
  ],
  template: `
    <ds-card shadowRawCssClasses="" hasFullHeight [corners]="Corner.RoundedXl">
      @if (isDashboardFullMode()) {
        <ui-tabs
          class="border-qy-border-outer border-b border-solid"
          [tabs]="tabs"
          [currentTabId]="currentTabId()"
          [hasOuterBorder]="false"
          (selectTab)="selectTab($event)"
        />
        @if (isInitialImportRunning()) {
          @if (currentTabId() === Tab.PERFORMANCE) {
            <dashboard-performance-importing class="grow" />
          } @else {
            <dashboard-latest-transactions-importing class="grow" />
          }
        } @else {
          <div class="flex grow flex-col gap-4 px-5 pt-2 pb-5">
            @if (currentTabId() === Tab.LATEST_TRANSACTIONS) {
              <dashboard-latest-transaction-rows
                [ledgerItems]="ledgerItems()"
                [isLoading]="isLedgerLoading()"
              />
            } @else if (!isPerformanceLoading() && performance()) {
              <dashboard-performance-rows [performance]="performance()!" [fiatTicker]="fiatTicker()" />
            } @else {
              <dashboard-performance-loading />
            }
            <dashboard-show-transactions class="mt-auto" fullWidth />
          </div>
        }
      } @else if (performance(); as figures) {
        <dashboard-performance-rows class="my-auto px-5" isCompact [performance]="figures" />
      }
    </ds-card>
  `,
  host: { class: 'block h-full min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionsPerformanceComponent {
  readonly ledgerItems = input<readonly LedgerItem[]>([]);
  readonly isLedgerLoading = input(false);
  readonly performance = input<DashboardPerformance | null>();
  readonly isPerformanceLoading = input(false);
  readonly isDashboardFullMode = input(false);
  readonly fiatTicker = input('');
  readonly isInitialImportRunning = input(false);

  /** Somebody wants to see the performance: time for newer figures. */
  readonly openPerformanceTab = output();

  protected readonly Corner = DsComponentCorner;
  protected readonly Tab = DashboardTransactionTab;
  protected readonly tabs: readonly TabItem[] = [
    {
      id: DashboardTransactionTab.LATEST_TRANSACTIONS,
      label: 'latestTransactions.title',
      icon: DsIconType.CLOCK,
    },
    { id: DashboardTransactionTab.PERFORMANCE, label: 'performance.title', icon: DsIconType.CHART_BAR },
  ];
  protected readonly currentTabId = signal<TabId>(DashboardTransactionTab.PERFORMANCE);

  protected selectTab(id: TabId): void {
    if (id === this.currentTabId()) return;
    this.currentTabId.set(id);
    if (id === DashboardTransactionTab.PERFORMANCE) this.openPerformanceTab.emit();
  }
}
