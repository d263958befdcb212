import { Injectable, inject } from '@angular/core';
import type { Asset } from '@core/assets/asset';
import { CacheService } from '@core/cache/cache.service';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { BalanceDataService } from '@data/balances/balance-data.service';
import type { AssetSearchQuery } from '@data/balances/balances.wire';
import type { OverallBalance } from '@data/balances/holdings/overall-balance';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, catchError, map, of, startWith } from 'rxjs';
import type { FiatBasket } from './fiat-basket';

interface AssetState {
  fiatBaskets: { data: FiatBasket[]; loading: boolean };
  assets: { data: Asset[]; loading: boolean };
}

/** What an asset picker shows for the typed text; without `baskets` while it searches and after a failure. */
export interface BasketSearchResult {
  loading: boolean;
  baskets?: Asset[];
}

const NOTHING = { data: [], loading: false };

/** The currencies to choose from, and searches for assets. */
@Injectable({ providedIn: 'root' })
export class AssetStateService extends CacheService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly catalogueRequests = injectRequests({ userBound: false });
  private readonly requests = injectRequests();
  private readonly state = rxState<AssetState>(({ set }) => set({ fiatBaskets: NOTHING, assets: NOTHING }));

  readonly loadFiatBasketsEvent$ = new Subject<void>();
  /** All asset filters share one result: the last search wins. */
  readonly searchAssetsEvent$ = new Subject<AssetSearchQuery>();

  readonly fiatBaskets$ = this.state.select('fiatBaskets', 'data');
  readonly areFiatBasketsLoading$ = this.state.select('fiatBaskets', 'loading');
  readonly assets$ = this.state.select('assets', 'data');

  constructor() {
    super();
    this.catalogueRequests.cached(
      this.createCache('fiatBaskets', CACHE_LIFETIME_MS),
      this.loadFiatBasketsEvent$,
      {
        start: () => this.setBasketsLoading(true),
        request: () => this.balanceData.getFiatBaskets(),
        success: data => this.state.set({ fiatBaskets: { data, loading: false } }),
        failure: error => {
          console.error(error);
          this.setBasketsLoading(false);
        },
      },
    );
    this.requests.newest(this.searchAssetsEvent$, {
      start: () => this.setAssetsLoading(true),
      request: query => this.balanceData.searchAssets(query),
      success: data => this.state.set({ assets: { data, loading: false } }),
      failure: () => this.setAssetsLoading(false),
    });
    this.requests.onSessionEnd(() => this.state.set({ assets: NOTHING }));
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

  private setBasketsLoading(loading: boolean): void {
    this.state.set('fiatBaskets', ({ fiatBaskets }) => ({ ...fiatBaskets, loading }));
  }

  private setAssetsLoading(loading: boolean): void {
    this.state.set('assets', ({ assets }) => ({ ...assets, loading }));
  }
}
