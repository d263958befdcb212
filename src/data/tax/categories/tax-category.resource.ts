import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import type { TaxCategoriesAnswer, TaxCategoriesQuery } from '../tax.wire';

@Injectable({ providedIn: 'root' })
export class TaxCategoryResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).taxUrl}/taxCategories`;

  getTaxCategories(calculationFlow: TaxCategoriesQuery['calculationFlow']): Observable<TaxCategoriesAnswer> {
    return this.http.get<TaxCategoriesAnswer>(this.url, { params: { calculationFlow } });
  }
}
