import { Injectable, inject } from '@angular/core';
import type { TaxCategory } from '@core/records/tax-category';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { TaxCategoriesQuery } from '../tax.wire';
import { toTaxCategory } from './tax-category-mapping';
import { TaxCategoryResource } from './tax-category.resource';

@Injectable({ providedIn: 'root' })
export class TaxCategoryDataService {
  private readonly resource = inject(TaxCategoryResource);

  getTaxCategories(calculationFlow: TaxCategoriesQuery['calculationFlow']): Observable<TaxCategory[]> {
    return this.resource.getTaxCategories(calculationFlow).pipe(
      map(({ taxCategories }) => taxCategories.map(toTaxCategory)),
      logFailure(),
    );
  }
}
