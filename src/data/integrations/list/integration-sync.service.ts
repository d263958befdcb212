import { Injectable, inject } from '@angular/core';
import { getApiError } from '@core/errors/api-error';
import { ErrorService } from '@core/errors/error.service';
import type { Integration } from '@core/records/integration';
import { injectRequests } from '@core/state/requests';
import { Subject } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';

/** Has the server fetch what is new in single integrations. The integrations list shows how far it is. */
@Injectable({ providedIn: 'root' })
export class IntegrationSyncService {
  private readonly data = inject(IntegrationDataService);
  private readonly errorService = inject(ErrorService);
  private readonly requests = injectRequests();

  readonly syncNowEvent$ = new Subject<Integration>();
  readonly syncNowSuccessEvent$ = new Subject<Integration>();
  readonly syncNowFailureEvent$ = new Subject<{ integration: Integration; error: string }>();

  readonly syncMultipleNowEvent$ = new Subject<{ widgetIds: number[] }>();
  readonly syncMultipleNowSuccessEvent$ = new Subject<{ widgetIds: number[] }>();
  readonly syncMultipleNowErrorEvent$ = new Subject<{ widgetIds: number[]; error: string }>();

  /** Asks for transactions that earlier syncs left out. */
  readonly syncMissingTransactionsEvent$ = new Subject<Integration>();
  readonly syncMissingTransactionsSuccessEvent$ = new Subject<Integration>();
  /** The error is the server's own text, if it sent one. */
  readonly syncMissingTransactionsFailureEvent$ = new Subject<{ integration: Integration; error?: string }>();

  constructor() {
    this.requests.write(this.syncNowEvent$, ({ id }) => id, {
      request: ({ id }) => this.data.syncIntegration(id),
      success: (_, integration) => this.syncNowSuccessEvent$.next(integration),
      failure: (failure, integration) =>
        this.syncNowFailureEvent$.next({ integration, error: this.errorService.getErrorMessage(failure) }),
    });
    this.requests.write(this.syncMultipleNowEvent$, ({ widgetIds }) => widgetIds.join(), {
      request: ({ widgetIds }) => this.data.syncIntegrations(widgetIds),
      success: (_, { widgetIds }) => this.syncMultipleNowSuccessEvent$.next({ widgetIds }),
      failure: (failure, { widgetIds }) => {
        console.error(failure);
        const error = this.errorService.getErrorMessage(failure);
        this.syncMultipleNowErrorEvent$.next({ widgetIds, error });
      },
    });
    this.requests.write(this.syncMissingTransactionsEvent$, ({ id }) => id, {
      request: ({ id }) => this.data.syncMissingTransactions(id),
      success: (_, integration) => this.syncMissingTransactionsSuccessEvent$.next(integration),
      failure: (failure, integration) =>
        this.syncMissingTransactionsFailureEvent$.next({ integration, error: getApiError(failure).error }),
    });
  }
}
