import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TaxYearPipe } from '@core/dates/tax-year.pipe';
import { createComeback } from '@core/device/comeback';
import { REPORT_CALCULATION_HANDLER } from '@core/device/page-devices';
import { LostAnswerError } from '@core/errors/lost-answer';
import { injectPageAddress } from '@core/navigation/page-address';
import type { ReportCalculationResult } from '@core/records/calculation-result';
import { isSuccessful } from '@core/records/calculation-result';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { pollTimer } from '@data/shared/poll-timer';
import { GlobalStore } from '@data/store/global-store';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import { ReportsTab } from '@data/tax/reports/tax-report';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslateService } from '@ngx-translate/core';
import { rxState } from '@rx-angular/state';
import type { TabId, TabItem } from '@ui/tabs/tab-item';
import type { Observable } from 'rxjs';
import { EMPTY, Subject, combineLatest, filter, map, merge, share, switchMap } from 'rxjs';
import type { CalculationEnd } from '../reports-list/reports-list.service';
import { ReportsListService } from '../reports-list/reports-list.service';
import { isCalculationLocked } from '../widgets/calculation-lock';
import { getReportDateRange } from './report-date-range';
import { REPORTS_PARAMS, readReportsQuery } from './reports-address';

const pollingInterval = 12_000;
const snackbarDuration = 8000;
const START_FAILED = 'start-calculation-error';
const STATUS_FAILED = 'calculation-status-error';

export interface ReportsPageState {
  currentTabId: TabId;
  selectedYear: number;
  /** Null until the settings are there, which may fail to load. */
  userCountry: string | null;
  /** Of the selected year; null until its first answer. */
  calculationStatus: CalculationStatus | null;
  /** The year's calculation runs, or is being started: its end will be told. */
  isCalculationStatusPollingRunning: boolean;
  isGlobalCalculationRunning: boolean;
  tabs: readonly TabItem[];
}

/** The year and the tab that the reports page shows, and the calculation of that year. */
@Injectable()
export class ReportsService {
  private readonly store = inject(GlobalStore);
  private readonly data = inject(ReportDataService);
  private readonly reportsListService = inject(ReportsListService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly taxYearPipe = inject(TaxYearPipe);
  private readonly translateService = inject(TranslateService);
  private readonly calculationHandler = inject(REPORT_CALCULATION_HANDLER);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly country = toSignal(this.store.userCountry$);
  private readonly address = injectPageAddress({
    names: REPORTS_PARAMS,
    read: query => this.show(readReportsQuery(query, this.country())),
    keepsOthers: true,
  });
  private readonly state = rxState<ReportsPageState>(({ set }) =>
    set({
      ...readReportsQuery(this.address.query, this.country()),
      userCountry: null,
      calculationStatus: null,
      isCalculationStatusPollingRunning: false,
      isGlobalCalculationRunning: false,
      tabs: [],
    }),
  );

  readonly setCurrentTabId$ = new Subject<TabId>();
  readonly setCurrentYear$ = new Subject<number>();
  /** Calculates the selected year. */
  readonly calculateReportEvent$ = new Subject<void>();
  readonly loadCalculationStatusEvent$ = new Subject<void>();
  readonly startCalculationStatusPollingEvent$ = new Subject<void>();
  /** The calculation of the selected year has ended, well or not. */
  readonly stopCalculationStatusPollingEvent$ = new Subject<CalculationEnd>();
  readonly globalCalculationFinishedSuccessfullyEvent$ = this.store.calculationFinishedSuccessfullyEvent$;

  readonly vm$ = this.state.select();
  readonly selectedYear$ = this.state.select('selectedYear');
  readonly userCountry$ = this.state.select('userCountry');
  /** Waits for the country, which decides when a tax year begins. */
  readonly dateRange$ = combineLatest([this.selectedYear$, this.userCountry$.pipe(filter(Boolean))]).pipe(
    map(([year, country]) => getReportDateRange(year, country)),
  );

  private readonly statusUnansweredEvent$ = new Subject<void>();
  /** That nobody knows how the shown year stands. */
  private hasToldFailure = false;
  /** When the report was calculated that the shown year had at the last answer. */
  private reportTime: number | null = null;
  /** The year to calculate. A slow phone takes in a second tap before the button is locked: it made two reports. */
  private readonly start$ = this.calculateReportEvent$.pipe(
    map(() => this.state.get()),
    filter(
      ({ calculationStatus, isGlobalCalculationRunning }) =>
        !isCalculationLocked(calculationStatus, isGlobalCalculationRunning),
    ),
    map(({ selectedYear }) => selectedYear),
    share(),
  );

  constructor() {
    this.reportsListService.startVisitEvent$.next();
    this.writeAddress();
    this.effects.register(this.setCurrentTabId$, currentTabId => this.show({ currentTabId }));
    this.effects.register(this.setCurrentYear$, selectedYear => this.show({ selectedYear }));
    this.followSources();
    this.servePolling();
    // Before the calculation, whose start drops the requests on their way and then asks anew.
    this.serveStatus();
    this.serveCalculation();
  }

  private followSources(): void {
    const { state, store } = this;
    state.connect('userCountry', store.userCountry$.pipe(map(country => country || null)));
    state.connect(
      'isGlobalCalculationRunning',
      store.calculationState$.pipe(map(({ status }) => status === CalculationStatus.PROCESSING)),
    );
    state.connect(
      'tabs',
      combineLatest([this.selectedYear$, this.userCountry$]).pipe(
        switchMap(([year, country]) => this.createTabs(year, country)),
      ),
    );
  }

  private createTabs(year: number, country: string | null): Observable<TabItem[]> {
    const labelPostfix = this.taxYearPipe.transform(year, country);
    return this.translateService.stream('reportTabs.results', { year }).pipe(
      map(label => [
        { id: ReportsTab.RESULTS, label: String(label), labelPostfix, icon: DsIconType.INBOX },
        {
          id: ReportsTab.REPORTS,
          label: 'reportTabs.reports',
          labelPostfix,
          icon: DsIconType.DOCUMENT_DOWNLOAD,
        },
      ]),
    );
  }

  private show(change: Partial<Pick<ReportsPageState, 'selectedYear' | 'currentTabId'>>): void {
    const before = this.state.get('selectedYear');
    const { selectedYear = before } = change;
    if (selectedYear === before) {
      this.state.set(change);
    } else {
      // The end of a calculation that still runs would be told for the wrong year.
      this.state.set({ ...change, calculationStatus: null, isCalculationStatusPollingRunning: false });
      this.hasToldFailure = false;
      this.reportTime = null;
      this.loadCalculationStatusEvent$.next();
    }
    this.writeAddress();
  }

  private writeAddress(): void {
    const { selectedYear, currentTabId } = this.state.get();
    this.address.write({ selectedYear: String(selectedYear), tabId: currentTabId });
  }

  private serveCalculation(): void {
    const isShown = (year: number) => year === this.state.get('selectedYear');
    this.requests.write(this.start$, year => year, {
      // From here on it counts as running: a short one has ended before anybody could see it run.
      start: () => {
        // They told of the last try.
        [START_FAILED, STATUS_FAILED].forEach(id => this.snackbarService.closeSnackbar$.next(id));
        this.state.set({
          calculationStatus: CalculationStatus.PROCESSING,
          isCalculationStatusPollingRunning: true,
        });
      },
      request: year => this.data.startCalculation(year),
      success: (_answer, year) => {
        if (isShown(year)) this.loadCalculationStatusEvent$.next();
      },
      failure: (error, year) => {
        console.error(error);
        this.failureSnackbar.show(START_FAILED, error, snackbarDuration);
        if (!isShown(year)) return;
        const isLost = error instanceof LostAnswerError;
        this.state.set({
          calculationStatus: isLost ? null : CalculationStatus.ERROR,
          isCalculationStatusPollingRunning: false,
        });
        if (isLost) {
          // It may have begun, and even ended.
          this.endPolling(false);
          this.loadCalculationStatusEvent$.next();
        }
      },
    });
  }

  private serveStatus(): void {
    const load$ = merge(
      this.loadCalculationStatusEvent$.pipe(map(() => this.state.get('selectedYear'))),
      // What is on its way then tells of the time before the start.
      this.start$.pipe(map(() => null)),
    );
    this.requests.newest(load$, {
      request: year => (year === null ? EMPTY : this.data.getCalculationResult(year)),
      success: result => this.follow(result),
      failure: error => {
        // It says nothing about a calculation, which may run: the question is asked again until there is an answer.
        this.statusUnansweredEvent$.next();
        // Phones cut the requests of an app in the background.
        const isCut = error instanceof HttpErrorResponse && error.status === 0;
        if (this.state.get('calculationStatus') !== null || this.hasToldFailure || isCut) return;
        this.hasToldFailure = true;
        this.failureSnackbar.show(STATUS_FAILED, error, snackbarDuration);
      },
    });
  }

  private follow(result: ReportCalculationResult): void {
    const { status, lastSuccessfulCalculationDate } = result;
    const formerTime = this.reportTime;
    this.reportTime = Math.max(Number(lastSuccessfulCalculationDate ?? 0), formerTime ?? 0);
    // It may have run on another device, or without an answer to its start.
    const isNew = formerTime !== null && this.reportTime > formerTime;
    this.calculationHandler.calculationResultChangeEvent$.next({ result });
    if (status === CalculationStatus.PROCESSING) {
      this.startCalculationStatusPollingEvent$.next();
    } else if (isNew || this.state.get('isCalculationStatusPollingRunning')) {
      this.endPolling(isSuccessful(result));
    }
    this.state.set({ calculationStatus: status });
    if (status === null) this.statusUnansweredEvent$.next();
  }

  private endPolling(isCalculationSuccessful: boolean): void {
    const year = this.state.get('selectedYear');
    this.stopCalculationStatusPollingEvent$.next({ year, isCalculationSuccessful });
  }

  private servePolling(): void {
    this.effects.register(this.startCalculationStatusPollingEvent$, () =>
      this.state.set({ isCalculationStatusPollingRunning: true }),
    );
    this.effects.register(this.stopCalculationStatusPollingEvent$, end => {
      this.state.set({ isCalculationStatusPollingRunning: false });
      this.reportsListService.stopCalculationStatusPollingEvent$.next(end);
    });
    // One tick after each answer, so that none abandons a request that a slow server still works on.
    const tick$ = pollTimer({
      start$: merge(this.startCalculationStatusPollingEvent$, this.statusUnansweredEvent$),
      stop$: merge(this.loadCalculationStatusEvent$, this.start$, this.stopCalculationStatusPollingEvent$),
      pause: pollingInterval,
      maxTicks: 1,
    });
    const comeback$ = createComeback(this.loadCalculationStatusEvent$);
    this.effects.register(merge(tick$, comeback$), () => this.loadCalculationStatusEvent$.next());
  }
}
