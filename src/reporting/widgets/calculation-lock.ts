import { CalculationStatus } from '@core/vocabulary/calculation';

/** While figures are being calculated, for one year or for all, no year can be chosen and nothing else be started. */
export const isCalculationLocked = (
  status: CalculationStatus | null | undefined,
  isGlobalCalculationRunning: boolean,
): boolean => isGlobalCalculationRunning || status === CalculationStatus.PROCESSING;
