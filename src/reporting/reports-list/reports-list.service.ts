import { Injectable, inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { TaxReport, TaxReportList } from '@data/tax/reports/tax-report';
import { ModalService } from '@ui/modal/modal.service';
import {
  BehaviorSubject,
  Subject,
  combineLatest,
  distinctUntilChanged,
  exhaustMap,
  filter,
  map,
  merge,
} from 'rxjs';
import { reloadsOf } from '../year-record/reloads';
import type { HeldYearRecord } from '../year-record/year-record';
import { injectYearRecord } from '../year-record/year-record';
import type { ReportChange } from './report-changes.service';
import { ReportChangesService } from './report-changes.service';
import { ReportDownloadService } from './report-download.service';

/** As many reports can be favorites. */
export const maxFavorites = 10;
/** As many reports a year keeps: the next calculation removes the oldest. */
const maxTotalReports = 30;

/** The end of a year's calculation that the reports page has followed. */
export interface CalculationEnd {
  year: number;
  isCalculationSuccessful: boolean;
}

export interface ReportsListState {
  /** Null before the first visit. */
  year: number | null;
  /** As the server sorts them: favorites first. Null until the year's answer. */
  reports: readonly TaxReport[] | null;
  favoriteCount: number;
  /** The list is loading, or one of its reports is being renamed or deleted. */
  loading: boolean;
  /** Of the last load. */
  error: unknown;
  isFavoriteLoading: boolean;
  isReportCalculating: boolean;
  /** Their files are on their way. */
  loadingReportIds: readonly string[];
}

/** The calculated reports of the year shown. They outlive the page, which has them at once when it opens again. */
@Injectable({ providedIn: 'root' })
export class ReportsListService {
  private readonly data = inject(ReportDataService);
  private readonly changes = inject(ReportChangesService);
  private readonly downloads = inject(ReportDownloadService);
  private readonly modalService = inject(ModalService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly sessionEnd$ = inject(SessionEndService).sessionEnd$;

  /** The reports page opens: what was calculated while it was closed is not in the list yet. */
  readonly startVisitEvent$ = new Subject<void>();
  /** The list loads once for a year and visit, however often its tab is shown. */
  readonly setYearEvent$ = new Subject<number>();
  readonly setIsReportCalculatingEvent$ = new Subject<boolean>();
  /** Loads the year again. */
  readonly loadReportsEvent$ = new Subject<void>();
  readonly stopCalculationStatusPollingEvent$ = new Subject<CalculationEnd>();
  readonly openEditReportSidebarEvent$ = new Subject<ReportChange>();
  readonly favoriteToggleEvent$ = this.changes.favoriteToggleEvent$;
  readonly deleteReportEvent$ = this.changes.deleteReportEvent$;
  readonly downloadFileEvent$ = this.downloads.downloadFileEvent$;

  private readonly isReportCalculating$ = new BehaviorSubject(false);
  private readonly list: HeldYearRecord<TaxReportList> = injectYearRecord({
    load$: reloadsOf<'reports'>({
      yearShown: merge(
        this.setYearEvent$,
        merge(this.startVisitEvent$, this.sessionEnd$).pipe(map(() => null)),
      ).pipe(distinctUntilChanged()),
      calculationEnded: this.stopCalculationStatusPollingEvent$.pipe(
        map(({ year }) => (year === this.list.get().year ? year : null)),
      ),
      reportChanged: this.changes.reportChangedEvent$.pipe(map(() => this.list.get().year)),
      refreshedByUser: this.loadReportsEvent$.pipe(map(() => this.list.get().year)),
    }),
    request: year => this.data.getCalculatedTaxReports({ year }),
  });

  readonly vm$ = combineLatest({
    list: this.list.record$,
    isChanging: this.changes.loading$,
    isFavoriteLoading: this.changes.isFavoriteLoading$,
    isReportCalculating: this.isReportCalculating$,
    loadingReportIds: this.downloads.loadingReportIds$,
  }).pipe(
    map(({ list, isChanging, ...flags }): ReportsListState => ({
      ...flags,
      year: list.year,
      reports: list.data?.reports ?? null,
      favoriteCount: list.data?.favoriteCount ?? 0,
      loading: list.loading || isChanging,
      error: list.error,
    })),
  );

  constructor() {
    this.showChanges();
    this.effects.register(this.setIsReportCalculatingEvent$, value => this.isReportCalculating$.next(value));
    this.announceReports();
    // While a panel is open, nobody has asked for another one but by a second tap.
    this.effects.register(
      this.openEditReportSidebarEvent$.pipe(exhaustMap(change => this.openPanel(change).fromModal$)),
      () => undefined,
    );
  }

  private showChanges(): void {
    const {
      favoriteToggleSuccessEvent$,
      favoriteToggleFailureEvent$,
      editReportSuccessEvent$,
      deleteReportSuccessEvent$,
    } = this.changes;
    const show = (id: string, change: Partial<TaxReport> | null) =>
      this.list.update(({ reports }) => {
        const changed = reports.flatMap(report => {
          if (report.taxReportId !== id) return report;
          return change ? { ...report, ...change } : [];
        });
        const favorites = changed.filter(({ isFavorite }) => isFavorite);
        return {
          reports: [...favorites, ...changed.filter(({ isFavorite }) => !isFavorite)],
          favoriteCount: favorites.length,
        };
      });
    // Nobody waits to see it. The stars take the next tap when the first has its answer.
    const starred$ = merge(this.favoriteToggleEvent$, favoriteToggleSuccessEvent$);
    this.effects.register(starred$, ({ report: { taxReportId, isFavorite } }) =>
      show(taxReportId, { isFavorite: !isFavorite }),
    );
    this.effects.register(favoriteToggleFailureEvent$, ({ report: { taxReportId, isFavorite } }) =>
      show(taxReportId, { isFavorite }),
    );
    this.effects.register(editReportSuccessEvent$, ({ report: { taxReportId, title } }) =>
      show(taxReportId, { title }),
    );
    this.effects.register(deleteReportSuccessEvent$, ({ report }) => show(report.taxReportId, null));
  }

  private openPanel({ report }: ReportChange) {
    return this.modalService.openLazy(
      () => import('./edit-report.component').then(file => file.EditReportComponent),
      { report },
    );
  }

  private announceReports(): void {
    const end$ = this.stopCalculationStatusPollingEvent$.pipe(
      filter(({ isCalculationSuccessful }) => isCalculationSuccessful),
      map(({ year }) => {
        const { year: listYear, data } = this.list.get();
        return { year, wasFull: listYear === year && !!data && data.reports.length >= maxTotalReports };
      }),
    );
    const announce = (wasFull: boolean) =>
      this.successSnackbar.show(
        'max-reports-deleted-oldest',
        wasFull ? 'reports.calculationSuccessWithDelete' : 'reports.calculationSuccess',
      );
    this.requests.every(end$, {
      request: ({ year }) => this.data.getTaxResults(year),
      // The report of a year without results is nothing to wait for, but a deleted one is told.
      success: ({ taxationStatementSummaries }, { wasFull }) => {
        if (taxationStatementSummaries.length || wasFull) announce(wasFull);
      },
      failure: (_error, { wasFull }) => announce(wasFull),
    });
  }
}
