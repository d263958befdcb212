import { Injectable, inject } from '@angular/core';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';

/** One door to what others than the transactions page need of it. Each member is that of its owner itself. */
@Injectable({ providedIn: 'root' })
export class TransactionInterfaceService {
  private readonly state = inject(TransactionStateService);
  private readonly data = inject(TransactionDataService);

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

  readonly uploadFileForIntegration = this.data.uploadFileForIntegration.bind(this.data);
  readonly uploadGovernmentFile = this.data.uploadGovernmentFile.bind(this.data);
  readonly uploadFileForManualExchange = this.data.postManualExchangeUpload.bind(this.data);
  readonly storeManualExchangeAssetMapping = this.data.postStoreManualExchange.bind(this.data);
  readonly uploadFileForManualBlockchain = this.data.postManualBlockchainUpload.bind(this.data);
  readonly storeManualBlockchainAssetMapping = this.data.postStoreManualBlockchain.bind(this.data);
}
