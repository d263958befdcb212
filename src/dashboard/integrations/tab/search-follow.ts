import type { Signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { isIntegrationGroup } from '@core/integrations/integration-type';
import type { IntegrationListItem } from '@core/records/integration';
import { containsText } from '@ui/filter/contains-text';
import type { Observable } from 'rxjs';
import { delay, filter, map, merge, pairwise } from 'rxjs';
import type { IntegrationsTabState } from './integrations-tab-state';

type List = Pick<IntegrationsTabState, 'filter' | 'integrations' | 'isAnswered' | 'loading' | 'meta'>;

/**
 * What to search for when all that a search has found is gone, or has another name: after adding an integration the app
 * itself searches for its name, and the list would seem empty.
 */
export function followSearch(list: Signal<List>): Observable<string> {
  const list$ = toObservable(list);
  const isSameSearch = ([before, now]: [List, List]) =>
    !!now.filter.query && now.filter.query === before.filter.query;
  const renamed$ = list$.pipe(pairwise(), filter(isSameSearch), map(findNewName));
  const emptied$ = list$.pipe(
    filter(({ loading, isAnswered }) => !loading && isAnswered),
    pairwise(),
    filter(isSameSearch),
    // A toggle leaves out what is still there.
    filter(([, now]) => !now.filter.isFavorite && !now.filter.hasError),
    map(([before, now]) => (before.meta.total && !now.meta.total ? '' : null)),
  );
  return merge(renamed$, emptied$).pipe(
    filter(query => query !== null),
    // The list is still taking in the change.
    delay(0),
  );
}

/** Of what had exactly the name that is searched for, once nothing is found by that any more. */
function findNewName([before, now]: [List, List]): string | null {
  const { query = '' } = now.filter;
  const names = getNames(now.integrations);
  if ([...names.values()].some(name => containsText(name, query))) return null;
  const found = [...getNames(before.integrations)].filter(([, name]) => name === query);
  return found.map(([key]) => names.get(key)).find(Boolean) ?? null;
}

/** Groups count their own. */
const getNames = (items: readonly IntegrationListItem[]): Map<string, string> =>
  new Map(
    items.flatMap(item => [
      [`${isIntegrationGroup(item)} ${item.id}`, item.name] as const,
      ...(isIntegrationGroup(item) ? item.widgets.map(({ id, name }) => [`false ${id}`, name] as const) : []),
    ]),
  );
