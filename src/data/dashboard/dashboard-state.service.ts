import { Injectable, inject } from '@angular/core';
import type { PageMeta, Pagination } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { UserTheme } from '@core/vocabulary/user';
import { injectRenewals } from '@data/shared/renewals';
import { TranslateService } from '@ngx-translate/core';
import { rxState } from '@rx-angular/state';
import { Subject, filter, map, merge, of, startWith, switchMap } from 'rxjs';
import type {
  ActivityDateRange,
  ActivityDetails,
  ActivityOverview,
  ActivityQuery,
} from './activity/activity';
import { countTransactions, toActivityChart } from './activity/activity-chart';
import { createDefaultDateRange, hasEnded } from './activity/default-date-range';
import { DashboardDataService } from './dashboard-data.service';
import { DashboardReloadsService } from './dashboard-reloads.service';
import type { DashboardInsights } from './insights/dashboard-insights';

/** A request for details, and the answer where it is here already. */
interface DetailsLoad extends ActivityQuery {
  loaded?: ActivityDetails;
  /** Opens the details when they are there. */
  isOpening: boolean;
}

interface DashboardState {
  insights: DashboardInsights | null;
  isInsightsLoading: boolean;
  /** Of the last load. */
  insightsError: unknown;
  activity: ActivityOverview | null;
  /** Of the last load. */
  activityError: unknown;
  /** Of the last load of the activity: its chart takes the colours of it. */
  userTheme: UserTheme;
  selectedDateRange: ActivityDateRange;
  /** Until somebody picks a range, it goes on with the days. */
  isDateRangePicked: boolean;
  /** The figures of another range are on their way. */
  isRangeLoading: boolean;
  pagination: Pagination;
  /** What was loaded for the selected dates, by transaction type. */
  activityDetails: Readonly<Partial<Record<string, ActivityDetails>>>;
  isDetailsLoading: boolean;
  /** The transaction type whose details are open. */
  selectedType: string | null;
}

function createStart(): DashboardState {
  return {
    insights: null,
    isInsightsLoading: false,
    insightsError: null,
    activity: null,
    activityError: null,
    userTheme: UserTheme.Light,
    selectedDateRange: createDefaultDateRange(),
    isDateRangePicked: false,
    isRangeLoading: false,
    pagination: { page: 1, size: 6, items: 0 },
    activityDetails: {},
    isDetailsLoading: false,
    selectedType: null,
  };
}

const FAILURE_ID = 'activity-error';

const FIRST_DETAILS_PAGE: PageMeta = { ...DEFAULT_META, pageSize: 5 };

/** The insights and the activity chart. It is created with the tab that shows them. */
@Injectable({ providedIn: 'root' })
export class DashboardStateService {
  private readonly data = inject(DashboardDataService);
  private readonly reloads = inject(DashboardReloadsService);
  private readonly translateService = inject(TranslateService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly requests = injectRequests();
  private readonly serveFigures = injectRenewals();
  private readonly effects = injectEffects();
  private readonly state = rxState<DashboardState>(({ set }) => set(createStart()));

  readonly getInsightsEvent$ = new Subject<void>();
  /** The same, while those that are there stay. */
  readonly renewInsightsEvent$ = new Subject<void>();
  readonly getActivityEvent$ = new Subject<UserTheme>();
  readonly chartDateRangeChangeEvent$ = new Subject<ActivityDateRange>();
  readonly chartPaginationChangeEvent$ = new Subject<Pagination>();
  /** Carries the key of a transaction type. */
  readonly chartClickEvent$ = new Subject<string>();
  readonly resetActivityDetailsEvent$ = new Subject<void>();
  readonly detailsPaginationChangeEvent$ = new Subject<PageMeta>();
  readonly reloadAllEvent$ = this.reloads.reloadAllEvent$;
  readonly reloadHoldingsTab$ = this.reloads.reloadHoldingsTab$;
  readonly reloadInsightsTab$ = this.reloads.reloadInsightsTab$;
  readonly reloadPerformanceTab$ = this.reloads.reloadPerformanceTab$;
  readonly reloadLedgerItemsTab$ = this.reloads.reloadLedgerItemsTab$;
  readonly renewEvent$ = this.reloads.renewEvent$;

  readonly insights$ = this.state.select('insights').pipe(filter(insights => insights !== null));
  readonly isInsightsLoading$ = this.state.select('isInsightsLoading');
  readonly insightsError$ = this.state.select('insightsError');
  // The user's language may come later than the figures.
  readonly chartData$ = this.translateService.onLangChange.pipe(
    startWith(null),
    switchMap(() =>
      this.state.select(
        ['activity', 'userTheme'],
        ({ activity, userTheme }) =>
          activity && toActivityChart(activity, userTheme, key => String(this.translateService.instant(key))),
      ),
    ),
    filter(chart => chart !== null),
  );
  /** There is no chart, and none is on its way. */
  readonly hasActivityFailed$ = this.state.select(
    ['activity', 'activityError'],
    ({ activity, activityError }) => !activity && activityError !== null,
  );
  readonly chartTotalTransactionsSum$ = this.state.select('activity').pipe(
    filter(activity => activity !== null),
    map(countTransactions),
  );
  readonly chartPagination$ = this.state.select('pagination');
  /** Null while no details are open. */
  readonly activityDetails$ = this.state.select(
    ['activityDetails', 'selectedType'],
    ({ activityDetails, selectedType }) =>
      selectedType === null ? null : (activityDetails[selectedType] ?? null),
  );
  readonly isActivityDetailsLoading$ = this.state.select(
    ['isDetailsLoading', 'isRangeLoading'],
    ({ isDetailsLoading, isRangeLoading }) => isDetailsLoading || isRangeLoading,
  );
  readonly activityChosenDate$ = this.state.select('selectedDateRange');

  constructor() {
    this.serveInsights();
    this.serveActivity();
    this.serveDetails();
    this.requests.onSessionEnd(() => this.state.set(createStart()));
  }

  private serveInsights(): void {
    const load$ = merge(
      this.getInsightsEvent$.pipe(map(() => true)),
      this.renewInsightsEvent$.pipe(map(() => false)),
    );
    this.serveFigures(load$, {
      start: isShown => {
        if (isShown) this.state.set({ isInsightsLoading: true });
      },
      request: () => this.data.getInsights(),
      success: insights => this.state.set({ insights, isInsightsLoading: false, insightsError: null }),
      failure: insightsError => this.state.set({ isInsightsLoading: false, insightsError }),
    });
  }

  private serveActivity(): void {
    const load$ = this.getActivityEvent$.pipe(
      map(userTheme => {
        const { selectedDateRange: shownDate, isDateRangePicked } = this.state.get();
        const isKept = isDateRangePicked || !hasEnded(shownDate);
        return { userTheme, shownDate, chosenDate: isKept ? shownDate : createDefaultDateRange() };
      }),
    );
    this.serveFigures(load$, {
      start: () => this.state.set({ activityError: null }),
      request: ({ chosenDate }) => this.data.getActivity({ chosenDate }),
      success: (activity, { userTheme, shownDate, chosenDate }) => {
        if (!this.isStillChosen(shownDate)) return;
        // The figures may have changed: details loaded before are asked for again, those on screen at once.
        const { selectedType, activityDetails } = this.state.get();
        const shown = selectedType && activityDetails[selectedType];
        this.state.set({
          activity,
          userTheme,
          selectedDateRange: chosenDate,
          activityDetails: shown ? { [selectedType]: shown } : {},
        });
        if (shown) this.detailsPaginationChangeEvent$.next(shown.meta);
      },
      // What is shown stays.
      failure: activityError => this.state.set({ activityError }),
    });
    this.requests.newest(this.chartDateRangeChangeEvent$, {
      start: () => this.state.set({ isRangeLoading: true }),
      request: chosenDate => this.data.getActivity({ chosenDate }),
      success: (activity, selectedDateRange) =>
        this.state.set({
          activity,
          selectedDateRange,
          isDateRangePicked: true,
          isRangeLoading: false,
          activityDetails: {},
        }),
      failure: error => {
        this.failureSnackbar.show(FAILURE_ID, error);
        // Told again as a new record, so that the picker returns to the range whose figures are shown.
        this.state.set(({ selectedDateRange }) => ({
          selectedDateRange: { ...selectedDateRange },
          isRangeLoading: false,
        }));
      },
    });
    this.effects.register(this.chartPaginationChangeEvent$, pagination => this.state.set({ pagination }));
  }

  private serveDetails(): void {
    const click$ = this.chartClickEvent$.pipe(
      map((type): DetailsLoad => {
        const { activityDetails, selectedDateRange } = this.state.get();
        const loaded = activityDetails[type];
        return { type, meta: FIRST_DETAILS_PAGE, chosenDate: selectedDateRange, loaded, isOpening: true };
      }),
    );
    const pageChange$ = this.detailsPaginationChangeEvent$.pipe(
      map((meta): DetailsLoad | null => {
        const { selectedType, selectedDateRange } = this.state.get();
        return selectedType === null
          ? null
          : { type: selectedType, meta, chosenDate: selectedDateRange, isOpening: false };
      }),
      filter(load => load !== null),
    );
    const isShown = ({ type, meta }: DetailsLoad) => this.state.get('activityDetails')[type]?.meta === meta;
    // One handler for both: the loading flag tells about the one load that is still wanted.
    this.serveFigures(merge(click$, pageChange$), {
      start: ({ loaded }) => this.state.set({ isDetailsLoading: !loaded }),
      request: ({ loaded, ...query }) =>
        loaded
          ? of(loaded)
          : this.data.getActivityDetail(query).pipe(map(page => ({ ...page, type: query.type }))),
      success: (details, { type, chosenDate, isOpening }) =>
        this.state.set(({ activityDetails, selectedType }) => ({
          isDetailsLoading: false,
          ...(this.isStillChosen(chosenDate) && {
            activityDetails: { ...activityDetails, [type]: details },
            selectedType: isOpening ? type : selectedType,
          }),
        })),
      failure: (error, load) => {
        if (!isShown(load)) this.failureSnackbar.show(FAILURE_ID, error);
        this.state.set({ isDetailsLoading: false });
      },
      isShown,
    });
    this.effects.register(this.resetActivityDetailsEvent$, () => this.state.set({ selectedType: null }));
  }

  /** Other dates may have come while an answer was under way, which then tells nothing about what is shown. */
  private isStillChosen({ start, end }: ActivityDateRange): boolean {
    const chosen = this.state.get('selectedDateRange');
    return chosen.start === start && chosen.end === end;
  }
}
