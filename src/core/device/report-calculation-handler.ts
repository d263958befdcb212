import type { ReportCalculationResult } from '@core/records/calculation-result';
import type { Subject } from 'rxjs';

/** Told of every calculation result that the reports page receives. */
export interface ReportCalculationHandler {
  calculationResultChangeEvent$: Subject<{ result: ReportCalculationResult }>;
}
