import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { holdData } from '@data/shared/held-data';
import { GlobalStore } from '@data/store/global-store';
import type { OptimizationAsset } from '@data/tax/optimization/optimization-asset';
import { TaxOptimizationDataService } from '@data/tax/optimization/tax-optimization-data.service';
import { TaxOptimizationService } from '../page/tax-optimization.service';

/** What the list can be filtered by. */
@Injectable()
export class FilterOptionsService {
  private readonly data = inject(TaxOptimizationDataService);
  private readonly store = inject(GlobalStore);
  private readonly userAssets = holdData<OptimizationAsset[]>([]);

  readonly assets = toSignal(this.userAssets.data$, { requireSync: true });
  readonly taxCategories = toSignal(this.store.taxCategories$, { requireSync: true });

  constructor() {
    const reload$ = inject(TaxOptimizationService).reloadsOf('filterOptions');
    injectRequests().newest(
      reload$,
      this.userAssets.load(() => this.data.getUserAssets()),
    );
    injectEffects().register(reload$, () =>
      this.store.loadTaxCategoriesEvent$.next({ calculationFlow: 'taxOptimization' }),
    );
  }
}
