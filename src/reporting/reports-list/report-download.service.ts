import { Injectable, inject } from '@angular/core';
import type { FileSaveRequest } from '@core/device/file-saver';
import { FileSaver } from '@core/device/file-saver';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectRequests } from '@core/state/requests';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { FileType, TaxReport } from '@data/tax/reports/tax-report';
import type { Observable } from 'rxjs';
import { BehaviorSubject, Subject, filter, map, of, switchMap } from 'rxjs';

/** A failed deletion takes the place of a failed download, and the next try of either takes the message back. */
export const REPORT_FAILURE_ID = 'download-error';

export interface ReportDownload {
  report: TaxReport;
  fileType: FileType;
}

/** Saves the files of reports: each one that was asked for, one of a report at a time. */
@Injectable({ providedIn: 'root' })
export class ReportDownloadService {
  private readonly data = inject(ReportDataService);
  private readonly fileSaver = inject(FileSaver);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly requests = injectRequests();

  readonly downloadFileEvent$ = new Subject<ReportDownload>();
  /** The reports whose files are on their way. */
  readonly loadingReportIds$ = new BehaviorSubject<readonly string[]>([]);

  constructor() {
    const { loadingReportIds$ } = this;
    const end = ({ report }: ReportDownload) =>
      loadingReportIds$.next(loadingReportIds$.value.filter(id => id !== report.taxReportId));
    const download$ = this.downloadFileEvent$.pipe(
      // Else a double tap would save it twice.
      filter(({ report }) => !loadingReportIds$.value.includes(report.taxReportId)),
    );
    this.requests.every(download$, {
      start: ({ report }) => {
        this.snackbarService.closeSnackbar$.next(REPORT_FAILURE_ID);
        loadingReportIds$.next([...loadingReportIds$.value, report.taxReportId]);
      },
      request: download => this.fetch(download),
      success: (file, download) => {
        end(download);
        if (file) void this.fileSaver.save(file);
      },
      failure: (error, download) => {
        end(download);
        this.failureSnackbar.show(REPORT_FAILURE_ID, error);
      },
    });
    this.requests.onSessionEnd(() => loadingReportIds$.next([]));
  }

  /** Null when the report has no files after all. */
  private fetch({ report, fileType }: ReportDownload): Observable<FileSaveRequest | null> {
    return this.data.getDownloadInfo(report.taxReportId).pipe(
      switchMap(({ reportParts }) => {
        const part = reportParts.find(({ reportPartType }) => reportPartType === fileType) ?? reportParts[0];
        if (!part) return of(null);
        const name = `${part.title}.${part.extension}`;
        return this.data.downloadFile(part.downloadUrl).pipe(map(blob => ({ blob, name })));
      }),
    );
  }
}
