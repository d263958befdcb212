import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { CostBasisItem } from '@core/records/cost-basis-item';
import type { TransactionListItem } from '@core/records/transaction';
import { toServerGiftLabel } from '@core/transactions/gift-labels';
import { getTransactionId, isTransactionSpam } from '@core/transactions/transaction-item';
import { LinkedTransactionType } from '@core/vocabulary/transaction-labels';
import { TransactionStatusFilter } from '@core/vocabulary/transactions';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { logFailure } from '@data/shared/log-failure';
import { runToEnd } from '@data/shared/run-to-end';
import type { MonoTypeOperatorFunction, Observable } from 'rxjs';
import { map, switchMap } from 'rxjs';
import type { TransactionCreateRequest, TransactionUpdateRequest } from '../form/transaction-requests';
import type { CurrencyMapping, CurrencyMappingItem } from '../imports/currency-mapping';
import { mapCurrencyItem } from '../imports/currency-mapping';
import type {
  ExchangeUploadRequest,
  GovernmentUploadRequest,
  ManualBlockchainUploadRequest,
  ManualExchangeUploadRequest,
} from '../imports/import-requests';
import { createUploadForm } from '../imports/upload-form';
import type { GovernmentUploadAnswer, PriceAnswer, SentLabel, UploadAnswer } from '../transactions.wire';
import { mapCostBasis } from './cost-basis-mapping';
import type { TransactionListRequest } from './transaction-filter';
import { mapTransactionFilterQuery, mapTransactionListQuery } from './transaction-list-query';
import type { TransactionListMeta } from './transaction-mapping';
import { mapListMeta, mapTransactionList } from './transaction-mapping';
import type {
  AssetPriceRequest,
  CustomRatesUpdate,
  LinkTransactionsRequest,
  TransactionIssueCount,
  TransactionRelabelRequest,
} from './transaction-requests';
import { TransactionResource } from './transaction.resource';

/** Every call about transactions. Uploads and what completes them run to their end once somebody has subscribed. */
@Injectable({ providedIn: 'root' })
export class TransactionDataService {
  private readonly resource = inject(TransactionResource);
  private readonly order = inject(ChangeOrderService);
  private readonly integrationChanges = inject(IntegrationChangesService);

  getTransactions(
    request: TransactionListRequest,
  ): Observable<{ transactions: TransactionListItem[]; meta: TransactionListMeta }> {
    return this.resource.getTransactions(mapTransactionListQuery(request)).pipe(
      map(answer => ({ transactions: mapTransactionList(answer), meta: mapListMeta(answer.meta) })),
      logFailure(),
    );
  }

  /**
   * The transaction as it is stored, once the changes under way to it have their answers; null when it is gone. Its issues
   * follow from other transactions too, whose changes have to be awaited for them.
   */
  getStoredTransaction(
    listed: TransactionListItem,
    { withIssues = false } = {},
  ): Observable<TransactionListItem | null> {
    const id = getTransactionId(listed);
    const request: TransactionListRequest = {
      meta: { page: 1, pageSize: 1 },
      filter: { transactionIds: id, status: isTransactionSpam(listed) ? TransactionStatusFilter.SPAM : null },
    };
    return this.order.whenDone(...(withIssues ? [] : toThings([id]))).pipe(
      switchMap(() => this.getTransactions(request)),
      map(({ transactions }) => transactions.find(item => getTransactionId(item) === id) ?? null),
    );
  }

  createTransaction({ single, linked }: TransactionCreateRequest): Observable<unknown> {
    return this.resource.createTransaction({ single, linked }).pipe(this.order.inOrder(), logFailure());
  }

  /** The server has one label for gifts of both directions. */
  updateTransaction(request: TransactionUpdateRequest): Observable<unknown> {
    const { single } = request;
    const body = single?.type
      ? { ...request, single: { ...single, type: toServerGiftLabel(single.type) as SentLabel } }
      : request;
    return this.resource
      .updateTransaction(getRequestId(request), body)
      .pipe(this.order.inOrder(...toThings([getRequestId(request)])), logFailure());
  }

  /** Makes a pair of a single. */
  convertTransaction(request: TransactionUpdateRequest): Observable<unknown> {
    return this.resource
      .convertTransaction(getRequestId(request), request)
      .pipe(this.order.inOrder(...toThings([getRequestId(request)])), logFailure());
  }

  /**
   * Gives those of the ids that were deleted: only what was entered by hand can be, and some may be gone. The answer names
   * a pair by its own id or by that of a single.
   */
  deleteManualTransactions(transactionIds: string[]): Observable<string[]> {
    return this.resource.deleteManualTransactions({ transactionIds }).pipe(
      this.order.inOrder(...toThings(transactionIds)),
      map(answer => {
        const deleted = toSingleIds(answer.transactionIds);
        return transactionIds.filter(id => toSingleIds([id]).some(single => deleted.includes(single)));
      }),
      logFailure(),
    );
  }

  excludeTransactions(transactionIds: string[]): Observable<string[]> {
    return this.resource.excludeTransactions({ transactionIds }).pipe(
      this.order.inOrder(...toThings(transactionIds)),
      map(({ data }) => data.transactionIds),
      logFailure(),
    );
  }

  includeTransactions(transactionIds: string[]): Observable<string[]> {
    return this.resource.includeTransactions({ transactionIds }).pipe(
      this.order.inOrder(...toThings(transactionIds)),
      map(({ data }) => data.transactionIds),
      logFailure(),
    );
  }

  resetTransactions(transactionIds: string[]): Observable<string[]> {
    return this.resource.resetTransactions({ transactionIds }).pipe(
      this.order.inOrder(...toThings(transactionIds)),
      map(({ data }) => data.transactionIds),
      logFailure(),
    );
  }

  linkTransaction({
    transactionIdA,
    transactionIdB,
    linkedType = LinkedTransactionType.Transfer,
  }: LinkTransactionsRequest): Observable<unknown> {
    return this.resource
      .linkTransaction({ transactionIdA, transactionIdB, linkedType })
      .pipe(this.order.inOrder(...toThings([transactionIdA, transactionIdB])), logFailure());
  }

  unlinkTransactionsById(transactionIds: string[]): Observable<unknown> {
    return this.resource
      .unlinkTransactionsById({ transactionIds })
      .pipe(this.order.inOrder(...toThings(transactionIds)), logFailure());
  }

  relabelTransactions(request: TransactionRelabelRequest): Observable<unknown> {
    return this.resource
      .relabelTransactions(request)
      .pipe(this.order.inOrder(...toThings(request.transactionIds)), logFailure());
  }

  /** Gives the list, without paging, to the user as a file, with all that was changed before. */
  downloadCsvTransactions(request: TransactionListRequest): Observable<boolean> {
    return this.order.whenDone().pipe(
      switchMap(() => this.resource.downloadCsvTransactions(mapTransactionFilterQuery(request))),
      logFailure(),
    );
  }

  getTransactionIssueCount(): Observable<TransactionIssueCount> {
    return this.resource.getTransactionIssueCount().pipe(
      map(({ data: { transactionsWithIssues, totalNumberOfTransactions } }) => ({
        transactionsWithIssues,
        totalNumberOfTransactions,
      })),
      logFailure(),
    );
  }

  getCostBasisForTransaction(transactionId: string): Observable<CostBasisItem[]> {
    return this.resource.getCostBasisForTransaction(transactionId).pipe(map(mapCostBasis), logFailure());
  }

  /** Of a pair this gives the values of both sides. */
  getAssetValues({ transactionId }: { transactionId: string }): Observable<CustomRatesUpdate> {
    return this.order.whenDone(...toThings([transactionId])).pipe(
      switchMap(() => this.resource.getAssetValues(transactionId)),
      map(({ data }) => data),
      logFailure(),
    );
  }

  updateAssetValues(update: CustomRatesUpdate): Observable<unknown> {
    return this.resource
      .updateAssetValues(update)
      .pipe(this.order.inOrder(...toThings(Object.keys(update))), logFailure());
  }

  getPriceByBasket({ assetId, targetBasketId, timestamp }: AssetPriceRequest): Observable<PriceAnswer> {
    return this.resource
      .getPriceByBasket(assetId, { targetBasketId, timestamp: timestamp.toISOString() })
      .pipe(logFailure());
  }

  uploadFileForIntegration(request: ExchangeUploadRequest): Observable<UploadAnswer> {
    const { exchangeId, file, widgetId, name } = request;
    return this.resource
      .uploadFileForIntegration(exchangeId, createUploadForm(file, { widgetId, name }))
      .pipe(this.finishImport());
  }

  uploadGovernmentFile(request: GovernmentUploadRequest): Observable<GovernmentUploadAnswer> {
    const { governmentIntegrationId, file, name } = request;
    return this.resource
      .uploadGovernmentFile(governmentIntegrationId, createUploadForm(file, { name }))
      .pipe(this.finishImport());
  }

  /**
   * Gives the currencies of the files; `postStoreManualExchange` completes the upload with the user's choices. One that
   * nobody waits for any more ends: the server stores the files that came last.
   */
  postManualExchangeUpload(request: ManualExchangeUploadRequest): Observable<CurrencyMappingItem[]> {
    const { exchangeId, file, integrationName, integrationId } = request;
    return this.resource
      .postManualExchangeUpload(exchangeId, createUploadForm(file, { integrationName, integrationId }))
      .pipe(
        map(({ currencies }) => currencies.map(mapCurrencyItem)),
        logFailure(),
      );
  }

  postStoreManualExchange(currencyMappings: CurrencyMapping[]): Observable<unknown> {
    return this.resource.postStoreManualExchange({ currencyMappings }).pipe(this.finishImport());
  }

  /** As for an exchange. */
  postManualBlockchainUpload(request: ManualBlockchainUploadRequest): Observable<CurrencyMappingItem[]> {
    const { blockchainId, file, integrationName, integrationId } = request;
    return this.resource
      .postManualBlockchainUpload(blockchainId, createUploadForm(file, { integrationName, integrationId }))
      .pipe(
        map(({ currencies }) => currencies.map(mapCurrencyItem)),
        logFailure(),
      );
  }

  postStoreManualBlockchain(currencyMappings: CurrencyMapping[]): Observable<unknown> {
    return this.resource.postStoreManualBlockchain({ currencyMappings }).pipe(this.finishImport());
  }

  /** For the calls after which an integration is new or holds more. */
  private finishImport<Answer>(): MonoTypeOperatorFunction<Answer> {
    return answer$ =>
      answer$.pipe(this.order.inOrder(), logFailure(), this.integrationChanges.tellSuccess(), runToEnd());
  }
}

const getRequestId = ({ single, linked }: TransactionUpdateRequest): string => single?.id ?? linked?.id ?? '';

const toSingleIds = (transactionIds: readonly string[]): string[] =>
  transactionIds.flatMap(id => id.split(':'));

/** A pair is changed with its two singles. */
const toThings = (transactionIds: readonly string[]): string[] =>
  toSingleIds(transactionIds).map(id => `transaction ${id}`);
