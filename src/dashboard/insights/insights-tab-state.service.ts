import { Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { DashboardStateService } from '@data/dashboard/dashboard-state.service';
import { GlobalStore } from '@data/store/global-store';
import { map, merge, withLatestFrom } from 'rxjs';

/** Loads what the insights tab shows: when the tab opens, and at each reload of the dashboard until it closes. */
@Injectable()
export class InsightsTabStateService {
  private readonly dashboard = inject(DashboardStateService);
  private readonly store = inject(GlobalStore);
  private readonly effects = injectEffects();

  readonly reloadInsightsTab$ = this.dashboard.reloadInsightsTab$;
  readonly getInsightsEvent$ = this.dashboard.getInsightsEvent$;
  readonly getActivityEvent$ = this.dashboard.getActivityEvent$;
  readonly getHoldingsAllocationEvent$ = this.store.loadHoldingsAllocationEvent$;
  readonly chartClickEvent$ = this.dashboard.chartClickEvent$;
  readonly resetActivityDetailsEvent$ = this.dashboard.resetActivityDetailsEvent$;
  readonly detailsPaginationChangeEvent$ = this.dashboard.detailsPaginationChangeEvent$;
  readonly chartDateRangeChangeEvent$ = this.dashboard.chartDateRangeChangeEvent$;

  readonly insights$ = this.dashboard.insights$;
  readonly isInsightsLoading$ = this.dashboard.isInsightsLoading$;
  readonly insightsError$ = this.dashboard.insightsError$;
  readonly chartData$ = this.dashboard.chartData$;
  readonly hasActivityFailed$ = this.dashboard.hasActivityFailed$;
  readonly chartTotalTransactionsSum$ = this.dashboard.chartTotalTransactionsSum$;
  readonly activityChosenDate$ = this.dashboard.activityChosenDate$;
  readonly activityDetails$ = this.dashboard.activityDetails$;
  readonly isActivityDetailsLoading$ = this.dashboard.isActivityDetailsLoading$;
  readonly holdingsAllocation$ = this.store.holdingsAllocation$;
  readonly userTheme$ = this.store.userTheme$;
  readonly fiatTicker$ = this.store.fiatTicker$;

  /** Single holdings of the allocation; the server adds up the rest. */
  readonly defaultAllocationPageSize = 7;

  constructor() {
    const load$ = merge(
      this.reloadInsightsTab$.pipe(map(() => this.getInsightsEvent$)),
      this.dashboard.renewEvent$.pipe(map(() => this.dashboard.renewInsightsEvent$)),
    );
    this.effects.register(load$.pipe(withLatestFrom(this.userTheme$)), ([loadInsightsEvent$, theme]) => {
      loadInsightsEvent$.next();
      this.getActivityEvent$.next(theme);
      this.getHoldingsAllocationEvent$.next({ pageSize: this.defaultAllocationPageSize });
    });
    this.reloadInsightsTab$.next();
  }
}
