import type { RequestSteps } from '@core/state/requests';
import type { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import type { CatalogueEntry } from './catalogue';

/** One list of what can be connected. */
export interface CatalogueList<Entry> {
  data: Entry[];
  loading: boolean;
  error: unknown;
}

export const EMPTY_CATALOGUE_LIST = { data: [], loading: true, error: null };

/** How every one of these lists loads: the last good one stays until a new one is there. */
export function loadCatalogueList<Entry>(
  state: ReturnType<typeof rxState<CatalogueList<Entry>>>,
  request: () => Observable<Entry[]>,
): RequestSteps<unknown, Entry[]> {
  return {
    start: () => state.set({ loading: true }),
    request,
    success: data => state.set({ data, error: null, loading: false }),
    failure: error => state.set({ error, loading: false }),
  };
}

export const sortByName = <Entry extends { name: string }>(entries: Entry[]): Entry[] =>
  [...entries].sort((a, b) => a.name.localeCompare(b.name));

export const onlyPublic = <Entry extends CatalogueEntry>(entries: Entry[]): Entry[] =>
  entries.filter(({ isPublic }) => isPublic);
