import type { Observable } from 'rxjs';
import { EMPTY, expand, reduce } from 'rxjs';
import { withPage } from './list-query';
import type { ListAnswer } from './list-state';

/** For a list that is shown as a whole: from the first page on, it asks for the next one until all rows are there. */
export const requestAllPages =
  <Query, Answer extends ListAnswer>(request: (query: Query) => Observable<Answer>) =>
  (query: Query): Observable<Answer> =>
    request(query).pipe(
      expand(({ data, meta }, index) => {
        const isLast = !meta || !data.length || (index + 1) * meta.pageSize >= meta.total;
        return isLast ? EMPTY : request(withPage(query, index + 2));
      }),
      reduce((all, { data }) => ({ ...all, data: [...all.data, ...data] })),
    );
