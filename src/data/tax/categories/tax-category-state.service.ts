import { Injectable, inject } from '@angular/core';
import type { TaxCategory } from '@core/records/tax-category';
import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import type { TaxCategoriesQuery } from '../tax.wire';
import { TaxCategoryDataService } from './tax-category-data.service';

interface TaxCategoryState {
  taxCategories: TaxCategory[];
  loading: boolean;
}

const START: TaxCategoryState = { taxCategories: [], loading: false };

/** The tax categories of the page that asked last: results and optimisation know different ones. */
@Injectable({ providedIn: 'root' })
export class TaxCategoryStateService {
  private readonly data = inject(TaxCategoryDataService);
  private readonly requests = injectRequests();
  private readonly state = rxState<TaxCategoryState>(({ set }) => set(START));

  readonly loadTaxCategoriesEvent$ = new Subject<TaxCategoriesQuery>();

  readonly taxCategories$ = this.state.select('taxCategories');

  constructor() {
    this.requests.newest(this.loadTaxCategoriesEvent$, {
      start: () => this.state.set({ taxCategories: [], loading: true }),
      request: ({ calculationFlow }) => this.data.getTaxCategories(calculationFlow),
      success: taxCategories => this.state.set({ taxCategories, loading: false }),
      failure: error => {
        console.error(error);
        this.state.set(START);
      },
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }
}
