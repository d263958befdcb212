import { Injectable, inject } from '@angular/core';
import { getApiError } from '@core/errors/api-error';
import { TranslateService } from '@ngx-translate/core';
import type { SnackbarConfig } from './snackbar';
import { SnackbarErrorService } from './snackbar-error.service';
import { SnackbarService } from './snackbar.service';

const closeAllId = 'transaction-import-error-close-all';

/** Shows why a file import failed: one message for each refused row, and one that closes them all. */
@Injectable({ providedIn: 'root' })
export class CsvImportErrorService {
  private readonly snackbarErrorService = inject(SnackbarErrorService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);

  handleCsvImportError(failure: unknown): void {
    console.error(failure);
    const { data, error } = getApiError(failure);
    const failedTransactions = data?.failedTransactions ?? [];
    const { snackbarConfigs, snackbarIds } =
      this.snackbarErrorService.getSnackbarConfigsForErrors(failedTransactions);
    if (snackbarConfigs.length > 1) {
      snackbarConfigs.unshift(
        this.getCloseAllConfig(failedTransactions.length, [closeAllId, ...snackbarIds]),
      );
    }
    if (!snackbarConfigs.length) {
      snackbarConfigs.push({
        id: 'transactions-import-error',
        duration: 10_000,
        content: error || this.translate('client.unknownError'),
        context: 'error',
        hasHideButton: true,
      });
    }
    snackbarConfigs.forEach(config => this.snackbarService.addSnackbar$.next(config));
  }

  private getCloseAllConfig(count: number, ids: string[]): SnackbarConfig {
    return {
      id: closeAllId,
      content: this.translate('dialog.importCSVorExcel.errors.allErrorsSnackbar', { count }),
      context: 'error',
      hasHideButton: false,
      actions: [
        {
          label: this.translate('action.closeAll'),
          handleClick: () => ids.forEach(id => this.snackbarService.closeSnackbar$.next(id)),
        },
      ],
    };
  }

  private translate(key: string, parameters?: Record<string, number>): string {
    return String(this.translateService.instant(key, parameters));
  }
}
