import { Injectable, inject } from '@angular/core';
import type { Integration } from '@core/records/integration';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { sendChange } from '@data/shared/outcomes';
import { GlobalStore } from '@data/store/global-store';
import type { Observable } from 'rxjs';
import { tap } from 'rxjs';

/** Has an integration's whole history searched for what earlier syncs left out. */
@Injectable({ providedIn: 'root' })
export class SyncMissingTransactionsService {
  private readonly store = inject(GlobalStore);
  private readonly failureSnackbar = inject(FailureSnackbarService);

  readonly syncMissingTransactionsEvent$ = this.store.syncMissingTransactionsEvent$;
  readonly syncMissingTransactionsSuccessEvent$ = this.store.syncMissingTransactionsSuccessEvent$;
  readonly syncMissingTransactionsFailureEvent$ = this.store.syncMissingTransactionsFailureEvent$;

  /** A failure is told also when the dashboard was left meanwhile. */
  search(integration: Integration): Observable<unknown> {
    const failureId = `sync-failure-${integration.id}`;
    return sendChange(integration, {
      event$: this.syncMissingTransactionsEvent$,
      success$: this.syncMissingTransactionsSuccessEvent$,
      failure$: this.syncMissingTransactionsFailureEvent$,
    }).pipe(tap({ error: (error: unknown) => this.failureSnackbar.show(failureId, error) }));
  }
}
