/*
 * Stands between the two HTTP resources and the rest of the client. Reads turn the query into wire
 * parameters where the two differ, call a resource and map the answer to client records. Changes
 * hand the backend's answer on unmapped, but pass through the shared `ChangeOrderService` under
 * keys that name what they touch. The same key text has to be used wherever the same thing is
 * changed, since the text alone links the calls. `logFailure` comes last in every pipe, so that it
 * also sees errors thrown by a mapper.
 */
import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { Asset } from '@core/assets/asset';
import { mapAssetsResponse } from '@core/assets/asset-response';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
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
  private readonly order = inject(ChangeOrderService);

  /**
   * Shares `toBalanceParams` with the grouped read, so a change to that translation affects both
   * lists; only the endpoint and the page mapper differ.
   */
  getAssetBalances(query: BalanceQuery): Observable<AssetBalancePage> {
    return this.balanceResource
      .getBalances(toBalanceParams(query))
      .pipe(map(toAssetBalancePage), logFailure());
  }

  getGroupedBalances(query: BalanceQuery): Observable<GroupedBalancePage> {
    return this.balanceResource
      .getGroupedBalances(toBalanceParams(query))
      .pipe(map(toGroupedBalancePage), logFailure());
  }

  /**
   * Takes a size but no page: the resource asks for page 1, and what does not fit there arrives
   * summed up as `otherBalance`.
   */
  getBalanceAllocation(pageSize: number): Observable<BalanceAllocation> {
    return this.balanceResource.getBalanceAllocation(pageSize).pipe(map(toBalanceAllocation), logFailure());
  }

  /**
   * Picks the two figures by name, so that any further member of the answer stays out of the
   * client's record.
   */
  getOverallBalance(): Observable<OverallBalance> {
    return this.balanceResource.getOverallBalance().pipe(
      map(({ overallByBtc, overallByBaseBasket }) => ({ overallByBtc, overallByBaseBasket })),
      logFailure(),
    );
  }

  /**
   * `map` hands the mapper the index and the array as well, so `toFiatBasket` must not gain an
   * optional second parameter without a wrapping arrow here. The same holds for the NFT mappers
   * below.
   */
  getFiatBaskets(): Observable<FiatBasket[]> {
    return this.assetResource.getFiatBaskets().pipe(
      map(({ baskets }) => baskets.map(toFiatBasket)),
      logFailure(),
    );
  }

  /**
   * The query goes out untranslated, as it is the wire type itself; only the answer is mapped.
   */
  searchAssets(query: AssetSearchQuery): Observable<Asset[]> {
    return this.assetResource.searchAssets(query).pipe(
      map(({ assets }) => mapAssetsResponse(assets)),
      logFailure(),
    );
  }

  /**
   * For the id `btc` the key is `asset btc`, the same text that the removal, the spam changes and
   * the NFT favourites build for that id.
   */
  addAssetToFavorites(assetId: string): Observable<unknown> {
    return this.assetResource
      .addAssetToFavorites(assetId)
      .pipe(this.order.inOrder(`asset ${assetId}`), logFailure());
  }

  removeAssetFromFavorites(assetId: string): Observable<unknown> {
    return this.assetResource
      .removeAssetFromFavorites(assetId)
      .pipe(this.order.inOrder(`asset ${assetId}`), logFailure());
  }

  /**
   * One request covers all ids, but each id gives a key of its own: `['btc', 'eth']` becomes
   * `asset btc` and `asset eth`. So the call is tied to single changes of either asset.
   */
  addAssetToSpam(assetIds: string[]): Observable<unknown> {
    return this.assetResource
      .setAsSpam(assetIds)
      .pipe(this.order.inOrder(...assetIds.map(id => `asset ${id}`)), logFailure());
  }

  removeAssetFromSpam(assetIds: string[]): Observable<unknown> {
    return this.assetResource
      .removeFromSpam(assetIds)
      .pipe(this.order.inOrder(...assetIds.map(id => `asset ${id}`)), logFailure());
  }

  /**
   * Copies the two members, so nothing else on the request object reaches the body. The key names
   * the integration alone, because a fix without an asset covers all of it; fixes of two assets in
   * one integration therefore share a key.
   */
  autoFixMismatch({ widgetId, assetId }: BalanceFixRequest): Observable<unknown> {
    return this.balanceResource
      .autoFixMismatch({ widgetId, assetId })
      .pipe(this.order.inOrder(`integration ${widgetId}`), logFailure());
  }

  /**
   * The paging data passes through as received; just the entries are mapped.
   */
  getNftCollections(query: NftCollectionQuery): Observable<NftCollectionPage> {
    return this.balanceResource.getNftCollections(toCollectionParams(query)).pipe(
      map(({ data, meta }) => ({ data: data.map(toNftCollection), meta })),
      logFailure(),
    );
  }

  getNfts(query: NftQuery): Observable<NftPage> {
    return this.balanceResource.getNfts(toNftParams(query)).pipe(
      map(({ data, meta }) => ({ data: data.map(toNft), meta })),
      logFailure(),
    );
  }

  /**
   * Goes to the NFT endpoint, unlike `addAssetToFavorites`, yet uses the same kind of key, as an
   * NFT is addressed by its asset id.
   */
  setFavorite(assetId: string): Observable<unknown> {
    return this.balanceResource
      .setFavorite(assetId)
      .pipe(this.order.inOrder(`asset ${assetId}`), logFailure());
  }

  removeFavorite(assetId: string): Observable<unknown> {
    return this.balanceResource
      .removeFavorite(assetId)
      .pipe(this.order.inOrder(`asset ${assetId}`), logFailure());
  }

  /**
   * Collection 5 gets the key `collection 5`, which differs from the `asset …` keys of the NFTs in
   * it. Changes to a collection and to one of its NFTs thus have no key in common.
   */
  setCollectionFavorite(basketId: number): Observable<unknown> {
    return this.balanceResource
      .setCollectionFavorite(basketId)
      .pipe(this.order.inOrder(`collection ${basketId}`), logFailure());
  }

  removeCollectionFavorite(basketId: number): Observable<unknown> {
    return this.balanceResource
      .removeCollectionFavorite(basketId)
      .pipe(this.order.inOrder(`collection ${basketId}`), logFailure());
  }

  /**
   * Hiding uses the same key as the favourite changes of the collection, so all four kinds of
   * change to one collection are tied together.
   */
  hideNftCollection(basketId: number): Observable<unknown> {
    return this.balanceResource
      .hideNftCollection(basketId)
      .pipe(this.order.inOrder(`collection ${basketId}`), logFailure());
  }

  unhideNftCollection(basketId: number): Observable<unknown> {
    return this.balanceResource
      .unhideNftCollection(basketId)
      .pipe(this.order.inOrder(`collection ${basketId}`), logFailure());
  }
}
