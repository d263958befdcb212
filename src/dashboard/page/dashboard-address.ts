import type { StoredListSettings } from '@core/client-record/local-storage-record';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import type { DashboardFilter } from './dashboard-tab';

/** The query of an address as the router hands it out: texts, or lists of them where a key was repeated. */
export type DashboardQueryParams = Readonly<Partial<Record<string, unknown>>>;

export const DASHBOARD_PARAMS = [
  'tabId',
  'isFavorite',
  'hasError',
  'query',
  'sortKey',
  'isGalleryActive',
] as const;

/** The tab that an address names. */
export function readTabId({ tabId }: DashboardQueryParams): DashboardHoldingTab {
  return isEnumValue(tabId, DashboardHoldingTab) ? tabId : DashboardHoldingTab.HOLDINGS;
}

export function mapQueryParams(query: DashboardQueryParams): DashboardFilter {
  return withoutGaps({
    isFavorite: readBoolean(query.isFavorite),
    hasError: readBoolean(query.hasError),
    query: typeof query.query === 'string' ? query.query : undefined,
    sortKey: readSortKey(query.sortKey),
    isGalleryActive: readBoolean(query.isGalleryActive) ?? true,
  });
}

/** Fills the gaps of a filter with what was last chosen in the list, and this user's own toggles. */
export function getDashboardFilterFromStorage(
  stored: StoredListSettings,
  filter: DashboardFilter,
  userId: string | undefined,
): DashboardFilter {
  // A search names the entries it is about: a forgotten toggle must not hide them.
  const { isFavorite, hasMismatch } = filter.query || stored.userId !== userId ? {} : stored;
  return withoutGaps({
    ...filter,
    sortKey: filter.sortKey ?? readSortKey(stored.sortKey) ?? HoldingsSortOption.HIGHEST_VALUE,
    isFavorite: filter.isFavorite ?? isFavorite,
    hasError: filter.hasError ?? hasMismatch,
  });
}

export function toQueryParams(
  tabId: DashboardHoldingTab,
  filter: DashboardFilter = {},
): DashboardQueryParams {
  return { ...filter, tabId };
}

function readBoolean(text: unknown): boolean | undefined {
  if (text === 'true') return true;
  return text === 'false' ? false : undefined;
}

function readSortKey(text: unknown): HoldingsSortOption | undefined {
  return isEnumValue(text, HoldingsSortOption) ? text : undefined;
}

/** Filters are compared field by field, and a field that is there without a value would count. */
function withoutGaps(filter: DashboardFilter): DashboardFilter {
  const entries = Object.entries(filter) as [string, unknown][];
  return Object.fromEntries(entries.filter(([, value]) => value !== undefined));
}
