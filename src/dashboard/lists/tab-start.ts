import type { Signal } from '@angular/core';
import { ElementRef, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import type { PageMeta } from '@core/paging/page-meta';
import { isEqual } from '@core/records/is-equal';
import { injectFirstRowView } from '@ui/table/first-row';
import { distinctUntilChanged, filter, map, skip } from 'rxjs';
import type { DashboardFilter } from '../page/dashboard-tab';

interface TabList {
  filter: DashboardFilter;
  /** Of the page shown. */
  meta: PageMeta;
  loading: boolean;
  isAnswered: boolean;
  hasFailed: boolean;
}

/**
 * For the component of a tab: after a search, another order or a page turn its list is read from the beginning; a
 * reload leaves it in place. Gives the component's `scroll-margin-top`, in px.
 */
export function injectTabStart(list: Signal<TabList>): Signal<number> {
  const tab = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const newRows$ = toObservable(list).pipe(
    filter(({ loading, isAnswered, hasFailed }) => !loading && (isAnswered || hasFailed)),
    map(({ filter: shownFilter, meta: { page, pageSize } }) => ({ shownFilter, page, pageSize })),
    distinctUntilChanged(isEqual),
    skip(1),
  );
  // The tab begins with the bar that sticks above its rows.
  return injectFirstRowView(newRows$, () => tab, 0);
}
