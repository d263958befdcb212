import { Injectable, inject } from '@angular/core';
import type { FailedTransaction } from '@core/errors/api-error';
import { TranslateService } from '@ngx-translate/core';
import type { SnackbarConfig } from './snackbar';

/** More messages than this help nobody; the message before them tells the full count. */
const shownRows = 100;

/** Words the rows of a file that the server refused. */
@Injectable({ providedIn: 'root' })
export class SnackbarErrorService {
  private readonly translateService = inject(TranslateService);

  getSnackbarConfigsForErrors(failedTransactions: readonly FailedTransaction[]): {
    snackbarConfigs: SnackbarConfig[];
    snackbarIds: string[];
  } {
    const snackbars = failedTransactions
      .slice(0, shownRows)
      .map(({ error = '', rowIndex = 0, message = '' }) => ({
        id: `transaction-import-error-${error}-${rowIndex}`,
        content: this.nameRow(rowIndex, message),
        duration: 3_600_000,
        context: 'error' as const,
        hasHideButton: true,
      }));
    return { snackbarConfigs: snackbars, snackbarIds: snackbars.map(({ id }) => id) };
  }

  private nameRow(row: number, message: string): string {
    // Some messages begin with it themselves, in the user's language.
    const isNamed = /^\p{L}+ (\d+)\b/u.exec(message)?.[1] === String(row);
    return row && !isNamed
      ? String(this.translateService.instant('client.failedRow', { row, message }))
      : message;
  }
}
