import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { getAssetFilterId } from '@core/assets/asset-identity';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import type { Load } from '@data/shared/held-data';
import { hasFailed, holdData } from '@data/shared/held-data';
import { GlobalStore } from '@data/store/global-store';
import type { OptimizationAsset } from '@data/tax/optimization/optimization-asset';
import { TaxOptimizationDataService } from '@data/tax/optimization/tax-optimization-data.service';
import type { Observable } from 'rxjs';
import { filter, merge, withLatestFrom } from 'rxjs';
import { TaxOptimizationService } from '../page/tax-optimization.service';

/** What the list can be filtered by. */
@Injectable()
export class FilterOptionsService {
  private readonly data = inject(TaxOptimizationDataService);
  private readonly store = inject(GlobalStore);
  private readonly page = inject(TaxOptimizationService);
  private readonly effects = injectEffects();
  private readonly userAssets = holdData<OptimizationAsset[]>([]);

  readonly assets = toSignal(this.userAssets.data$, { requireSync: true });
  readonly taxCategories = toSignal(this.store.taxCategories$, { requireSync: true });

  constructor() {
    const { effects, store, userAssets } = this;
    injectRequests().newest(
      this.loadsOf(userAssets.load$),
      userAssets.load(() => this.data.getUserAssets()),
    );
    effects.register(this.loadsOf(store.taxCategoriesLoad$), () =>
      store.loadTaxCategoriesEvent$.next({ calculationFlow: 'taxOptimization' }),
    );
    effects.register(userAssets.data$, assets => this.keepOffered('asset', assets.map(getAssetFilterId)));
    effects.register(store.taxCategories$, categories =>
      this.keepOffered(
        'taxCategories',
        categories.map(({ key }) => key),
      ),
    );
  }

  /** When to load these options: with the next list, what failed for that moment may be there. */
  private loadsOf(load$: Observable<Load>): Observable<unknown> {
    const missing$ = this.page.reloadsOf('assets').pipe(
      withLatestFrom(load$),
      filter(([, load]) => hasFailed(load)),
    );
    return merge(this.page.reloadsOf('filterOptions'), missing$);
  }

  /** An old address can name what was sold since: nobody could see or remove it in the filters. */
  private keepOffered(key: 'asset' | 'taxCategories', offered: readonly string[]): void {
    // Not there yet.
    if (!offered.length) return;
    const current = this.page.filter();
    const chosen = [current[key] ?? []].flat();
    const kept = chosen.filter(id => offered.includes(id));
    if (kept.length < chosen.length) this.page.filterPrefillEvent$.next({ ...current, [key]: kept });
  }
}
