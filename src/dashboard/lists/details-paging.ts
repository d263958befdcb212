import type { StoredListSettings } from '@core/client-record/local-storage-record';
import type { PageMeta, Pagination } from '@core/paging/page-meta';
import { mapMetaToPagination } from '@core/paging/paging';
import { injectEffects } from '@core/state/effects';
import type { Observable } from 'rxjs';
import { injectRowLayout } from './row-layout';

/** One kind of details that opened rows show page by page. `Owner` names the row. */
export interface PagedDetails<Owner> {
  open$: Observable<Owner>;
  turnPage$: Observable<Owner & { meta: PageMeta }>;
  /** How the user last left such details. */
  getStored: () => StoredListSettings;
  /** The entries that a wide window starts with; others start with one. */
  wideSize: number;
  load: (owner: Owner, pagination: Pagination) => void;
}

/** Gives the function that loads the pages of details for the service that is being created. */
export function injectDetailsPaging(): <Owner>(details: PagedDetails<Owner>) => void {
  const effects = injectEffects();
  const layout = injectRowLayout();
  return ({ open$, turnPage$, getStored, wideSize, load }) => {
    effects.register(open$, owner => {
      const size = getStored().tablePageSize ?? (layout() === 'wide' ? wideSize : 1);
      load(owner, { page: 1, size, items: 0 });
    });
    effects.register(turnPage$, turn => load(turn, mapMetaToPagination(turn.meta)));
  };
}
