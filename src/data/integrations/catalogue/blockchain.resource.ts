/*
 * Requests the list of blockchains and the activity of a wallet. getBlockchains hands on the whole
 * answer, while getWalletActivity unwraps `data`, so its callers get the bare array.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { answersLate } from '@core/http/answer-limit.interceptor';
import { buildQueryString } from '@core/query-string/query-string';
import type {
  BlockchainsAnswer,
  WalletActivity,
  WalletActivityAnswer,
  WalletActivityQuery,
} from '@data/integrations/integrations.wire';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class BlockchainResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).backendUrlV2}/v1/blockchains`;

  getBlockchains(): Observable<BlockchainsAnswer> {
    return this.http.get<BlockchainsAnswer>(this.url);
  }

  /**
   * The query is already part of the URL as text, so no `params` are passed beside it. Each
   * subscription sends the request again, which counts here because the answer can take long.
   */
  getWalletActivity(query: WalletActivityQuery): Observable<WalletActivity[]> {
    return this.http
      .get<WalletActivityAnswer>(`${this.url}/walletActivity?${buildQueryString(query)}`, {
        // The server looks the wallet up on many chains.
        context: answersLate(),
      })
      .pipe(map(({ data }) => data));
  }
}
