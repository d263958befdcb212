import { DsCheckedState } from '@design-system/tokens/tokens';
import type { FilterOption } from '../filter/filter-option';
import type { TaxCategory } from '../records/tax-category';

export const mapTaxCategoriesToFilterOptions = (categories: readonly TaxCategory[]): FilterOption[] =>
  categories.map(({ key, title, shortTitle }) => ({
    label: shortTitle,
    labelTooltip: title,
    searchValue: title,
    id: key,
    state: DsCheckedState.UNCHECKED,
  }));
