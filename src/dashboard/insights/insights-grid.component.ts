import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { mapAssetLabel } from '@core/assets/asset-labels';
import { CountryPipe } from '@core/countries/country.pipe';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { dashboardLink } from '@core/navigation/dashboard-link';
import { DashboardHoldingTab, NavigationRoutes } from '@core/navigation/navigation-routes';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { getTransactionAssetQueryParams } from '@core/transactions/transaction-query-params';
import type { DashboardInsights, InsightAsset } from '@data/dashboard/insights/dashboard-insights';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconPauseComponent } from '@design-system/icons/family/ds-icon-pause.component';
import { DsIconSwitchHorizontalComponent } from '@design-system/icons/family/ds-icon-switch-horizontal.component';
import {
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
  DsPosition,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { SignedAmountComponent } from '@ui/amounts/signed-amount.component';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';
import { CodeLoadErrorComponent } from '@ui/table/load-error/code-load-error.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { InsightsActivityChartComponent } from './activity/insights-activity-chart.component';
import { InsightsHoldingsAllocationChartComponent } from './allocation/insights-holdings-allocation-chart.component';
import { InHoldingDaysPipe } from './facts/in-holding-days.pipe';
import { InvestorSincePipe } from './facts/investor-since.pipe';
import { InsightsInfoCardHeaderComponent } from './info-card/insights-info-card-header.component';
import { InsightsInfoCardComponent } from './info-card/insights-info-card.component';
import { InsightsTabStateService } from './insights-tab-state.service';

/** The cards of the insights tab. What the server cannot tell has no card. */
@Component({
  selector: 'dashboard-insights-grid',
  imports: [
    AmountComponent,
    ChangeBadgeComponent,
    ClickStopPropagationDirective,
    CodeLoadErrorComponent,
    CountryPipe,
    DsIconPauseComponent,
    DsIconSwitchHorizontalComponent,
    DsLoadingRectangleComponent,
    InHoldingDaysPipe,
    InsightsActivityChartComponent,
    InsightsHoldingsAllocationChartComponent,
    InsightsInfoCardComponent,
    InsightsInfoCardHeaderComponent,
    InvestorSincePipe,
    LoadErrorComponent,
    NumberFormatPipe,
    RouterLink,
    SignedAmountComponent,
    TranslatePipe,
    ZonedDateFormatPipe,
  ],
  templateUrl: './insights-grid.component.html',
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsGridComponent {
  protected readonly state = inject(InsightsTabStateService);

  readonly insights = input.required<DashboardInsights>();

  protected readonly Icon = DsIconType;
  protected readonly Position = DsPosition;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentFgColor;
  protected readonly transactionsUrl = NavigationRoutes.Transactions;
  protected readonly mapAssetLabel = mapAssetLabel;

  protected readonly userTheme = toSignal(this.state.userTheme$, { requireSync: true });
  protected readonly fiatTicker = toSignal(this.state.fiatTicker$);
  protected readonly holdingsAllocation = toSignal(this.state.holdingsAllocation$);
  protected readonly chartData = toSignal(this.state.chartData$);
  protected readonly hasActivityFailed = toSignal(this.state.hasActivityFailed$);
  protected readonly totalTransactions = toSignal(this.state.chartTotalTransactionsSum$);
  protected readonly activityDetails = toSignal(this.state.activityDetails$);
  protected readonly areDetailsLoading = toSignal(this.state.isActivityDetailsLoading$);

  protected readonly performers = computed(() => {
    const { bestPerformingAsset, worstPerformingAsset } = this.insights();
    return [
      { label: 'insights.bestPerformer.title', performer: bestPerformingAsset },
      { label: 'insights.worstPerformer.title', performer: worstPerformingAsset },
    ];
  });
  protected readonly holdings = computed(() => {
    const { longestHoldingAsset, shortestHoldingAsset } = this.insights();
    return [
      { label: 'insights.asset.title', holding: longestHoldingAsset },
      { label: 'insights.asset.shortestTitle', holding: shortestHoldingAsset },
    ];
  });
  protected readonly integrationLink = computed(() =>
    dashboardLink(DashboardHoldingTab.INTEGRATIONS, this.insights().mostUsedIntegration?.name),
  );

  protected getTransactionQuery(asset: InsightAsset, transactionId: string) {
    return getTransactionAssetQueryParams({ asset, transactionIds: [transactionId] });
  }
}
