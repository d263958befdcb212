import { Injectable, inject } from '@angular/core';
import type { FileSaveRequest } from '@core/device/file-saver';
import { FileSaver } from '@core/device/file-saver';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectRequests } from '@core/state/requests';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { FileType, TaxReport } from '@data/tax/reports/tax-report';
import type { Observable } from 'rxjs';
import { BehaviorSubject, Subject, map, of, switchMap } from 'rxjs';

/** A failed deletion takes the place of a failed download, and the next try of either takes the message back. */
export const REPORT_FAILURE_ID = 'download-error';

export interface ReportDownload {
  report: TaxReport;
  fileType: FileType;
}

/** Saves the files of reports, one at a time: the newest wish wins. */
@Injectable({ providedIn: 'root' })
export class ReportDownloadService {
  private readonly data = inject(ReportDataService);
  private readonly fileSaver = inject(FileSaver);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly requests = injectRequests();

  readonly downloadFileEvent$ = new Subject<ReportDownload>();
  /** The report whose file is on its way. */
  readonly downloadReportLoadingId$ = new BehaviorSubject<string | null>(null);

  constructor() {
    this.requests.newest(this.downloadFileEvent$, {
      start: ({ report }) => {
        this.snackbarService.closeSnackbar$.next(REPORT_FAILURE_ID);
        this.downloadReportLoadingId$.next(report.taxReportId);
      },
      request: download => this.fetch(download),
      success: file => {
        this.downloadReportLoadingId$.next(null);
        if (file) this.fileSaver.save(file);
      },
      failure: error => {
        this.downloadReportLoadingId$.next(null);
        this.failureSnackbar.show(REPORT_FAILURE_ID, error);
      },
    });
    this.requests.onSessionEnd(() => this.downloadReportLoadingId$.next(null));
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
