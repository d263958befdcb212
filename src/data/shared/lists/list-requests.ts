import type { PageMeta } from '@core/paging/page-meta';
import { isEqual } from '@core/records/is-equal';
import type { Observable } from 'rxjs';
import { map, of, switchMap } from 'rxjs';
import { getPage, withPage } from './list-query';
import type { HeldList, ListAnswer, LoadEvent } from './list-state';

/**
 * Asks for a page. Rows can have gone since the pages were counted: in place of a page that no longer exists comes the
 * last one there is.
 */
export function requestPage<Query, Answer extends ListAnswer>(
  request: (query: Query) => Observable<Answer>,
  { query, kind }: LoadEvent<Query>,
): Observable<{ answer: Answer; query: Query }> {
  return request(query).pipe(
    switchMap(answer => {
      const lastPage = getLastPage(answer.meta);
      return kind !== 'more' && !answer.data.length && lastPage > 0 && lastPage < getPage(query)
        ? request(withPage(query, lastPage)).pipe(
            map(last => ({ answer: last, query: withPage(query, lastPage) })),
          )
        : of({ answer, query });
    }),
  );
}

const getLastPage = (meta?: PageMeta): number =>
  meta ? (meta.totalPages ?? Math.ceil(meta.total / (meta.pageSize || 1))) : 0;

/** Goes on after the last page that arrived for this very query; without one, its first page replaces all others. */
export function toLoadMore<Query, Answer>(
  { shown }: Pick<HeldList<Query, Answer>, 'shown'>,
  query: Query,
): LoadEvent<Query> {
  const first = withPage(query, 1);
  return shown !== null && isEqual(withPage(shown, 1), first)
    ? { query: withPage(query, getPage(shown) + 1), kind: 'more' }
    : { query: first, kind: 'load' };
}
