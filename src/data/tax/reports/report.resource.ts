/*
 * Sends the HTTP requests that list, configure, calculate, download, change and delete tax
 * reports. Every request carries the no-cache headers. The observables come straight from
 * HttpClient, so nothing is sent before a caller subscribes, and each subscription sends the
 * request again. Answers keep their wire shape and are not checked against it.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import type {
  CalculatedTaxReportsAnswer,
  PatchReportBody,
  ReportConfigurationAnswer,
  ReportDownloadAnswer,
  ReportResultAnswer,
  TaxResultsAnswer,
} from '../tax.wire';

/** Figures of taxes must be today's: no cache on the way may answer. */
export const NO_CACHE_HEADERS = {
  'Cache-Control': 'no-cache',
  Pragma: 'no-cache',
  Expires: 'Sat, 01 Jan 2000 00:00:00 GMT',
};

/**
 * Shared by all requests, so it must not be changed in place; getCalculationResult spreads it into
 * a new object to add its params.
 */
const options = { headers: NO_CACHE_HEADERS };

@Injectable({ providedIn: 'root' })
export class ReportResource {
  private readonly http = inject(HttpClient);
  private readonly taxUrl = inject(environment).taxUrl;
  /**
   * Must stay below taxUrl, as fields are initialised in the order they are written.
   */
  private readonly url = `${this.taxUrl}/report`;

  /**
   * This path lies beside /report, not under it.
   */
  getCalculatedTaxReports(year: number): Observable<CalculatedTaxReportsAnswer> {
    return this.http.get<CalculatedTaxReportsAnswer>(
      `${this.taxUrl}/calculated-tax-reports/${year}`,
      options,
    );
  }

  getTaxReportConfiguration(year: number): Observable<ReportConfigurationAnswer> {
    return this.http.get<ReportConfigurationAnswer>(`${this.url}/configuration/${year}`, options);
  }

  deleteReport(taxReportId: string): Observable<unknown> {
    return this.http.delete(`${this.url}/${taxReportId}`, options);
  }

  getDownloadInfo(taxReportId: string): Observable<ReportDownloadAnswer> {
    return this.http.get<ReportDownloadAnswer>(`${this.url}/download/${taxReportId}`, options);
  }

  patchReport(taxReportId: string, body: PatchReportBody): Observable<unknown> {
    return this.http.patch(`${this.url}/${taxReportId}`, body, options);
  }

  startCalculation(year: number): Observable<unknown> {
    return this.http.post(`${this.url}/calculate/${year}`, {}, options);
  }

  /**
   * The timestamp is read when the method is called, not on subscription. Polling must therefore
   * call it anew, since resubscribing repeats the old address.
   */
  getCalculationResult(year: number): Observable<ReportResultAnswer> {
    return this.http.get<ReportResultAnswer>(`${this.url}/result/${year}`, {
      ...options,
      // Some caches mind no header, but none knows a new address.
      params: { timestamp: Date.now() },
    });
  }

  getTaxResults(year: number): Observable<TaxResultsAnswer> {
    return this.http.get<TaxResultsAnswer>(`${this.url}/results/${year}`, options);
  }
}
