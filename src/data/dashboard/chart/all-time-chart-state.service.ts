import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { SharedChartType } from '@core/vocabulary/charts';
import { injectRenewals } from '@data/shared/renewals';
import { rxState } from '@rx-angular/state';
import { EMPTY, Subject, defer, delay, expand, filter, retry, takeUntil } from 'rxjs';
import { DashboardDataService } from '../dashboard-data.service';
import type { ChartSeriesSet } from './chart-series';
import type { DashboardChart } from './dashboard-chart';
import { TimeScale } from './time-scale';

/** While the server works on the history, each newer state of it is shown after such a pause. */
const UPDATE_PAUSE = 10_000;

interface AllTimeChartState {
  /** The server works on the history. */
  isCalculating: boolean;
  /** The same, and there is nothing to draw yet. */
  isChartCalculating: boolean;
  allDataSeries: ChartSeriesSet | null;
}

const START: AllTimeChartState = { isCalculating: false, isChartCalculating: false, allDataSeries: null };

/** The value of the portfolio since its first day, which the server may take minutes to work out. */
@Injectable({ providedIn: 'root' })
export class AllTimeChartStateService {
  private readonly data = inject(DashboardDataService);
  private readonly requests = injectRequests();
  private readonly state = rxState<AllTimeChartState>(({ set }) => set(START));

  readonly getAllDashboardChartEvent$ = new Subject<void>();
  readonly getAllDashboardChartCancelEvent$ = new Subject<void>();
  readonly getAllDashboardChartFailureEvent$ = new Subject<void>();

  readonly allDataSeries$ = this.state.select('allDataSeries').pipe(filter(series => series !== null));
  readonly isChartCalculating$ = this.state.select('isChartCalculating');
  readonly isCalculating$ = this.state.select('isCalculating');

  constructor() {
    const chart$ = defer(() => this.data.getDashboardChart({ days: TimeScale.ALL }));
    injectRenewals()(this.getAllDashboardChartEvent$, {
      request: () =>
        chart$.pipe(
          // The calculation goes on, whatever becomes of one question.
          expand(({ isCalculating }) =>
            isCalculating ? chart$.pipe(retry({ delay: UPDATE_PAUSE }), delay(UPDATE_PAUSE)) : EMPTY,
          ),
          takeUntil(this.getAllDashboardChartCancelEvent$),
        ),
      success: chart => this.state.set(toState(chart)),
      // The chart stays as it is, and the data service has written the failure to the console.
      failure: () => this.getAllDashboardChartFailureEvent$.next(),
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }
}

const toState = ({ series, isCalculating }: DashboardChart): AllTimeChartState => ({
  isCalculating,
  isChartCalculating: isCalculating && series.every(({ data }) => data.length === 0),
  allDataSeries: {
    series: series.map(({ data }, index) => ({ data, type: SharedChartType.Area, id: index + 1 })),
  },
});
