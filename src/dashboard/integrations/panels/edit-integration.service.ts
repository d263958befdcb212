import { Injectable, inject } from '@angular/core';
import { CsvImportErrorService } from '@core/snackbar/csv-import-error.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import type { IntegrationEditInput } from '@data/integrations/list/integration-requests';
import { sendChange } from '@data/shared/outcomes';
import { GlobalStore } from '@data/store/global-store';
import type { ExchangeUploadRequest } from '@data/transactions/imports/import-requests';
import type { Observable } from 'rxjs';
import { tap } from 'rxjs';

/** Changes an integration and tells how it went, also when the panel that asked is closed by then. */
@Injectable({ providedIn: 'root' })
export class EditIntegrationService {
  private readonly store = inject(GlobalStore);
  private readonly snackbarService = inject(SnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly csvImportErrorService = inject(CsvImportErrorService);

  save(input: IntegrationEditInput): Observable<unknown> {
    return sendChange(input, {
      event$: this.store.editIntegrationEvent$,
      success$: this.store.editIntegrationSuccessEvent$,
      failure$: this.store.editIntegrationErrorEvent$,
    }).pipe(this.tell(input.widgetId, 'dialog.editDepot.success'));
  }

  delete(id: number): Observable<unknown> {
    return sendChange(id, {
      event$: this.store.deleteIntegrationEvent$,
      success$: this.store.deleteIntegrationSuccessEvent$,
      failure$: this.store.deleteIntegrationErrorEvent$,
    }).pipe(this.tell(id, 'editIntegration.deleteSuccess'));
  }

  /** The app tells itself how many transactions were imported. */
  upload(request: ExchangeUploadRequest): Observable<unknown> {
    return this.store.uploadAndImportExchangeCsv(request).pipe(
      tap({
        next: () => this.csvImportErrorService.closeMessages(),
        error: (error: unknown) => this.csvImportErrorService.handleCsvImportError(error),
      }),
    );
  }

  private tell(id: number, successKey: string) {
    return tap({
      next: () => {
        // That of an earlier try.
        this.snackbarService.closeSnackbar$.next(`${id}`);
        this.successSnackbar.show(successKey, successKey);
      },
      error: (error: unknown) => this.failureSnackbar.show(`${id}`, error, 8000),
    });
  }
}
