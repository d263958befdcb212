import { Injectable, inject } from '@angular/core';
import { getApiError } from '@core/errors/api-error';
import { LostAnswerError } from '@core/errors/lost-answer';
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
  private shownIds: readonly (string | undefined)[] = [];

  handleCsvImportError(failure: unknown): void {
    console.error(failure);
    this.closeMessages();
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
        content:
          failure instanceof LostAnswerError
            ? this.translate('client.answerLost')
            : error || this.translate('client.unknownError'),
        context: 'error',
        hasHideButton: true,
      });
    }
    snackbarConfigs.forEach(config => this.snackbarService.addSnackbar$.next(config));
    this.shownIds = snackbarConfigs.map(({ id }) => id);
  }

  /** For the next upload that succeeds: else the rows of an earlier one would stay for an hour. */
  closeMessages(): void {
    this.shownIds.forEach(id => id && this.snackbarService.closeSnackbar$.next(id));
    this.shownIds = [];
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
