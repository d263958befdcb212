import { Injectable, inject } from '@angular/core';
import type { TaxCategory } from '@core/records/tax-category';
import { injectRequests } from '@core/state/requests';
import { holdData } from '@data/shared/held-data';
import { Subject } from 'rxjs';
import type { TaxCategoriesQuery } from '../tax.wire';
import { TaxCategoryDataService } from './tax-category-data.service';

/** The tax categories of the page that asked last: results and optimisation know different ones. */
@Injectable({ providedIn: 'root' })
export class TaxCategoryStateService {
  private readonly data = inject(TaxCategoryDataService);
  private readonly requests = injectRequests();
  private readonly categories = holdData<TaxCategory[]>([]);

  readonly loadTaxCategoriesEvent$ = new Subject<TaxCategoriesQuery>();

  /** They stay while the same page asks again: a filter that runs empty would lose what is ticked. */
  readonly taxCategories$ = this.categories.data$;
  readonly taxCategoriesLoad$ = this.categories.load$;

  constructor() {
    this.requests.newest(
      this.loadTaxCategoriesEvent$,
      this.categories.load(
        ({ calculationFlow }) => this.data.getTaxCategories(calculationFlow),
        ({ calculationFlow }) => calculationFlow,
      ),
    );
    this.requests.onSessionEnd(() => this.categories.reset());
  }
}
