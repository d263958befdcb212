import { InjectionToken } from '@angular/core';
import type { ReportCalculationResult } from '@core/records/report-calculation-result';
import type { Subject } from 'rxjs';

/** Told of every calculation result that the reports page receives. Optional: ask for it with `optional: true`. */
export interface ReportCalculationHandler {
  calculationResultChangeEvent$: Subject<{ result: ReportCalculationResult }>;
}

export const REPORT_CALCULATION_HANDLER = new InjectionToken<ReportCalculationHandler>(
  'REPORT_CALCULATION_HANDLER',
);
