/*
 * Sends the HTTP requests for assets: search, favourites, spam marks and the list of fiat
 * currencies. The currencies come from a different host than the rest.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import type { AssetSearchAnswer, AssetSearchQuery, FiatBasketsAnswer, SpamBody } from './balances.wire';

/** Assets of the main API, and the currencies of the market-data service. */
@Injectable({ providedIn: 'root' })
export class AssetResource {
  private readonly http = inject(HttpClient);
  private readonly environment = inject(environment);
  /**
   * Reads this.environment, so it has to stay below that field: initialisers run from top to
   * bottom.
   */
  private readonly url = `${this.environment.backendUrlV2}/v1/assets`;

  getFiatBaskets(): Observable<FiatBasketsAnswer> {
    return this.http.get<FiatBasketsAnswer>(
      `${this.environment.zephylUrl}/baskets?type=fiat&limit=1000&sortBy=-usage_count`,
    );
  }

  /**
   * Null and undefined are dropped, but an empty text and false are kept. A query of limit 25, q
   * '', own false and excludeFiat undefined becomes "?limit=25&q=&own=false".
   */
  searchAssets(query: AssetSearchQuery): Observable<AssetSearchAnswer> {
    // The client would write an absent value as "undefined".
    const params = Object.fromEntries(
      Object.entries<string | number | boolean | null | undefined>({ ...query }).flatMap(([key, value]) =>
        value == null ? [] : [[key, value]],
      ),
    );
    return this.http.get<AssetSearchAnswer>(`${this.url}/search`, { params });
  }

  addAssetToFavorites(assetId: string): Observable<unknown> {
    // The path says everything, so the PATCH carries null as its body.
    return this.http.patch(`${this.url}/${assetId}/favorite`, null);
  }

  removeAssetFromFavorites(assetId: string): Observable<unknown> {
    return this.http.delete(`${this.url}/${assetId}/favorite`);
  }

  setAsSpam(assetIds: string[]): Observable<unknown> {
    const body: SpamBody = { assetIds };
    return this.http.post(`${this.url}/spam`, body);
  }

  removeFromSpam(assetIds: string[]): Observable<unknown> {
    const body: SpamBody = { assetIds };
    // HttpClient's delete takes a body only through its options, unlike post, where it is the
    // second argument.
    return this.http.delete(`${this.url}/spam`, { body });
  }
}
