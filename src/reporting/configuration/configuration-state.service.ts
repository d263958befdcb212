import { Injectable, inject } from '@angular/core';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import { Subject, distinctUntilChanged, map } from 'rxjs';
import { reloadsOf } from '../year-record/reloads';
import type { HeldYearRecord } from '../year-record/year-record';
import { injectYearRecord } from '../year-record/year-record';
import type { ReportConfiguration } from '@data/tax/reports/tax-report';

/** The rules by which the shown tax year is calculated. */
@Injectable()
export class ConfigurationStateService {
  private readonly reportData = inject(ReportDataService);

  readonly loadConfigurationEvent$ = new Subject<{ year: number }>();
  readonly reloadEvent$ = new Subject<void>();

  private readonly record: HeldYearRecord<ReportConfiguration> = injectYearRecord({
    load$: reloadsOf<'configuration'>({
      yearShown: this.loadConfigurationEvent$.pipe(
        map(({ year }) => year),
        distinctUntilChanged(),
      ),
      refreshedByUser: this.reloadEvent$.pipe(map(() => this.record.get().year)),
    }),
    request: year => this.reportData.getTaxReportConfiguration(year),
  });
  readonly configuration$ = this.record.record$;
}
