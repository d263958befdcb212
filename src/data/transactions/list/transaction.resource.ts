import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { FileDownloadService } from '@data/shared/file-download.service';
import { UploadService } from '@data/shared/upload.service';
import type { Observable } from 'rxjs';
import type { TransactionCreateRequest, TransactionUpdateRequest } from '../form/transaction-requests';
import type {
  ChangedTransactionsAnswer,
  CostBasisAnswer,
  CustomRates,
  CustomRatesAnswer,
  DeleteTransactionsAnswer,
  GovernmentUploadAnswer,
  IssueCountAnswer,
  LinkTransactionsBody,
  ManualUploadAnswer,
  PriceAnswer,
  PriceQuery,
  RelabelTransactionsBody,
  StoreManualUploadBody,
  TransactionIdsBody,
  TransactionsAnswer,
  UploadAnswer,
} from '../transactions.wire';
import type { TransactionFilterQuery, TransactionListQuery } from './transaction-list-query';

@Injectable({ providedIn: 'root' })
export class TransactionResource {
  private readonly http = inject(HttpClient);
  private readonly fileDownloadService = inject(FileDownloadService);
  private readonly uploads = inject(UploadService);
  private readonly environment = inject(environment);

  private readonly apiUrlTransactions = `${this.environment.backendUrlV2}/v1/transactions`;
  private readonly apiUrlTransactionsV2 = `${this.environment.backendUrlV2}/v2/transactions`;

  getTransactions(params: TransactionListQuery): Observable<TransactionsAnswer> {
    return this.http.get<TransactionsAnswer>(this.apiUrlTransactions, { params });
  }

  createTransaction(body: TransactionCreateRequest): Observable<unknown> {
    return this.http.post(this.apiUrlTransactions, body);
  }

  updateTransaction(id: string, body: TransactionUpdateRequest): Observable<unknown> {
    return this.http.patch(`${this.apiUrlTransactions}/${id}`, body);
  }

  convertTransaction(id: string, body: TransactionUpdateRequest): Observable<unknown> {
    return this.http.post(`${this.apiUrlTransactions}/${id}`, body);
  }

  deleteManualTransactions(body: TransactionIdsBody): Observable<DeleteTransactionsAnswer> {
    return this.http.delete<DeleteTransactionsAnswer>(this.apiUrlTransactions, { body });
  }

  excludeTransactions(body: TransactionIdsBody): Observable<ChangedTransactionsAnswer> {
    return this.http.patch<ChangedTransactionsAnswer>(`${this.apiUrlTransactions}/exclude`, body);
  }

  includeTransactions(body: TransactionIdsBody): Observable<ChangedTransactionsAnswer> {
    return this.http.patch<ChangedTransactionsAnswer>(`${this.apiUrlTransactions}/include`, body);
  }

  resetTransactions(body: TransactionIdsBody): Observable<ChangedTransactionsAnswer> {
    return this.http.post<ChangedTransactionsAnswer>(`${this.apiUrlTransactions}/reset`, body);
  }

  linkTransaction(body: LinkTransactionsBody): Observable<unknown> {
    return this.http.post(`${this.apiUrlTransactions}/link`, body);
  }

  unlinkTransactionsById(body: TransactionIdsBody): Observable<unknown> {
    return this.http.post(`${this.apiUrlTransactions}/unlink`, body);
  }

  relabelTransactions(body: RelabelTransactionsBody): Observable<unknown> {
    return this.http.post(`${this.apiUrlTransactions}/label`, body);
  }

  /** Gives the file to the user, and tells whether they took it. */
  downloadCsvTransactions(params: TransactionFilterQuery): Observable<boolean> {
    return this.fileDownloadService.save(`${this.apiUrlTransactions}/export`, 'Transactions.csv', params);
  }

  getTransactionIssueCount(): Observable<IssueCountAnswer> {
    return this.http.get<IssueCountAnswer>(`${this.apiUrlTransactions}/issueCount`);
  }

  getCostBasisForTransaction(id: string): Observable<CostBasisAnswer> {
    return this.http.get<CostBasisAnswer>(`${this.apiUrlTransactions}/${id}/costBasis`);
  }

  getAssetValues(id: string): Observable<CustomRatesAnswer> {
    return this.http.get<CustomRatesAnswer>(`${this.apiUrlTransactions}/${id}/customRates`);
  }

  updateAssetValues(body: CustomRates): Observable<unknown> {
    return this.http.put(`${this.apiUrlTransactions}/customRates`, body);
  }

  getPriceByBasket(assetId: string, { targetBasketId, timestamp }: PriceQuery): Observable<PriceAnswer> {
    return this.http.get<PriceAnswer>(`${this.environment.zephylUrl}/assets/${assetId}/price`, {
      params: { targetBasketId, timestamp },
    });
  }

  uploadFileForIntegration(exchangeId: number, form: FormData): Observable<UploadAnswer> {
    return this.uploads.post<UploadAnswer>(`${this.apiUrlTransactionsV2}/import/upload/${exchangeId}`, form);
  }

  uploadGovernmentFile(governmentIntegrationId: number, form: FormData): Observable<GovernmentUploadAnswer> {
    return this.uploads.post<GovernmentUploadAnswer>(
      `${this.apiUrlTransactions}/import/government/upload/${governmentIntegrationId}`,
      form,
    );
  }

  postManualExchangeUpload(exchangeId: number, form: FormData): Observable<ManualUploadAnswer> {
    return this.uploads.post<ManualUploadAnswer>(
      `${this.apiUrlTransactions}/import/manualExchange/upload/${exchangeId}`,
      form,
    );
  }

  postStoreManualExchange(body: StoreManualUploadBody): Observable<unknown> {
    return this.http.post(`${this.apiUrlTransactions}/import/manualExchange/store`, body);
  }

  postManualBlockchainUpload(blockchainId: number, form: FormData): Observable<ManualUploadAnswer> {
    return this.uploads.post<ManualUploadAnswer>(
      `${this.apiUrlTransactions}/import/manualBlockchain/upload/${blockchainId}`,
      form,
    );
  }

  postStoreManualBlockchain(body: StoreManualUploadBody): Observable<unknown> {
    return this.http.post(`${this.apiUrlTransactions}/import/manualBlockchain/store`, body);
  }
}
