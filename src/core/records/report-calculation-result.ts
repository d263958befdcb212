import type { CalculationStatus } from '../vocabulary/calculation';

/** State of the tax calculation of one year. */
export interface ReportCalculationResult {
  year: number;
  status: CalculationStatus;
  lastSuccessfulCalculationDate?: Date;
  /** How often this year was calculated without failure. */
  totalSuccessfulCalculations: number;
}
