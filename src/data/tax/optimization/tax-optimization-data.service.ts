import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { OptimizationAsset } from './optimization-asset';
import { toOptimizationAsset } from './optimization-asset';
import { TaxOptimizationResource } from './tax-optimization.resource';
import type { TaxOptimizationSummary } from './tax-summary';
import { toTaxSummary } from './tax-summary';
import type {
  UnrealizedAssetIntegrationPage,
  UnrealizedAssetPage,
  UnrealizedAssetQuery,
  UnrealizedIntegrationQuery,
  UnrealizedTranchePage,
  UnrealizedTrancheQuery,
} from './unrealized';
import {
  toAssetsBody,
  toUnrealizedAsset,
  toUnrealizedIntegration,
  toUnrealizedPageMeta,
  toUnrealizedTranche,
} from './unrealized-mapping';

/** Gains and losses that the user has not realised yet. The pages that ask keep the answers and tell the failures. */
@Injectable({ providedIn: 'root' })
export class TaxOptimizationDataService {
  private readonly resource = inject(TaxOptimizationResource);

  loadUnrealizedAssets(query: UnrealizedAssetQuery): Observable<UnrealizedAssetPage> {
    return this.resource.loadUnrealizedAssets(toAssetsBody(query)).pipe(
      map(({ data, meta, totalTranches }) => ({
        data: data.map(toUnrealizedAsset),
        meta: toUnrealizedPageMeta(meta),
        totalTranches,
      })),
      logFailure(),
    );
  }

  loadUnrealizedAssetIntegrations(
    query: UnrealizedIntegrationQuery,
  ): Observable<UnrealizedAssetIntegrationPage> {
    const { page, pageSize, sortDir, sortKey, assetId, basketId, taxCategories } = query;
    return this.resource
      .loadUnrealizedAssetIntegrations({
        pagination: { page, pageSize, sortDir, sortKey },
        assetId,
        basketId,
        filter: { taxCategories },
      })
      .pipe(
        map(({ data, meta }) => ({ data: data.map(toUnrealizedIntegration), meta })),
        logFailure(),
      );
  }

  loadUnrealizedTranches(query: UnrealizedTrancheQuery): Observable<UnrealizedTranchePage> {
    const { page, pageSize, assetId, basketId, integrationId, taxCategories } = query;
    return this.resource
      .loadUnrealizedTranches(integrationId, {
        pagination: { page, pageSize },
        assetId,
        basketId,
        filter: { taxCategories },
      })
      .pipe(
        map(({ data, meta }) => ({ data: data.map(toUnrealizedTranche), meta })),
        logFailure(),
      );
  }

  getSummary(): Observable<TaxOptimizationSummary> {
    return this.resource.getSummary().pipe(map(toTaxSummary), logFailure('Error loading summary'));
  }

  getUserAssets(): Observable<OptimizationAsset[]> {
    return this.resource.getUserAssets().pipe(
      map(({ assets }) => assets.map(toOptimizationAsset)),
      logFailure(),
    );
  }
}
