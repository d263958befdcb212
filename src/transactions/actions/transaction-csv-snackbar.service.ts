import { Injectable, inject } from '@angular/core';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { TranslateService } from '@ngx-translate/core';

const STARTED = 'transaction-csv-download-started';

/** Tells how an export goes, wherever the user is by then. */
@Injectable({ providedIn: 'root' })
export class TransactionCsvSnackbarService {
  private readonly transactions = inject(TransactionStateService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly translate = inject(TranslateService);

  constructor() {
    const effects = injectEffects();
    const {
      transactionsDownloadForFilterEvent$: start$,
      transactionsDownloadedForFilterEvent$: success$,
      transactionsDownloadFailedForFilterEvent$: failure$,
    } = this.transactions;
    effects.register(start$, () =>
      this.snackbarService.addSnackbar$.next({
        id: STARTED,
        content: this.getText('transactions.download.csv.started'),
        hasHideButton: true,
      }),
    );
    // However it ends: whoever closes the share sheet wanted no file, and hears no more of it.
    effects.register(this.transactions.isExportRunning$, isRunning => {
      if (!isRunning) this.snackbarService.closeSnackbar$.next(STARTED);
    });
    effects.register(success$, ({ filter }) =>
      this.successSnackbar.show(
        'transaction-csv-downloaded',
        Object.values(filter).some(value => value != null)
          ? 'transactions.download.csv.successWithFilters'
          : 'transactions.download.csv.success',
      ),
    );
    effects.register(failure$, () =>
      this.failureSnackbar.show(
        'transaction-csv-download-failed',
        this.getText('transactions.download.csv.error.whileSaving'),
      ),
    );
  }

  private getText(key: string): string {
    return String(this.translate.instant(key));
  }
}
