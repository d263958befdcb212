import { HttpClient } from '@angular/common/http';
import { Injectable, inject, signal } from '@angular/core';
import type { Asset } from '@core/assets/asset';
import type { AssetResponse } from '@core/assets/asset-response';
import { mapAssetsResponse } from '@core/assets/asset-response';
import { environment } from '@core/environment/environment';
import { injectRequests } from '@core/state/requests';
import type { Observable } from 'rxjs';
import { Subject, map } from 'rxjs';

export interface AssetSearchQuery {
  /** Empty: the most used assets. */
  q: string;
  limit: number;
}

/** Finds assets for one asset picker, which provides it for itself. */
@Injectable()
export class AssetSearchService {
  private readonly http = inject(HttpClient);
  private readonly environment = inject(environment);
  private readonly requests = injectRequests();

  readonly searchAssetsEvent$ = new Subject<AssetSearchQuery>();

  private readonly isLoading = signal(false);
  private readonly isFailed = signal(false);
  private readonly found = signal<Asset[]>([]);
  readonly loading = this.isLoading.asReadonly();
  /** The assets are still those of the search before. */
  readonly hasFailed = this.isFailed.asReadonly();
  readonly assets = this.found.asReadonly();

  constructor() {
    this.requests.newest(this.searchAssetsEvent$, {
      start: () => {
        this.isLoading.set(true);
        this.isFailed.set(false);
      },
      request: query => this.searchAssets(query),
      success: assets => {
        this.found.set(assets);
        this.isLoading.set(false);
      },
      failure: () => {
        this.isLoading.set(false);
        this.isFailed.set(true);
      },
    });
  }

  searchAssets({ q, limit }: AssetSearchQuery): Observable<Asset[]> {
    return this.http
      .get<{ assets: AssetResponse[] }>(`${this.environment.backendUrlV2}/v1/assets/search`, {
        params: { q, limit: String(limit) },
      })
      .pipe(map(({ assets }) => mapAssetsResponse(assets)));
  }
}
