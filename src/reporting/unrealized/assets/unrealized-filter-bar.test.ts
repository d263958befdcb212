import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import type { UnrealizedFilter } from '@data/tax/optimization/unrealized';
import { provideTranslateService } from '@ngx-translate/core';
import { FilterComponent } from '@ui/filter/filter.component';
import { UnrealizedFilterBarComponent } from './unrealized-filter-bar.component';

const FILTERS = { asset: 0, taxCategories: 1, performanceType: 2 };

function render(prefilledFilter: UnrealizedFilter) {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(UnrealizedFilterBarComponent);
  const reported: UnrealizedFilter[] = [];
  fixture.componentInstance.filterChange.subscribe(filter => reported.push(filter));
  const prefill = (filter: UnrealizedFilter) => {
    fixture.componentRef.setInput('prefilledFilter', filter);
    fixture.detectChanges();
  };
  prefill(prefilledFilter);
  return {
    reported,
    prefill,
    wait: (time: number) => vi.advanceTimersByTime(time),
    choose: (key: keyof typeof FILTERS, ...ids: string[]) =>
      (
        fixture.debugElement.queryAll(By.directive(FilterComponent))[FILTERS[key]]!
          .componentInstance as FilterComponent
      ).filterChange.emit(ids),
  };
}

afterEach(() => vi.useRealTimers());

it('reports what was changed in one go as one filter, and nothing that came from outside', () => {
  const { reported, prefill, choose, wait } = render({ performanceType: 'gain', taxCategories: ['short'] });
  wait(1000);
  choose('asset', 'basket_1');
  wait(199);
  choose('asset', 'basket_1', 'asset_x');
  choose('taxCategories');
  wait(199);
  expect(reported).toEqual([]);
  wait(1);
  prefill({ performanceType: ['loss'] });
  wait(1000);
  choose('performanceType');
  wait(200);
  expect(reported).toEqual([{ asset: ['basket_1', 'asset_x'], performanceType: ['gain'] }, {}]);
});

it('drops a change that still waits when another filter comes from outside', () => {
  const { reported, prefill, choose, wait } = render({});
  choose('asset', 'basket_1');
  prefill({});
  wait(1000);
  expect(reported).toEqual([]);
});
