import { Injectable } from '@angular/core';
import type { FailedTransaction } from '@core/errors/api-error';
import type { SnackbarConfig } from './snackbar';

/** More messages than this help nobody; the message before them tells the full count. */
const shownRows = 100;

/** Words the rows of a file that the server refused. */
@Injectable({ providedIn: 'root' })
export class SnackbarErrorService {
  getSnackbarConfigsForErrors(failedTransactions: readonly FailedTransaction[]): {
    snackbarConfigs: SnackbarConfig[];
    snackbarIds: string[];
  } {
    const snackbars = failedTransactions
      .slice(0, shownRows)
      .map(({ error = '', rowIndex = 0, message = '' }) => ({
        id: `transaction-import-error-${error}-${rowIndex}`,
        content: rowIndex ? `Row ${rowIndex}: ${message}` : message,
        duration: 3_600_000,
        context: 'error' as const,
        hasHideButton: true,
      }));
    return { snackbarConfigs: snackbars, snackbarIds: snackbars.map(({ id }) => id) };
  }
}
