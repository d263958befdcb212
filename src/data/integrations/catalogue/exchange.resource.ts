/*
 * Requests the exchanges and their single sign-on links and returns both answers unmapped. The two
 * paths share one base, so a change of `url` moves both.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { ExchangesAnswer, ExchangeSsoLinksAnswer } from '@data/integrations/integrations.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class ExchangeResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).backendUrlV2}/v1/exchanges`;

  /**
   * Nothing is sent until someone subscribes, and each further subscription sends a new request.
   */
  getExchanges(): Observable<ExchangesAnswer> {
    return this.http.get<ExchangesAnswer>(this.url);
  }

  getSsoLinks(): Observable<ExchangeSsoLinksAnswer> {
    return this.http.get<ExchangeSsoLinksAnswer>(`${this.url}/sso`);
  }
}
