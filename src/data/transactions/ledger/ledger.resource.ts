import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import type { TransactionListQuery } from '../list/transaction-list-query';
import type { LedgerAnswer } from '../transactions.wire';

@Injectable({ providedIn: 'root' })
export class LedgerResource {
  private readonly http = inject(HttpClient);
  private readonly apiUrlLedger = `${inject(environment).backendUrlV2}/v1/ledger`;

  getLedgerItems(params: TransactionListQuery): Observable<LedgerAnswer> {
    return this.http.get<LedgerAnswer>(this.apiUrlLedger, { params });
  }
}
