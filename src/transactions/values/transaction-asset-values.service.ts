import { Injectable, inject, signal } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import type { ChangeEvents } from '@data/shared/outcomes';
import { sendChange } from '@data/shared/outcomes';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import type { CustomRatesUpdate } from '@data/transactions/list/transaction-requests';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import type { Observable } from 'rxjs';
import { Subject } from 'rxjs';

/** The rates that the server holds for one transaction. Whoever changes them provides this for itself. */
@Injectable()
export class TransactionAssetValuesService {
  private readonly data = inject(TransactionDataService);
  private readonly state = inject(TransactionStateService);

  /** Takes the id of a transaction; that of a pair loads the rates of both its sides. */
  readonly getTransactionCustomRatesEvent$ = new Subject<string>();

  private readonly rates = signal<CustomRatesUpdate | null>(null);
  private readonly failed = signal(false);
  /** Null until loaded. Nothing can be saved without: the server replaces all rates of a transaction at once. */
  readonly remoteCustomRates = this.rates.asReadonly();
  readonly hasFailed = this.failed.asReadonly();

  constructor() {
    injectRequests().newest(this.getTransactionCustomRatesEvent$, {
      start: () => {
        this.rates.set(null);
        this.failed.set(false);
      },
      request: transactionId => this.data.getAssetValues({ transactionId }),
      success: rates => this.rates.set(rates),
      failure: () => this.failed.set(true),
    });
  }

  /** The transactions page tells how it went. */
  save(update: CustomRatesUpdate): Observable<unknown> {
    return sendChange(update, toRatesChange(this.state));
  }
}

/** How rates are sent. */
export const toRatesChange = (state: TransactionStateService): ChangeEvents<CustomRatesUpdate> => ({
  event$: {
    // In one step: the submit sends what was recorded last, by whomever.
    next(update) {
      state.assetUpdateValueChangeEvent$.next(update);
      state.submitAssetUpdateValueChangesEvent$.next();
    },
  },
  success$: state.submitAssetUpdateValueSuccessEvent$,
  failure$: state.submitAssetUpdateValueFailedEvent$,
});
