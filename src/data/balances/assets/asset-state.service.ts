import { Injectable, inject } from '@angular/core';
import type { Asset } from '@core/assets/asset';
import { CacheService } from '@core/cache/cache.service';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { BalanceDataService } from '@data/balances/balance-data.service';
import type { AssetSearchQuery } from '@data/balances/balances.wire';
import type { OverallBalance } from '@data/balances/holdings/overall-balance';
import { holdData } from '@data/shared/held-data';
import type { Observable } from 'rxjs';
import { Subject, catchError, distinctUntilChanged, map, of, startWith } from 'rxjs';
import type { FiatBasket } from './fiat-basket';

/** What an asset picker shows for the typed text; without `baskets` while it searches and after a failure. */
export interface BasketSearchResult {
  loading: boolean;
  baskets?: Asset[];
}

/** The currencies to choose from, and searches for assets. */
@Injectable({ providedIn: 'root' })
export class AssetStateService extends CacheService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly catalogueRequests = injectRequests({ userBound: false });
  private readonly requests = injectRequests();
  private readonly fiatBaskets = holdData<FiatBasket[]>([]);
  private readonly assets = holdData<Asset[]>([]);

  readonly loadFiatBasketsEvent$ = new Subject<void>();
  /** All asset filters share one result: the last search wins. */
  readonly searchAssetsEvent$ = new Subject<AssetSearchQuery>();

  readonly fiatBaskets$ = this.fiatBaskets.data$;
  readonly areFiatBasketsLoading$ = this.fiatBaskets.load$.pipe(
    map(({ loading }) => loading),
    distinctUntilChanged(),
  );
  readonly assets$ = this.assets.data$;
  readonly assetsLoad$ = this.assets.load$;

  constructor() {
    super();
    this.catalogueRequests.cached(
      this.createCache('fiatBaskets', CACHE_LIFETIME_MS),
      this.loadFiatBasketsEvent$,
      this.fiatBaskets.load(() => this.balanceData.getFiatBaskets()),
    );
    this.requests.newest(
      this.searchAssetsEvent$,
      this.assets.load(
        query => this.balanceData.searchAssets(query),
        // What is typed changes, the page that asks does not.
        query => ({ ...query, q: undefined, limit: undefined }),
      ),
    );
    this.requests.onSessionEnd(() => this.assets.reset());
  }

  /** One search of an asset picker, stored nowhere. */
  getBaskets(query: string, limit: number): Observable<BasketSearchResult> {
    return this.balanceData.searchAssets({ limit, q: query }).pipe(
      map((baskets): BasketSearchResult => ({ loading: false, baskets })),
      catchError(() => of({ loading: false })),
      startWith({ loading: true }),
    );
  }

  getOverallBalance(): Observable<OverallBalance> {
    return this.balanceData.getOverallBalance();
  }
}
