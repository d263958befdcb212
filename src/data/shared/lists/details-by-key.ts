import { inject } from '@angular/core';
import { isEqual } from '@core/records/is-equal';
import { injectRequests } from '@core/state/requests';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import type { Observable } from 'rxjs';
import { BehaviorSubject, EMPTY, Subject, distinctUntilChanged, filter, map, merge } from 'rxjs';
import type { RenewalOutcome } from '../renewals';
import { RenewalOutcomesService } from '../renewals';
import { requestPage, toLoadMore } from './list-requests';
import type { HeldList, ListAnswer, ListRules, ListState, LoadEvent } from './list-state';
import { createList, keepsRows, startLoad, takeAnswer, takeFailure } from './list-state';

export type Key = string | number;

export interface ListOptions<Query, Answer extends ListAnswer> extends ListRules<Query, Answer> {
  /** A page in place of the shown one. The newest request wins. */
  load$: Observable<Query>;
  /** The next page below the shown ones. */
  loadMore$?: Observable<Query>;
  request: (query: Query) => Observable<Answer>;
  /** Runs when an answer is held. */
  loaded?: (answer: Answer, query: Query) => void;
  /** Names the message about a failed load that left the rows as they were. */
  failureId: string;
  /** Off for loads that nobody asked for, where whoever hears the outcomes asks again. */
  tellsFailure?: (query: Query) => boolean;
  /** Hears how each load ends. When absent, the dashboard does. */
  outcome$?: Subject<RenewalOutcome>;
}

export interface DetailsByKeyOptions<Query, Answer extends ListAnswer> extends ListOptions<Query, Answer> {
  /** Names the thing whose details these are. */
  getKey: (query: Query) => Key;
  /**
   * Loads what is shown again without a word, also when it fails. It abandons no request: while anything is under way
   * for the key, nothing happens.
   */
  reloadQuietly$?: Observable<Key>;
  /**
   * What is shown has changed on the server: it loads again without a word, and a request under way, which may be older
   * than the change, is sent anew.
   */
  renew$?: Observable<Key>;
}

/** By key. What was never asked for, or was forgotten, is absent. */
export type Details<Query, Answer> = Readonly<Partial<Record<Key, ListState<Query, Answer>>>>;

export interface DetailsByKey<Query, Answer> {
  readonly state$: Observable<Details<Query, Answer>>;
  /** The entry as it starts, while it isn't held. */
  get(key: Key): ListState<Query, Answer>;
  /** Changes what is held, for example a mark that the server has taken. */
  update(key: Key, change: (state: ListState<Query, Answer>) => Partial<Answer>): void;
  /** Forgets all entries but these. No answer under way for the others comes after it. */
  keepOnly(keys: readonly Key[]): void;
}

/**
 * The lists that belong to opened rows, each with its own page, held by the service that is being created. Count and
 * paging stay while a page loads and after it failed. They end with the session.
 */
export function injectDetailsByKey<Query, Answer extends ListAnswer>(
  options: DetailsByKeyOptions<Query, Answer>,
): DetailsByKey<Query, Answer> {
  const { load$, loadMore$ = EMPTY, reloadQuietly$ = EMPTY, renew$ = EMPTY } = options;
  const { request, getKey, loaded, failureId, tellsFailure } = options;
  const failureSnackbar = inject(FailureSnackbarService);
  const requests = injectRequests();
  const { outcome$ = inject(RenewalOutcomesService).outcome$ } = options;
  // One reaction to a change asks for several keys at once: a state container would lose all of them but the last.
  const lists$ = new BehaviorSubject<ReadonlyMap<Key, HeldList<Query, Answer>>>(new Map());
  const current = new Map<Key, LoadEvent<Query>>();
  const start = createList(options);
  const again$ = new Subject<Key>();
  const again: Partial<Record<Key, () => void>> = {};

  const get = (key: Key) => lists$.value.get(key) ?? start;
  const set = (key: Key, list: HeldList<Query, Answer>) => lists$.next(new Map(lists$.value).set(key, list));
  const tell = (key: Key, isOld: boolean) =>
    outcome$.next({ askAgain: (again[key] ??= () => again$.next(key)), isOld });
  const keepOnly = (keys: readonly Key[]) => {
    for (const key of [...current.keys()].filter(each => !keys.includes(each))) {
      current.delete(key);
      tell(key, false);
    }
    const kept = [...lists$.value].filter(([key]) => keys.includes(key));
    if (kept.length < lists$.value.size) lists$.next(new Map(kept));
  };
  const toQuietLoad = (key: Key): LoadEvent<Query> | null => {
    const { query, loading, reloading } = get(key).state;
    return query === null || loading || reloading ? null : { query, kind: 'quiet' };
  };
  const toRenewal = (key: Key): LoadEvent<Query> | null => {
    const { query, loading } = get(key).state;
    return query && { query, kind: 'quiet', ...(loading && current.get(key)) };
  };
  /** Scrolling lists ask at each movement. */
  const isUnderWay = (query: Query): boolean => {
    const { state } = get(getKey(query));
    return state.loading && isEqual(state.query, query);
  };

  const event$ = merge(
    load$.pipe(map((query): LoadEvent<Query> => ({ query, kind: 'load' }))),
    loadMore$.pipe(
      map(query => toLoadMore(get(getKey(query)), query)),
      filter(({ query }) => !isUnderWay(query)),
    ),
    merge(merge(reloadQuietly$, again$).pipe(map(toQuietLoad)), renew$.pipe(map(toRenewal))).pipe(
      filter(event => event !== null),
    ),
  );
  requests.newestPerKey(event$, ({ query }) => getKey(query), {
    start: event => {
      const key = getKey(event.query);
      current.set(key, event);
      set(key, startLoad(get(key), event, options));
    },
    request: event => requestPage(request, event),
    success: ({ answer, query }, event) => {
      const key = getKey(event.query);
      if (current.get(key) !== event) return;
      set(key, takeAnswer(get(key), answer, { ...event, query }, options));
      tell(key, false);
      loaded?.(answer, query);
    },
    failure: (error, event) => {
      const key = getKey(event.query);
      if (current.get(key) !== event) return;
      const list = get(key);
      const isOld = keepsRows(list, event.query, options);
      if (event.kind !== 'quiet' && isOld && (tellsFailure?.(event.query) ?? true)) {
        failureSnackbar.show(failureId, error);
      }
      set(key, takeFailure(list, error, event, options));
      tell(key, isOld);
    },
  });
  requests.onSessionEnd(() => keepOnly([]));

  return {
    state$: lists$.pipe(
      // The newest lists, not those that are passed on: who heard of these before may have changed them by now.
      map(() => lists$.value),
      distinctUntilChanged(),
      map(lists => Object.fromEntries([...lists].map(([key, { state }]) => [key, state]))),
    ),
    get: key => get(key).state,
    update: (key, change) => {
      const list = lists$.value.get(key);
      if (list) set(key, { ...list, state: { ...list.state, ...change(list.state) } });
    },
    keepOnly,
  };
}
