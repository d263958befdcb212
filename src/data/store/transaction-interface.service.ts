import { Injectable, inject } from '@angular/core';
import { injectFollowUp } from '@data/shared/follow-up';
import { runToEnd } from '@data/shared/run-to-end';
import type { CurrencyMapping } from '@data/transactions/imports/currency-mapping';
import type {
  ExchangeUploadRequest,
  GovernmentUploadRequest,
  ManualBlockchainUploadRequest,
  ManualExchangeUploadRequest,
} from '@data/transactions/imports/import-requests';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import type { UploadAnswer } from '@data/transactions/transactions.wire';
import type { Observable } from 'rxjs';

/** One door to what others than the transactions page need of it. Each member is that of its owner itself. */
@Injectable({ providedIn: 'root' })
export class TransactionInterfaceService {
  private readonly state = inject(TransactionStateService);
  private readonly data = inject(TransactionDataService);
  private readonly followUp = injectFollowUp();

  readonly reloadTransactions$ = this.state.reloadTransactionsEvent$;
  readonly costBasis$ = this.state.transactionsCostBasis$;
  readonly transactionLoadCostBasisEvent$ = this.state.transactionLoadCostBasisEvent$;
  readonly transactionCreatedEvent$ = this.state.transactionCreatedEvent$;
  readonly transactionUpdatedEvent$ = this.state.transactionUpdatedEvent$;
  readonly transactionIncludedEvent$ = this.state.transactionIncludedEvent$;
  readonly transactionExcludedEvent$ = this.state.transactionExcludedEvent$;
  readonly transactionResetSuccessEvent$ = this.state.transactionResetSuccessEvent$;
  readonly transactionDeletedEvent$ = this.state.transactionDeletedEvent$;
  readonly importFinishedWithSuccessEvent$ = this.state.importFinishedWithSuccessEvent$;
  readonly importFinishedWithFailureEvent$ = this.state.importFinishedWithFailureEvent$;

  /** Imports into an integration that is there already tell how they ended, also when the page is left by then. */
  uploadFileForIntegration(request: ExchangeUploadRequest): Observable<UploadAnswer> {
    return this.data.uploadFileForIntegration(request).pipe(
      this.followUp(
        answer => {
          if ('importedTransactions' in answer) {
            const { importedTransactions: transactionsInserted } = answer;
            this.importFinishedWithSuccessEvent$.next({ request, transactionsInserted });
          }
        },
        error => {
          if (request.widgetId != null) this.importFinishedWithFailureEvent$.next({ request, error });
        },
      ),
      runToEnd(),
    );
  }

  uploadGovernmentFile(request: GovernmentUploadRequest) {
    return this.data.uploadGovernmentFile(request);
  }

  uploadFileForManualExchange(request: ManualExchangeUploadRequest) {
    return this.data.postManualExchangeUpload(request);
  }

  storeManualExchangeAssetMapping(currencyMappings: CurrencyMapping[]) {
    return this.data.postStoreManualExchange(currencyMappings);
  }

  uploadFileForManualBlockchain(request: ManualBlockchainUploadRequest) {
    return this.data.postManualBlockchainUpload(request);
  }

  storeManualBlockchainAssetMapping(currencyMappings: CurrencyMapping[]) {
    return this.data.postStoreManualBlockchain(currencyMappings);
  }
}
