import { Injectable, inject } from '@angular/core';
import type { Asset } from '@core/assets/asset';
import { mapAssetsResponse } from '@core/assets/asset-response';
import type { Observable } from 'rxjs';
import { map, tap } from 'rxjs';
import { AssetResource } from './asset.resource';
import type { FiatBasket } from './assets/fiat-basket';
import { toFiatBasket } from './assets/fiat-basket';
import { BalanceResource } from './balance.resource';
import type { AssetSearchQuery } from './balances.wire';
import type { AssetBalancePage, GroupedBalancePage } from './holdings/asset-balance';
import { toAssetBalancePage, toGroupedBalancePage } from './holdings/asset-balance-mapper';
import type { BalanceAllocation } from './holdings/balance-allocation';
import { toBalanceAllocation } from './holdings/balance-allocation';
import type { BalanceQuery } from './holdings/balance-query';
import { toBalanceParams } from './holdings/balance-query';
import type { OverallBalance } from './holdings/overall-balance';
import type { BalanceFixRequest } from './integration-balances/balance-fix-request';
import type { NftCollectionPage, NftCollectionQuery, NftPage, NftQuery } from './nfts/nft';
import { toCollectionParams, toNft, toNftCollection, toNftParams } from './nfts/nft-mapper';

/** Everything that the user owns, in the client's own records. */
@Injectable({ providedIn: 'root' })
export class BalanceDataService {
  private readonly assetResource = inject(AssetResource);
  private readonly balanceResource = inject(BalanceResource);

  getAssetBalances(query: BalanceQuery): Observable<AssetBalancePage> {
    return this.balanceResource.getBalances(toBalanceParams(query)).pipe(map(toAssetBalancePage));
  }

  getGroupedBalances(query: BalanceQuery): Observable<GroupedBalancePage> {
    return logged(
      this.balanceResource.getGroupedBalances(toBalanceParams(query)).pipe(map(toGroupedBalancePage)),
    );
  }

  getBalanceAllocation(pageSize: number): Observable<BalanceAllocation> {
    return this.balanceResource.getBalanceAllocation(pageSize).pipe(map(toBalanceAllocation));
  }

  getOverallBalance(): Observable<OverallBalance> {
    return this.balanceResource
      .getOverallBalance()
      .pipe(map(({ overallByBtc, overallByBaseBasket }) => ({ overallByBtc, overallByBaseBasket })));
  }

  getFiatBaskets(): Observable<FiatBasket[]> {
    return this.assetResource.getFiatBaskets().pipe(map(({ baskets }) => baskets.map(toFiatBasket)));
  }

  searchAssets(query: AssetSearchQuery): Observable<Asset[]> {
    return logged(
      this.assetResource.searchAssets(query).pipe(map(({ assets }) => mapAssetsResponse(assets))),
    );
  }

  addAssetToFavorites(assetId: string): Observable<unknown> {
    return this.assetResource.addAssetToFavorites(assetId);
  }

  removeAssetFromFavorites(assetId: string): Observable<unknown> {
    return this.assetResource.removeAssetFromFavorites(assetId);
  }

  addAssetToSpam(assetIds: string[]): Observable<unknown> {
    return this.assetResource.setAsSpam(assetIds);
  }

  removeAssetFromSpam(assetIds: string[]): Observable<unknown> {
    return this.assetResource.removeFromSpam(assetIds);
  }

  autoFixMismatch({ widgetId, assetId }: BalanceFixRequest): Observable<unknown> {
    return logged(this.balanceResource.autoFixMismatch({ widgetId, assetId }));
  }

  getNftCollections(query: NftCollectionQuery): Observable<NftCollectionPage> {
    return logged(
      this.balanceResource
        .getNftCollections(toCollectionParams(query))
        .pipe(map(({ data, meta }) => ({ data: data.map(toNftCollection), meta }))),
    );
  }

  getNfts(query: NftQuery): Observable<NftPage> {
    return logged(
      this.balanceResource
        .getNfts(toNftParams(query))
        .pipe(map(({ data, meta }) => ({ data: data.map(toNft), meta }))),
    );
  }

  setFavorite(assetId: string): Observable<unknown> {
    return logged(this.balanceResource.setFavorite(assetId));
  }

  removeFavorite(assetId: string): Observable<unknown> {
    return logged(this.balanceResource.removeFavorite(assetId));
  }

  setCollectionFavorite(basketId: number): Observable<unknown> {
    return logged(this.balanceResource.setCollectionFavorite(basketId));
  }

  removeCollectionFavorite(basketId: number): Observable<unknown> {
    return logged(this.balanceResource.removeCollectionFavorite(basketId));
  }

  hideNftCollection(basketId: number): Observable<unknown> {
    return logged(this.balanceResource.hideNftCollection(basketId));
  }

  unhideNftCollection(basketId: number): Observable<unknown> {
    return logged(this.balanceResource.unhideNftCollection(basketId));
  }
}

/** Leaves a trace of failures that no screen reports. */
function logged<Answer>(call$: Observable<Answer>): Observable<Answer> {
  return call$.pipe(tap({ error: (error: unknown) => console.error(error) }));
}
