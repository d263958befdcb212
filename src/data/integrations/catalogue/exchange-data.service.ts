/*
 * Loads the exchanges and their single sign-on links for the state layer. Exchanges are mapped to
 * catalogue records, and logFailure comes last so that it also sees errors from the mapping.
 */
import { Injectable, inject } from '@angular/core';
import type { ExchangeSsoLinks } from '@data/integrations/exchange-sso/exchange-sso';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { Exchange } from './catalogue';
import { mapExchange } from './catalogue-records';
import { ExchangeResource } from './exchange.resource';

@Injectable({ providedIn: 'root' })
export class ExchangeDataService {
  private readonly resource = inject(ExchangeResource);

  getExchanges(): Observable<Exchange[]> {
    return this.resource.getExchanges().pipe(
      map(({ exchanges }) => exchanges.map(mapExchange)),
      logFailure(),
    );
  }

  /**
   * The links are not mapped, so the wire type has to stay assignable to ExchangeSsoLinks.
   */
  getExchangeSso(): Observable<ExchangeSsoLinks> {
    return this.resource.getSsoLinks().pipe(logFailure());
  }
}
