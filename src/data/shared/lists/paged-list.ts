import type { Observable } from 'rxjs';
import { distinctUntilChanged, map } from 'rxjs';
import type { ListOptions } from './details-by-key';
import { injectDetailsByKey } from './details-by-key';
import type { ListAnswer, ListState } from './list-state';

export interface PagedListOptions<Query, Answer extends ListAnswer> extends ListOptions<Query, Answer> {
  /** Loads what is shown again without a word, also when it fails, unless anything is under way. For polling. */
  reloadQuietly$?: Observable<unknown>;
  /** Loads what is shown again since it has changed on the server. */
  renew$?: Observable<unknown>;
}

export interface PagedList<Query, Answer> {
  readonly state$: Observable<ListState<Query, Answer>>;
  get(): ListState<Query, Answer>;
  /** Changes what is held, for example a mark that the server has taken. */
  update(change: (state: ListState<Query, Answer>) => Partial<Answer>): void;
  /** Back to the start. No answer under way comes after it. */
  clear(): void;
}

const LIST = 'list';

/** A list that the server pages, held by the service that is being created. It ends with the session. */
export function injectPagedList<Query, Answer extends ListAnswer>(
  options: PagedListOptions<Query, Answer>,
): PagedList<Query, Answer> {
  const lists = injectDetailsByKey({
    ...options,
    getKey: () => LIST,
    reloadQuietly$: options.reloadQuietly$?.pipe(map(() => LIST)),
    renew$: options.renew$?.pipe(map(() => LIST)),
  });
  return {
    state$: lists.state$.pipe(
      map(() => lists.get(LIST)),
      distinctUntilChanged(),
    ),
    get: () => lists.get(LIST),
    update: change => lists.update(LIST, change),
    clear: () => lists.keepOnly([]),
  };
}
