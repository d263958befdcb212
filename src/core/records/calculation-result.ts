import { CalculationStatus } from '../vocabulary/calculation';

/** How a tax calculation stands. */
export interface CalculationResult {
  /** Null while nobody can tell whether a new one has begun. */
  status: CalculationStatus | null;
  lastSuccessfulCalculationDate?: Date;
  /** The last start has changed nothing. */
  isFormer?: boolean;
}

/** That of one year. */
export interface ReportCalculationResult extends CalculationResult {
  year: number;
  /** How often this year was calculated without failure. */
  totalSuccessfulCalculations: number;
}

export const isSuccessful = ({ status, isFormer }: CalculationResult): boolean =>
  !isFormer &&
  (status === CalculationStatus.COMPLETED || status === CalculationStatus.COMPLETED_WITH_FALLBACK);
