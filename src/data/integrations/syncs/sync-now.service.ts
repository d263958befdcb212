import { Injectable, inject } from '@angular/core';
import type { Integration } from '@core/records/integration';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { IntegrationDataService } from '@data/integrations/list/integration-data.service';
import { injectChanges } from '@data/shared/changes';
import type { FailedChange } from '@data/shared/outcomes';
import { Subject } from 'rxjs';

export interface SyncRequest {
  widgetIds: number[];
}

/**
 * Has the server fetch what is new in single integrations. The integrations list shows how far it is; a refusal is told
 * here, since that list may have been left by then.
 */
@Injectable({ providedIn: 'root' })
export class SyncNowService {
  private readonly data = inject(IntegrationDataService);

  readonly syncNowEvent$ = new Subject<Integration>();
  readonly syncNowSuccessEvent$ = new Subject<Integration>();
  readonly syncNowFailureEvent$ = new Subject<FailedChange<Integration, string>>();

  readonly syncMultipleNowEvent$ = new Subject<SyncRequest>();
  readonly syncMultipleNowSuccessEvent$ = new Subject<SyncRequest>();
  readonly syncMultipleNowErrorEvent$ = new Subject<FailedChange<SyncRequest, string>>();

  /** Asks for transactions that earlier syncs left out. */
  readonly syncMissingTransactionsEvent$ = new Subject<Integration>();
  readonly syncMissingTransactionsSuccessEvent$ = new Subject<Integration>();
  readonly syncMissingTransactionsFailureEvent$ = new Subject<FailedChange<Integration, string>>();

  constructor() {
    this.tellRefusals();
    const changes = injectChanges();
    changes.serve({
      event$: this.syncNowEvent$,
      key: ({ id }) => id,
      send: ({ id }) => this.data.syncIntegration(id),
      success: request => this.syncNowSuccessEvent$.next(request),
      failure$: this.syncNowFailureEvent$,
    });
    changes.serve({
      event$: this.syncMultipleNowEvent$,
      key: ({ widgetIds }) => widgetIds.join(),
      send: ({ widgetIds }) => this.data.syncIntegrations(widgetIds),
      success: request => this.syncMultipleNowSuccessEvent$.next(request),
      failure$: this.syncMultipleNowErrorEvent$,
    });
    changes.serve({
      event$: this.syncMissingTransactionsEvent$,
      key: ({ id }) => id,
      send: ({ id }) => this.data.syncMissingTransactions(id),
      success: request => this.syncMissingTransactionsSuccessEvent$.next(request),
      failure$: this.syncMissingTransactionsFailureEvent$,
    });
  }

  private tellRefusals(): void {
    const failureSnackbar = inject(FailureSnackbarService);
    const effects = injectEffects();
    effects.register(this.syncNowFailureEvent$, ({ request, error }) =>
      failureSnackbar.show(`sync-failure-${request.id}`, error),
    );
    effects.register(this.syncMultipleNowErrorEvent$, ({ request, error }) =>
      failureSnackbar.show(`sync-failure-${request.widgetIds.join()}`, error),
    );
  }
}
