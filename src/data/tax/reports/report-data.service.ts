import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { ReportCalculationResult } from '@core/records/calculation-result';
import { injectRequests } from '@core/state/requests';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { FormerResultService } from '@data/tax/calculation/former-result.service';
import { FileDownloadService } from '@data/shared/file-download.service';
import { giveUpWaiting } from '@data/shared/give-up-waiting';
import { runToEnd } from '@data/shared/run-to-end';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { defer, map, of, tap } from 'rxjs';
import {
  toCalculationResult,
  toDownloadInfo,
  toReportConfiguration,
  toTaxReport,
  toTaxResults,
} from './report-mapping';
import { ReportResource } from './report.resource';
import type { ReportConfiguration, ReportDownloadInfo, TaxReportList } from './tax-report';
import type { TaxResults } from './tax-results';

/** Tax years and their reports. The pages that ask keep the answers and tell the failures. */
@Injectable({ providedIn: 'root' })
export class ReportDataService {
  private readonly resource = inject(ReportResource);
  private readonly order = inject(ChangeOrderService);
  private readonly formerResult = inject(FormerResultService);
  private readonly fileDownload = inject(FileDownloadService);
  /** Their calculations wait for what was changed before; for the user they run, also when the page was left meanwhile. */
  private readonly startingYears = new Set<number>();

  constructor() {
    injectRequests().onSessionEnd(() => this.startingYears.clear());
  }

  getCalculatedTaxReports({ year }: { year: number }): Observable<TaxReportList> {
    return this.resource.getCalculatedTaxReports(year).pipe(
      map(({ reports, favoriteCount }) => ({ reports: reports.map(toTaxReport), favoriteCount })),
      logFailure(),
    );
  }

  getTaxReportConfiguration(year: number): Observable<ReportConfiguration> {
    return this.resource.getTaxReportConfiguration(year).pipe(map(toReportConfiguration), logFailure());
  }

  deleteReport(taxReportId: string): Observable<unknown> {
    return this.resource
      .deleteReport(taxReportId)
      .pipe(this.order.inOrder(`report ${taxReportId}`), logFailure(), runToEnd());
  }

  getDownloadInfo(taxReportId: string): Observable<ReportDownloadInfo> {
    return this.resource.getDownloadInfo(taxReportId).pipe(map(toDownloadInfo), logFailure());
  }

  setReportFavorite(taxReportId: string, isFavorite: boolean): Observable<unknown> {
    return this.resource
      .patchReport(taxReportId, { isFavorite })
      .pipe(this.order.inOrder(`report ${taxReportId}`), logFailure(), runToEnd());
  }

  editReport(taxReportId: string, title: string): Observable<unknown> {
    return this.resource
      .patchReport(taxReportId, { title })
      .pipe(this.order.inOrder(`report ${taxReportId}`), logFailure(), runToEnd());
  }

  /** After a minute without an answer the result tells whether it has begun. */
  startCalculation(year: number): Observable<unknown> {
    const end = () => this.startingYears.delete(year);
    return defer(() => {
      this.startingYears.add(year);
      return this.resource.startCalculation(year).pipe(giveUpWaiting(), this.order.afterChanges());
    }).pipe(tap({ next: end, error: end }), this.formerResult.noteStart(year));
  }

  getCalculationResult(year: number): Observable<ReportCalculationResult> {
    if (this.startingYears.has(year)) {
      return of({ year, status: CalculationStatus.PROCESSING, totalSuccessfulCalculations: 0 });
    }
    return this.resource
      .getCalculationResult(year)
      .pipe(map(toCalculationResult), this.formerResult.markFormer(year), logFailure());
  }

  getTaxResults(year: number): Observable<TaxResults> {
    return this.resource.getTaxResults(year).pipe(map(toTaxResults), logFailure());
  }

  /** Takes the whole address, as a part of a report has it. */
  downloadFile(url: string): Observable<Blob> {
    return this.fileDownload.fetch(url).pipe(logFailure());
  }
}
