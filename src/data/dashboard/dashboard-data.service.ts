import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { ActivityDetailsPage, ActivityOverview, ActivityQuery } from './activity/activity';
import { toActivityDetailsPage, toActivityOverview } from './activity/activity-mapping';
import type { ChartPoint } from './chart/chart-series';
import { ChartResource } from './chart/chart.resource';
import type { DashboardChart, DashboardPerformance } from './chart/dashboard-chart';
import type { TimeScale } from './chart/time-scale';
import type { ChartPoint as ChartPointAnswer } from './dashboard.wire';
import type { DashboardInsights } from './insights/dashboard-insights';
import { toInsights } from './insights/insights-mapping';
import { InsightsResource } from './insights/insights.resource';

/** The figures of the dashboard beside holdings and integrations. It writes each failed call to the console. */
@Injectable({ providedIn: 'root' })
export class DashboardDataService {
  private readonly chartResource = inject(ChartResource);
  private readonly insightsResource = inject(InsightsResource);

  getDashboardChart(query: { days: TimeScale }): Observable<DashboardChart> {
    return this.chartResource.getDashboardChart(query).pipe(
      map(chart => ({ ...chart, series: chart.series.map(({ data }) => ({ data: data.filter(hasValue) })) })),
      logFailure(),
    );
  }

  getPerformance(): Observable<DashboardPerformance> {
    return this.chartResource.getPerformance().pipe(
      map(performance => ({
        unrealizedReturns: performance.unrealizedReturns,
        realizedReturns: performance.realizedReturns,
        costBasis: performance.costBasis,
        fiatInvested: performance.fiatInvested,
        netFiatInvested: performance.netFiatInvested,
        portfolioAllTimeHigh: performance.portfolioAllTimeHigh,
      })),
      logFailure(),
    );
  }

  getInsights(): Observable<DashboardInsights> {
    return this.insightsResource.getInsights().pipe(map(toInsights), logFailure());
  }

  getActivity(query: Pick<ActivityQuery, 'chosenDate'>): Observable<ActivityOverview> {
    return this.insightsResource.getActivity(query).pipe(map(toActivityOverview), logFailure());
  }

  getActivityDetail(query: ActivityQuery): Observable<ActivityDetailsPage> {
    return this.insightsResource.getActivityDetail(query).pipe(map(toActivityDetailsPage), logFailure());
  }
}

const hasValue = (point: ChartPointAnswer): point is ChartPoint => point.value != null;
