import { Injectable, inject } from '@angular/core';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { TaxResults } from '@data/tax/reports/tax-results';
import { Subject, distinctUntilChanged, map } from 'rxjs';
import { ReportsService } from '../page/reports.service';
import { reloadsOf } from '../year-record/reloads';
import type { HeldYearRecord } from '../year-record/year-record';
import { injectYearRecord } from '../year-record/year-record';

/** The results of the shown tax year. They outlive the list, which goes when another tab shows. */
@Injectable()
export class ReportResultsStateService {
  private readonly reportData = inject(ReportDataService);
  private readonly reports = inject(ReportsService);

  /** The list tells its year each time that it shows. */
  readonly setYearEvent$ = new Subject<number>();
  readonly reloadEvent$ = new Subject<void>();

  private readonly record: HeldYearRecord<TaxResults> = injectYearRecord({
    load$: reloadsOf<'results'>({
      yearShown: this.setYearEvent$.pipe(distinctUntilChanged()),
      calculationEnded: this.reports.stopCalculationStatusPollingEvent$.pipe(
        map(({ year }) => (year === this.record.get().year ? year : null)),
      ),
      globalCalculationSucceeded: this.reports.globalCalculationFinishedSuccessfullyEvent$.pipe(
        map(() => this.record.get().year),
      ),
      refreshedByUser: this.reloadEvent$.pipe(map(() => this.record.get().year)),
    }),
    request: year => this.reportData.getTaxResults(year),
  });
  readonly results$ = this.record.record$;
}
