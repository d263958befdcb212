import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { getCombinedAssetIntegrationId } from '@core/assets/asset-identity';
import { DEFAULT_META } from '@core/paging/page-meta';
import { injectDetailsByKey } from '@data/shared/lists/details-by-key';
import { TaxOptimizationDataService } from '@data/tax/optimization/tax-optimization-data.service';
import type { UnrealizedTranchePage, UnrealizedTrancheQuery } from '@data/tax/optimization/unrealized';
import { Subject, map } from 'rxjs';
import { TaxOptimizationService } from '../page/tax-optimization.service';
import type { SoldAssetIds } from '../selection/selection-events';

const TRANCHES_PAGE_SIZE = 20;

export interface OpenedIntegration extends SoldAssetIds {
  integrationId: number;
}

/** The purchases of an asset in each integration that was opened. */
@Injectable()
export class UnrealizedTranchesStateService {
  private readonly data = inject(TaxOptimizationDataService);
  private readonly page = inject(TaxOptimizationService);

  readonly initialLoadUnrealizedTranchesEvent$ = new Subject<OpenedIntegration>();
  readonly loadMoreTranchesEvent$ = new Subject<OpenedIntegration>();

  private readonly lists = injectDetailsByKey<UnrealizedTrancheQuery, UnrealizedTranchePage>({
    start: { data: [], meta: { ...DEFAULT_META, pageSize: TRANCHES_PAGE_SIZE } },
    getKey: getCombinedAssetIntegrationId,
    getId: ({ id }) => id,
    load$: this.initialLoadUnrealizedTranchesEvent$.pipe(map(opened => this.getQuery(opened))),
    loadMore$: this.loadMoreTranchesEvent$.pipe(map(opened => this.getQuery(opened))),
    request: query => this.data.loadUnrealizedTranches(query),
    failureId: 'unrealized-tranches-error',
  });

  /** By `getCombinedAssetIntegrationId`; absent for what was never opened. */
  readonly unrealizedTranches = toSignal(this.lists.state$, { requireSync: true });

  clear(): void {
    this.lists.keepOnly([]);
  }

  private getQuery({ assetId, basketId, integrationId }: OpenedIntegration): UnrealizedTrancheQuery {
    return {
      page: 1,
      pageSize: TRANCHES_PAGE_SIZE,
      assetId,
      basketId,
      integrationId,
      taxCategories: this.page.filter().taxCategories,
    };
  }
}
