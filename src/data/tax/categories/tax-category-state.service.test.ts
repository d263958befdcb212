import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { TaxCategoriesQuery } from '../tax.wire';
import { TaxCategoryStateService } from './tax-category-state.service';

it('keeps the categories while the same page asks again, and shows none of them to another', () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const http = TestBed.inject(HttpTestingController);
  const service = TestBed.inject(TaxCategoryStateService);
  let keys: string[] = [];
  let load: unknown;
  service.taxCategories$.subscribe(categories => (keys = categories.map(({ key }) => key)));
  service.taxCategoriesLoad$.subscribe(value => (load = value));
  const ask = (calculationFlow: TaxCategoriesQuery['calculationFlow']) => {
    service.loadTaxCategoriesEvent$.next({ calculationFlow });
    return http.expectOne(({ url }) => url.endsWith('/taxCategories'));
  };
  ask('taxResults').flush({ taxCategories: [{ key: 'short' }] });
  const again = ask('taxResults');
  expect([keys, load]).toEqual([['short'], { loading: true, error: null }]);
  again.flush({}, { status: 500, statusText: 'Down' });
  expect([keys, load]).toEqual([
    ['short'],
    { loading: false, error: expect.objectContaining({ status: 500 }) },
  ]);
  ask('taxOptimization');
  expect([keys, load]).toEqual([[], { loading: true, error: null }]);
});
