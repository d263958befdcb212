import { HoldingsSortOption, SortingDirection } from '@core/vocabulary/sorting';
import type { BalanceQuery } from '@data/balances/holdings/balance-query';
import type { NftCollectionQuery, NftQuery } from '@data/balances/nfts/nft';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import type { IntegrationListQuery } from '@data/integrations/list/integration-requests';
import { DsIconType } from '@design-system/icons/ds-icon-type';

/** One choice of a tab's sort control. */
export interface DashboardSortItem {
  value: HoldingsSortOption;
  /** A text key. */
  label: string;
  icon: DsIconType;
}

/** What the server is asked for. */
interface ServerSort<Key> {
  sortKey?: Key;
  sortDir?: SortingDirection;
}

const { ASCENDING, DESCENDING } = SortingDirection;
const Option = HoldingsSortOption;
const item = (value: HoldingsSortOption, label: string, isDescending: boolean): DashboardSortItem => ({
  value,
  label,
  icon: isDescending ? DsIconType.SORT_DESCENDING : DsIconType.SORT_ASCENDING,
});
const COMMON = [
  item(Option.HIGHEST_VALUE, 'holdings.filter.option.highestValue', true),
  item(Option.LOWEST_VALUE, 'holdings.filter.option.lowestValue', false),
  item(Option.LABEL_ASC, 'integrations.filter.option.labelAsc', false),
  item(Option.LABEL_DESC, 'integrations.filter.option.labelDesc', false),
];

export const HOLDINGS_SORT_ITEMS: readonly DashboardSortItem[] = [
  ...COMMON,
  item(Option.HIGHEST_PERFORMANCE, 'integrations.filter.option.performanceDesc', true),
  item(Option.LOWEST_PERFORMANCE, 'integrations.filter.option.performanceAsc', false),
  item(Option.HIGHEST_CHANGE, 'holdings.filter.option.highestChange', true),
  item(Option.LOWEST_CHANGE, 'holdings.filter.option.lowestChange', false),
];

export const INTEGRATIONS_SORT_ITEMS: readonly DashboardSortItem[] = [
  ...COMMON,
  item(Option.NEWEST_ACTIVITY, 'integrations.filter.option.newestActivity', true),
  item(Option.OLDEST_ACTIVITY, 'integrations.filter.option.oldestActivity', false),
];

export const NFT_COLLECTIONS_SORT_ITEMS: readonly DashboardSortItem[] = [
  ...COMMON,
  item(Option.HIGHEST_FLOOR_VALUE, 'nfts.filter.option.highestFloorValue', true),
  item(Option.LOWEST_FLOOR_VALUE, 'nfts.filter.option.lowestFloorValue', false),
];

type Sorts<Key> = Partial<Record<HoldingsSortOption, readonly [Key, SortingDirection]>>;

/** A choice that the list doesn't know, from an address made by hand, counts as the first one. */
function toServerSort<Key>(sorts: Sorts<Key>, option?: HoldingsSortOption): ServerSort<Key> {
  const sort = (option && sorts[option]) ?? sorts[Option.HIGHEST_VALUE];
  return sort ? { sortKey: sort[0], sortDir: sort[1] } : {};
}

const CHANGES: Partial<Record<TimeScale, BalanceQuery['sortKey']>> = {
  [TimeScale.ONE_WEEK]: 'changes.oneWeek',
  [TimeScale.ONE_MONTH]: 'changes.oneMonth',
  [TimeScale.SIX_MONTH]: 'changes.sixMonths',
  [TimeScale.ONE_YEAR]: 'changes.oneYear',
};

export const isSortedByChange = (option?: HoldingsSortOption): boolean =>
  option === Option.HIGHEST_CHANGE || option === Option.LOWEST_CHANGE;

export function toHoldingsSort(
  option: HoldingsSortOption | undefined,
  timeScale: TimeScale,
): ServerSort<NonNullable<BalanceQuery['sortKey']>> {
  const change = CHANGES[timeScale] ?? 'changes.oneDay';
  return toServerSort(
    {
      [Option.HIGHEST_VALUE]: ['value', DESCENDING],
      [Option.LOWEST_VALUE]: ['value', ASCENDING],
      [Option.HIGHEST_CHANGE]: [change, DESCENDING],
      [Option.LOWEST_CHANGE]: [change, ASCENDING],
      [Option.LABEL_ASC]: ['name', ASCENDING],
      [Option.LABEL_DESC]: ['name', DESCENDING],
      [Option.HIGHEST_PERFORMANCE]: ['performance', DESCENDING],
      [Option.LOWEST_PERFORMANCE]: ['performance', ASCENDING],
    },
    option,
  );
}

export const toIntegrationsSort = (
  option?: HoldingsSortOption,
): ServerSort<NonNullable<IntegrationListQuery['sortKey']>> =>
  toServerSort(
    {
      [Option.HIGHEST_VALUE]: ['valueSynced', DESCENDING],
      [Option.LOWEST_VALUE]: ['valueSynced', ASCENDING],
      [Option.LABEL_ASC]: ['label', ASCENDING],
      [Option.LABEL_DESC]: ['label', DESCENDING],
      [Option.NEWEST_ACTIVITY]: ['latestActivity', DESCENDING],
      [Option.OLDEST_ACTIVITY]: ['latestActivity', ASCENDING],
    },
    option,
  );

export const toCollectionsSort = (
  option?: HoldingsSortOption,
): ServerSort<NonNullable<NftCollectionQuery['sortKey']>> =>
  toServerSort(
    {
      [Option.HIGHEST_VALUE]: ['collectionValue', DESCENDING],
      [Option.LOWEST_VALUE]: ['collectionValue', ASCENDING],
      [Option.LABEL_ASC]: ['name', ASCENDING],
      [Option.LABEL_DESC]: ['name', DESCENDING],
      [Option.HIGHEST_FLOOR_VALUE]: ['floorValue', DESCENDING],
      [Option.LOWEST_FLOOR_VALUE]: ['floorValue', ASCENDING],
    },
    option,
  );

/** A single picture has no value but its floor price. */
export const toGallerySort = (option?: HoldingsSortOption): ServerSort<NonNullable<NftQuery['sortKey']>> =>
  toServerSort(
    {
      [Option.HIGHEST_VALUE]: ['floorValue', DESCENDING],
      [Option.LOWEST_VALUE]: ['floorValue', ASCENDING],
      [Option.LABEL_ASC]: ['name', ASCENDING],
      [Option.LABEL_DESC]: ['name', DESCENDING],
      [Option.HIGHEST_FLOOR_VALUE]: ['floorValue', DESCENDING],
      [Option.LOWEST_FLOOR_VALUE]: ['floorValue', ASCENDING],
    },
    option,
  );
