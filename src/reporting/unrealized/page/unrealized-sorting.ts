import { SortingDirection } from '@core/vocabulary/sorting';
import type { UnrealizedAssetQuery } from '@data/tax/optimization/unrealized';
import { UnrealizedSort } from '@data/tax/optimization/unrealized';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { DropdownWithModalItem } from '@ui/selection/dropdown-with-modal/dropdown-with-modal.component';

type Sorting = Required<Pick<UnrealizedAssetQuery, 'sortKey' | 'sortDir'>>;

export const DEFAULT_SORT = UnrealizedSort.GAIN_LOSS_DESC;

export const UNREALIZED_SORTING: Readonly<Record<UnrealizedSort, Sorting>> = {
  [UnrealizedSort.GAIN_LOSS_DESC]: { sortKey: 'gainLoss', sortDir: SortingDirection.DESCENDING },
  [UnrealizedSort.GAIN_LOSS_ASC]: { sortKey: 'gainLoss', sortDir: SortingDirection.ASCENDING },
};

export const UNREALIZED_SORT_ITEMS: readonly DropdownWithModalItem<UnrealizedSort>[] = [
  {
    value: UnrealizedSort.GAIN_LOSS_DESC,
    label: 'unrealized.list.sort.highestFirst',
    icon: DsIconType.SORT_DESCENDING,
  },
  {
    value: UnrealizedSort.GAIN_LOSS_ASC,
    label: 'unrealized.list.sort.lowestFirst',
    icon: DsIconType.SORT_ASCENDING,
  },
];
