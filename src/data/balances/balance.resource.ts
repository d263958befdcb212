/*
 * Builds the HTTP requests for balances, NFTs, collections and balance groups, and types their
 * answers without checking or mapping them. Reads put their query into the URL through
 * `buildQueryString`; changes name their target in the path or the body. It keeps no state and
 * handles no errors, which is left to the data services on top. As usual with `HttpClient`, a
 * request is sent once per subscription, not by the method call.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { buildQueryString } from '@core/query-string/query-string';
import type { Observable } from 'rxjs';
import type {
  BalanceAllocationAnswer,
  BalanceAllocationQuery,
  BalanceGroupsAnswer,
  BalanceQuery,
  BalancesAnswer,
  CreateBalanceGroupBody,
  FixMismatchBody,
  GroupedBalancesAnswer,
  NftCollectionsAnswer,
  NftCollectionsQuery,
  NftsAnswer,
  NftsQuery,
  OverallBalanceAnswer,
  UpdateBalanceGroupBody,
} from './balances.wire';

/** What the user owns: holdings, their groups and NFTs. */
@Injectable({ providedIn: 'root' })
export class BalanceResource {
  private readonly http = inject(HttpClient);
  private readonly baseUrl = inject(environment).backendUrlV2;
  /**
   * Field initialisers run from top to bottom and each address extends an earlier one, so this
   * order has to stay: `baseUrl`, `url`, then the groups, NFTs and collections below it.
   */
  private readonly url = `${this.baseUrl}/v1/balances`;
  private readonly groupsUrl = `${this.url}/groups`;
  private readonly nftsUrl = `${this.url}/nfts`;
  private readonly collectionsUrl = `${this.nftsUrl}/collections`;

  /**
   * Uses version 2 of the path and the grouped read version 3, so both start from `baseUrl`; `url`
   * is fixed to version 1.
   */
  getBalances(query: BalanceQuery): Observable<BalancesAnswer> {
    return this.http.get<BalancesAnswer>(`${this.baseUrl}/v2/balances?${buildQueryString(query)}`);
  }

  getGroupedBalances(query: BalanceQuery): Observable<GroupedBalancesAnswer> {
    return this.http.get<GroupedBalancesAnswer>(`${this.baseUrl}/v3/balances?${buildQueryString(query)}`);
  }

  /**
   * Same address as `url` itself, with the page fixed to 1: a `pageSize` of 6 asks for the first
   * six entries.
   */
  getBalanceAllocation(pageSize: number): Observable<BalanceAllocationAnswer> {
    const query: BalanceAllocationQuery = { page: 1, pageSize };
    return this.http.get<BalanceAllocationAnswer>(`${this.url}?${buildQueryString(query)}`);
  }

  getOverallBalance(): Observable<OverallBalanceAnswer> {
    return this.http.get<OverallBalanceAnswer>(`${this.url}/overall`);
  }

  autoFixMismatch(body: FixMismatchBody): Observable<unknown> {
    return this.http.post(`${this.url}/fixMismatch`, body);
  }

  getNftCollections(query: NftCollectionsQuery): Observable<NftCollectionsAnswer> {
    return this.http.get<NftCollectionsAnswer>(`${this.collectionsUrl}?${buildQueryString(query)}`);
  }

  getNfts(query: NftsQuery): Observable<NftsAnswer> {
    return this.http.get<NftsAnswer>(`${this.nftsUrl}?${buildQueryString(query)}`);
  }

  /**
   * The path says everything, hence the `null` body; the opposite change is a DELETE on the same
   * address.
   */
  setFavorite(assetId: string): Observable<unknown> {
    return this.http.patch(`${this.nftsUrl}/${assetId}/favorite`, null);
  }

  removeFavorite(assetId: string): Observable<unknown> {
    return this.http.delete(`${this.nftsUrl}/${assetId}/favorite`);
  }

  setCollectionFavorite(basketId: number): Observable<unknown> {
    return this.http.patch(`${this.collectionsUrl}/${basketId}/favorite`, null);
  }

  removeCollectionFavorite(basketId: number): Observable<unknown> {
    return this.http.delete(`${this.collectionsUrl}/${basketId}/favorite`);
  }

  /**
   * Hiding and unhiding are two addresses, both with PATCH, unlike the PATCH and DELETE pair of
   * the favourites.
   */
  hideNftCollection(basketId: number): Observable<unknown> {
    return this.http.patch(`${this.collectionsUrl}/${basketId}/hide`, null);
  }

  unhideNftCollection(basketId: number): Observable<unknown> {
    return this.http.patch(`${this.collectionsUrl}/${basketId}/unhide`, null);
  }

  createBalanceGroup(body: CreateBalanceGroupBody): Observable<unknown> {
    return this.http.post(this.groupsUrl, body);
  }

  /**
   * The group id stands in the path and again in the body. Members that are `undefined` vanish
   * when the body becomes JSON, whereas `null` and `[]` are sent.
   */
  updateBalanceGroup(body: UpdateBalanceGroupBody): Observable<unknown> {
    return this.http.patch(`${this.groupsUrl}/${body.groupId}`, body);
  }

  deleteBalanceGroup(groupId: number): Observable<unknown> {
    return this.http.delete(`${this.groupsUrl}/${groupId}`);
  }

  getBalanceGroups(): Observable<BalanceGroupsAnswer> {
    return this.http.get<BalanceGroupsAnswer>(this.groupsUrl);
  }

  /**
   * Names just the asset, not its group: `btc` gives `groups/removeFromGroup/btc`.
   */
  removeAssetFromGroup(assetId: string): Observable<unknown> {
    return this.http.delete(`${this.groupsUrl}/removeFromGroup/${assetId}`);
  }
}
