import { Injectable, inject } from '@angular/core';
import { AllTimeChartStateService } from '@data/dashboard/chart/all-time-chart-state.service';
import { DashboardReloadsService } from '@data/dashboard/dashboard-reloads.service';

/** One door to the dashboard's reloads. Each member is that of the state service itself. */
@Injectable({ providedIn: 'root' })
export class DashboardInterfaceService {
  private readonly chart = inject(AllTimeChartStateService);
  private readonly dashboard = inject(DashboardReloadsService);

  readonly getAllDashboardChartEvent$ = this.chart.getAllDashboardChartEvent$;
  readonly getAllDashboardChartCancelEvent$ = this.chart.getAllDashboardChartCancelEvent$;
  readonly reloadAllEvent$ = this.dashboard.reloadAllEvent$;
  readonly reloadHoldingsTab$ = this.dashboard.reloadHoldingsTab$;
  readonly reloadLedgerItemsTab$ = this.dashboard.reloadLedgerItemsTab$;
  readonly reloadPerformanceTab$ = this.dashboard.reloadPerformanceTab$;
  readonly renewEvent$ = this.dashboard.renewEvent$;
}
