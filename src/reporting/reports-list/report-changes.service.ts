import { Injectable, inject } from '@angular/core';
import { getApiError } from '@core/errors/api-error';
import { isGone } from '@core/errors/is-gone';
import { LostAnswerError } from '@core/errors/lost-answer';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectRequests } from '@core/state/requests';
import type { FailedChange } from '@data/shared/outcomes';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { TaxReport } from '@data/tax/reports/tax-report';
import { TranslateService } from '@ngx-translate/core';
import { rxState } from '@rx-angular/state';
import { Subject, map, merge } from 'rxjs';
import { REPORT_FAILURE_ID } from './report-download.service';

export interface ReportChange {
  report: TaxReport;
}

interface ReportChangesState {
  isFavoriteLoading: boolean;
  isRenaming: boolean;
  isDeleting: boolean;
}

const START: ReportChangesState = { isFavoriteLoading: false, isRenaming: false, isDeleting: false };

/** What users change about their reports, from the list or its panel. */
@Injectable({ providedIn: 'root' })
export class ReportChangesService {
  private readonly data = inject(ReportDataService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly translateService = inject(TranslateService);
  private readonly requests = injectRequests();
  private readonly state = rxState<ReportChangesState>(({ set }) => set(START));

  /** Carries the report as it was before. */
  readonly favoriteToggleEvent$ = new Subject<ReportChange>();
  readonly favoriteToggleSuccessEvent$ = new Subject<ReportChange>();
  readonly favoriteToggleFailureEvent$ = new Subject<ReportChange>();
  /** Carries the report with its new title. */
  readonly editReportEvent$ = new Subject<ReportChange>();
  readonly editReportSuccessEvent$ = new Subject<ReportChange>();
  readonly editReportFailureEvent$ = new Subject<FailedChange<ReportChange>>();
  readonly deleteReportEvent$ = new Subject<ReportChange>();
  readonly deleteReportSuccessEvent$ = new Subject<ReportChange>();
  readonly deleteReportFailureEvent$ = new Subject<FailedChange<ReportChange>>();

  private readonly outdatedEvent$ = new Subject<void>();
  /** Or may have changed, since its answer got lost, or is gone. */
  readonly reportChangedEvent$ = merge(
    this.outdatedEvent$,
    this.favoriteToggleSuccessEvent$,
    this.editReportSuccessEvent$,
    this.deleteReportSuccessEvent$,
  );
  readonly isFavoriteLoading$ = this.state.select('isFavoriteLoading');
  /** A report is being renamed or deleted. */
  readonly loading$ = this.state.select().pipe(map(({ isRenaming, isDeleting }) => isRenaming || isDeleting));

  constructor() {
    this.requests.write(this.favoriteToggleEvent$, getId, {
      busy: isFavoriteLoading => this.state.set({ isFavoriteLoading }),
      request: ({ report }) => this.data.setReportFavorite(report.taxReportId, !report.isFavorite),
      success: (_answer, change) => this.favoriteToggleSuccessEvent$.next(change),
      failure: (error, change) => {
        this.favoriteToggleFailureEvent$.next(change);
        this.failureSnackbar.show('favorite-error', this.explain(error));
        this.reloadOutdated(error);
      },
    });
    this.requests.write(this.editReportEvent$, getId, {
      busy: isRenaming => this.state.set({ isRenaming }),
      request: ({ report }) => this.data.editReport(report.taxReportId, report.title),
      success: (_answer, change) => {
        this.successSnackbar.show('edit-success', 'report.item.editSuccess');
        this.editReportSuccessEvent$.next(change);
      },
      failure: (error, request) => {
        this.editReportFailureEvent$.next({ request, error: this.explain(error) });
        this.reloadOutdated(error);
      },
    });
    this.requests.write(this.deleteReportEvent$, getId, {
      busy: isDeleting => this.state.set({ isDeleting }),
      request: ({ report }) => this.data.deleteReport(report.taxReportId),
      success: (_answer, change) => {
        this.successSnackbar.show('delete-success', 'report.item.deleteSuccess');
        this.deleteReportSuccessEvent$.next(change);
      },
      failure: (error, request) => {
        // The server may send a key in place of a text.
        const { message } = getApiError(error);
        const text = message && String(this.translateService.instant(message));
        this.failureSnackbar.show(REPORT_FAILURE_ID, isGone(error) ? this.explain(error) : text || error);
        this.deleteReportFailureEvent$.next({ request, error });
        this.reloadOutdated(error);
      },
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  /** Another device may have deleted the report. */
  private explain(error: unknown): unknown {
    return isGone(error) ? String(this.translateService.instant('client.gone')) : error;
  }

  private reloadOutdated(error: unknown): void {
    if (error instanceof LostAnswerError || isGone(error)) this.outdatedEvent$.next();
  }
}

const getId = ({ report }: ReportChange): string => report.taxReportId;
