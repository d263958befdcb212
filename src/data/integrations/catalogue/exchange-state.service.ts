import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { environment } from '@core/environment/environment';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { holdData } from '@data/shared/held-data';
import { Subject, map } from 'rxjs';
import type { Exchange } from './catalogue';
import { sortByName } from './catalogue-list';
import { ExchangeDataService } from './exchange-data.service';

/** The exchanges that can be connected or voted for. */
@Injectable({ providedIn: 'root' })
export class ExchangeStateService extends CacheService {
  private readonly data = inject(ExchangeDataService);
  private readonly comingSoonExchanges = inject(environment).comingSoonExchanges ?? [];
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly list = holdData<Exchange[]>([], { loading: true });
  private readonly cache = this.createCache('exchanges', CACHE_LIFETIME_MS);

  readonly exchanges$ = this.list.data$;
  /** Also the ones that the server keeps back and this build announces. */
  readonly publicExchanges$ = this.exchanges$.pipe(
    map(exchanges =>
      exchanges.filter(
        ({ isPublic, exchangeId }) => isPublic || this.comingSoonExchanges.includes(exchangeId),
      ),
    ),
  );
  readonly exchangesLoad$ = this.list.load$;

  readonly loadExchangesEvent$ = new Subject<void>();
  readonly invalidateExchangesCacheEvent$ = new Subject<void>();

  constructor() {
    super();
    this.requests.cached(
      this.cache,
      this.loadExchangesEvent$,
      this.list.load(() => this.data.getExchanges().pipe(map(sortByName))),
    );
    this.effects.register(this.invalidateExchangesCacheEvent$, () => this.cache.invalidate());
    this.requests.onSessionEnd(() => {
      // The list stays, but it shows what the former user voted for: the next load event fetches it anew.
      this.clearCaches();
      this.list.stopLoading();
    });
  }
}
