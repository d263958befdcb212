import type { Provider, Type } from '@angular/core';
import type { StoredListSettings } from '@core/client-record/local-storage-record';
import type { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import type { PageMeta, PagePlace } from '@core/paging/page-meta';
import type { TopMargin } from '@core/vocabulary/layout';
import type { HoldingsSortOption } from '@core/vocabulary/sorting';
import type { TimeScale } from '@data/dashboard/chart/time-scale';
import type { Observable, Observer } from 'rxjs';

/** What a tab's list is narrowed to and sorted by. The address of the dashboard shows it. */
export interface DashboardFilter {
  isFavorite?: boolean;
  /** Only rows with a mismatch or an error. */
  hasError?: boolean;
  query?: string;
  sortKey?: HoldingsSortOption;
  /** Of the NFT tab: single pictures instead of collections. */
  isGalleryActive?: boolean;
}

/** What an address asks of a list, and on the way back the page where the list was left. */
export type DashboardFilterChange = DashboardFilter & { place?: PagePlace };

/** A page of a tab's list, with what changes of its filter. */
export interface TabListLoad {
  filter: DashboardFilter;
  meta: PageMeta;
}

/** What the page offers to the components of its tabs: each is given those that it declares as inputs. */
export interface DashboardTabInputs {
  timeSelection: TimeScale;
  hasTransactions: boolean;
  topMarginType: TopMargin;
}

/**
 * The list of a tab, as the page drives it. A list waits for a first filter or load before it asks the server for
 * anything or writes to the record on the phone.
 */
export interface DashboardTabList {
  /** The current filter, also for each new reader. */
  readonly filter$: Observable<DashboardFilter>;
  /** The page shown or asked for, also for each new reader. */
  readonly place$: Observable<PagePlace | null>;
  /** Takes the filter of an address, and loads the first page of what it asks for, or the one that it names. */
  readonly filterChangeEvent$: Pick<Observer<DashboardFilterChange>, 'next'>;
  /** Laid under the filter when somebody switches to the tab. */
  readonly switchFilter?: DashboardFilter;
  /** The first page. */
  getDefaultMeta(): PageMeta;
  /** Asked for at each switch to the tab, also when it is current already. */
  load(request: TabListLoad): void;
  /** What is shown has changed on the server, at that moment or just now: it loads again without a word. */
  renew(changedAt?: number): void;
  /** How the user last left the list. */
  getStoredSettings(): StoredListSettings;
}

/**
 * A tab in the lower part of the dashboard. To add one, list it in `dashboard-tabs.ts`.
 *
 * Its component places the tab strip, which comes as content marked `tabsContent`, in a `dashboard-sticky-bar`.
 */
export type DashboardTab = DashboardTabServices &
  // Only the first tab comes along with the page: an old phone would load all of them to show one.
  ({ component: Type<unknown> } | { loadComponent: () => Promise<Type<unknown>> });

interface DashboardTabServices {
  id: DashboardHoldingTab;
  /** Services that live as long as the dashboard is open, whichever tab is shown. */
  providers?: Provider[];
  /** Runs once where these services can be injected. Tabs without a list load by themselves when they are shown. */
  connectList?: () => DashboardTabList;
}
