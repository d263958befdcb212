import type { Params } from '@angular/router';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { SummaryTab } from '@data/tax/optimization/tax-summary';
import type { UnrealizedFilter } from '@data/tax/optimization/unrealized';
import { PerformanceType, UnrealizedSort } from '@data/tax/optimization/unrealized';
import { DEFAULT_SORT } from './unrealized-sorting';

/** What the address remembers. Parameters of the filter are repeated for several values. */
export interface UnrealizedQueryParams extends UnrealizedFilter {
  sort?: UnrealizedSort;
  tab?: SummaryTab;
}

export const UNREALIZED_PARAMS = [
  'asset',
  'taxCategories',
  'performanceType',
  'sort',
  'tab',
] as const satisfies (keyof UnrealizedQueryParams)[];

/** What is shown: the filter and the order of the list, and the tab of the tax position. */
export interface UnrealizedView {
  filter: UnrealizedFilter;
  sort: UnrealizedSort;
  currentTabId: SummaryTab;
}

export const readUnrealizedQuery = (query: Params): UnrealizedView => ({
  filter: mapQueryParamsToFilter(query),
  sort: isEnumValue(query.sort, UnrealizedSort) ? query.sort : DEFAULT_SORT,
  currentTabId: isEnumValue(query.tab, SummaryTab) ? query.tab : SummaryTab.OPTIMIZABLE_RETURN,
});

/** Lists only, and none that is empty. A filter that comes another way than through an address is one of these too. */
export function mapQueryParamsToFilter({ asset, taxCategories, performanceType }: Params): UnrealizedFilter {
  const assets = toTexts(asset);
  const categories = toTexts(taxCategories);
  const types = toTexts(performanceType).filter(type => isEnumValue(type, PerformanceType));
  return {
    ...(assets.length && { asset: assets }),
    ...(categories.length && { taxCategories: categories }),
    ...(types.length && { performanceType: types }),
  };
}

const toTexts = (value: unknown): string[] =>
  [value].flat().filter((each): each is string => typeof each === 'string' && each !== '');
