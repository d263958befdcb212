import { Injectable, computed, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { SharedChartTheme, SharedChartType } from '@core/vocabulary/charts';
import { UserTheme } from '@core/vocabulary/user';
import { AllTimeChartStateService } from '@data/dashboard/chart/all-time-chart-state.service';
import type { ChartSeriesSet } from '@data/dashboard/chart/chart-series';
import { TimeScale, TimeScaleToChartLabelMap } from '@data/dashboard/chart/time-scale';
import { DashboardDataService } from '@data/dashboard/dashboard-data.service';
import { DashboardReloadsService } from '@data/dashboard/dashboard-reloads.service';
import { injectRenewals } from '@data/shared/renewals';
import { GlobalStore } from '@data/store/global-store';
import { TranslateService } from '@ngx-translate/core';
import { rxState } from '@rx-angular/state';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import type { Observable } from 'rxjs';
import {
  Subject,
  combineLatest,
  debounceTime,
  distinctUntilChanged,
  filter,
  map,
  merge,
  pairwise,
} from 'rxjs';
import type { DashboardChartState } from './dashboard-chart-state';
import {
  START,
  getPoints,
  getShownRange,
  renewSeries,
  selectRange,
  showSeries,
} from './dashboard-chart-state';

/** Instead of the curve of another selection, which would pass for that of the chosen one. */
const NO_CURVE = { series: null, shownSelection: null };

/** What one chart card shows. The history since the first day is that of the whole app. */
@Injectable()
export class DashboardChartStateService {
  private readonly data = inject(DashboardDataService);
  private readonly allTime = inject(AllTimeChartStateService);
  private readonly dashboard = inject(DashboardReloadsService);
  private readonly store = inject(GlobalStore);
  private readonly translateService = inject(TranslateService);
  private readonly refreshable = inject(REFRESHABLE);
  private readonly serveFigures = injectRenewals();
  private readonly effects = injectEffects();
  private readonly state = rxState<DashboardChartState>(({ set }) => set(START));

  /** Of a renewal nothing on screen has to tell. */
  readonly getDashboardChartEvent$ = new Subject<{ days: TimeScale; isRenewal?: boolean }>();
  readonly timeScaleSelectEvent$ = new Subject<TimeScale>();
  readonly rangeSelectionEvent$ = new Subject<[number, number]>();
  readonly setDashboardFullModeEvent$ = new Subject<boolean>();
  readonly getOverallBalanceEvent$ = new Subject<void>();
  readonly refreshChartEvent$ = new Subject<void>();
  /** Somebody chooses what to see: what has not come so far is asked for again. */
  readonly loadMissingEvent$ = new Subject<void>();

  readonly vm$ = this.state.select();
  /** The moments that the range selector offers. */
  readonly range$ = this.state
    .select('allDataSeries')
    .pipe(map(series => getPoints(series).map(({ time }) => time)));
  readonly currentRangeSelection$ = this.state
    .select(['series', 'rangeSelection', 'isManualSelected'], getShownRange)
    .pipe(distinctUntilChanged((a, b) => a[0] === b[0] && a[1] === b[1]));

  readonly TimeSelectionOptions = computed(() =>
    Object.values(TimeScale).map(id => ({
      id,
      label: String(this.translateService.instant(TimeScaleToChartLabelMap[id])),
    })),
  );

  /** The page repeats what the card tells it, which is no new choice. After a failure people may choose it again. */
  private lastSelection: TimeScale | null = null;

  constructor() {
    this.followSources();
    this.serveSelections();
    this.serveBalance();
    this.serveReloads();
    this.allTime.getAllDashboardChartEvent$.next();
    this.getOverallBalanceEvent$.next();
  }

  private followSources(): void {
    const { state, allTime } = this;
    state.connect('allDataSeries', allTime.allDataSeries$);
    state.connect('isChartCalculating', allTime.isChartCalculating$);
    state.connect('isCalculating', allTime.isCalculating$);
    state.connect('isDashboardFullMode', this.setDashboardFullModeEvent$);
    const theme$ = this.store.userTheme$;
    state.connect(
      'chartTheme',
      theme$.pipe(map(theme => (theme === UserTheme.Dark ? SharedChartTheme.DARK : SharedChartTheme.LIGHT))),
    );
  }

  private serveSelections(): void {
    this.effects.register(this.timeScaleSelectEvent$, timeSelection => {
      if (timeSelection === this.lastSelection) return;
      this.lastSelection = timeSelection;
      this.state.set({ timeSelection });
      this.getDashboardChartEvent$.next({ days: timeSelection });
    });
    this.serveFigures(this.getDashboardChartEvent$, {
      start: ({ days, isRenewal }) => {
        if (isRenewal) return;
        this.state.set({ isLoading: true });
        // The history may take long or never come.
        if (days === TimeScale.ALL && !this.state.get('allDataSeries')) this.state.set(NO_CURVE);
      },
      request: ({ days }) => this.getSeries(days),
      success: (series, { days, isRenewal }) =>
        this.state.set(state => (isRenewal ? renewSeries(state, series, days) : showSeries(series, days))),
      failure: (_error, { days }) => {
        this.lastSelection = null;
        this.state.set({ isLoading: false });
        if (this.state.get('shownSelection') !== days) this.state.set(NO_CURVE);
      },
      isShown: ({ days }) => this.state.get('shownSelection') === days,
    });
    this.effects.register(this.rangeSelectionEvent$, range => {
      // The moments are those of the whole history, so that has to be on display first.
      if (this.state.get('timeSelection') !== TimeScale.ALL) this.timeScaleSelectEvent$.next(TimeScale.ALL);
      this.state.set(state => selectRange(state, range));
    });
  }

  /** Since the first day: what is there already and, while the server works on it, each newer state. */
  private getSeries(days: TimeScale): Observable<ChartSeriesSet> {
    if (days === TimeScale.ALL) return this.allTime.allDataSeries$;
    return this.data.getDashboardChart({ days }).pipe(
      map(({ series }) => ({
        series: series.map(({ data }) => ({ data, type: SharedChartType.Area, id: 1 })),
      })),
    );
  }

  private serveBalance(): void {
    const { reloadPerformanceTab$, renewEvent$ } = this.dashboard;
    this.serveFigures(merge(this.getOverallBalanceEvent$, reloadPerformanceTab$, renewEvent$), {
      start: () => this.state.set({ isBalanceLoading: true }),
      request: () => this.store.getOverallBalance(),
      success: overallBalance => this.state.set({ overallBalance, isBalanceLoading: false }),
      failure: () => this.state.set({ isBalanceLoading: false }),
    });
  }

  private serveReloads(): void {
    const reload = () => this.getDashboardChartEvent$.next({ days: this.state.get('timeSelection') });
    this.effects.register(merge(this.refreshable.refreshEvent$, this.refreshChartEvent$), () => {
      const { allDataSeries, isCalculating } = this.state.get();
      // The request for the history may have failed, or the last one of those that follow its calculation.
      if (isCalculating || !getPoints(allDataSeries).length) this.allTime.getAllDashboardChartEvent$.next();
      reload();
    });
    this.effects.register(this.dashboard.renewEvent$, () => {
      this.allTime.getAllDashboardChartEvent$.next();
      this.getDashboardChartEvent$.next({ days: this.state.get('timeSelection'), isRenewal: true });
    });
    this.effects.register(this.loadMissingEvent$, () => {
      const { timeSelection, allDataSeries, overallBalance, isBalanceLoading } = this.state.get();
      if (timeSelection === TimeScale.ALL && !allDataSeries) {
        this.state.set({ isLoading: true });
        this.allTime.getAllDashboardChartEvent$.next();
      }
      if (!overallBalance && !isBalanceLoading) this.getOverallBalanceEvent$.next();
    });

    // Nothing comes now until somebody asks again.
    this.effects.register(this.allTime.getAllDashboardChartFailureEvent$, () => {
      const { timeSelection, shownSelection } = this.state.get();
      if (timeSelection === TimeScale.ALL && shownSelection !== TimeScale.ALL)
        this.state.set({ isLoading: false });
    });

    const openSteps$ = combineLatest([this.allTime.isChartCalculating$, this.allTime.isCalculating$]).pipe(
      // One answer changes both, one after the other.
      debounceTime(0),
      map(flags => flags.filter(Boolean).length),
    );
    // The first points are there, or all of them.
    const progress$ = openSteps$.pipe(
      pairwise(),
      filter(([before, after]) => after < before),
    );
    this.effects.register(progress$, () => {
      reload();
      this.dashboard.reloadPerformanceTab$.next();
    });
  }
}
