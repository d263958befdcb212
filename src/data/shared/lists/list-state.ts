import type { PageMeta } from '@core/paging/page-meta';
import { isEqual } from '@core/records/is-equal';
import { getFilter } from './list-query';

/** One page of a list as a call answers it. Lists that come as a whole have no paging. */
export interface ListAnswer {
  data: readonly unknown[];
  meta?: PageMeta;
}

/** What a list tells of its loads, beside the rows and the paging of the last answer. */
export interface ListLoad<Query> {
  /** What the list shows or is about to show: after a failed load for another filter, what to ask for again. */
  query: Query | null;
  loading: boolean;
  /** A quiet reload runs: nothing on screen has to tell of it. */
  reloading: boolean;
  /** Of the last load. Null before the first answer and after each. */
  error: unknown;
  /** The rows are those of another filter: they can be read until the new ones are there, and nothing more. */
  isOutdated: boolean;
  /** There has been an answer: only then does an empty list say that there is nothing. */
  isLoaded: boolean;
}

export type ListState<Query, Answer> = Answer & ListLoad<Query>;

/** Load: a page in place of the shown one. More: the next page below it. Quiet: the shown page, as it is by now. */
export type LoadKind = 'load' | 'more' | 'quiet';

export interface LoadEvent<Query> {
  query: Query;
  kind: LoadKind;
}

/** A list and what its rows were asked with, which a load on its way must not change. */
export interface HeldList<Query, Answer> {
  state: ListState<Query, Answer>;
  shown: Query | null;
}

export interface ListRules<Query, Answer> {
  start: Answer;
  /** Tells rows apart; those that a reload brings back unchanged stay the same objects, so that nothing is drawn anew. */
  getId?: (row: Answer extends { data: readonly (infer Row)[] } ? Row : never) => unknown;
  toFilter?: (query: Query) => unknown;
  /** What an answer tells beside its rows, and what stays when those of another filter can't be loaded. */
  getLasting?: (answer: Answer) => Partial<Answer>;
}

export const createList = <Query, Answer extends ListAnswer>({
  start,
}: ListRules<Query, Answer>): HeldList<Query, Answer> => ({
  shown: null,
  state: {
    ...start,
    query: null,
    loading: false,
    reloading: false,
    error: null,
    isOutdated: false,
    isLoaded: false,
  },
});

export function startLoad<Query, Answer extends ListAnswer>(
  { state, shown }: HeldList<Query, Answer>,
  { query, kind }: LoadEvent<Query>,
  rules: ListRules<Query, Answer>,
): HeldList<Query, Answer> {
  if (kind === 'quiet') return { shown, state: { ...state, reloading: true } };
  const isOutdated = shown !== null && !hasSameFilter(shown, query, rules);
  return { shown, state: { ...state, query, loading: true, reloading: false, isOutdated } };
}

export function takeAnswer<Query, Answer extends ListAnswer>(
  { state }: HeldList<Query, Answer>,
  answer: Answer,
  { query, kind }: LoadEvent<Query>,
  { getId }: ListRules<Query, Answer>,
): HeldList<Query, Answer> {
  const data = getId
    ? keepUnchanged(state.data, answer.data, getId as (row: unknown) => unknown)
    : answer.data;
  return {
    shown: query,
    state: {
      ...state,
      ...answer,
      data: kind === 'more' ? [...state.data, ...answer.data] : data,
      query,
      loading: false,
      reloading: false,
      error: null,
      isOutdated: false,
      isLoaded: true,
    },
  };
}

/** Old rows are better than none, unless the filter names others: nobody may act on rows that it doesn't name. */
export function takeFailure<Query, Answer extends ListAnswer>(
  held: HeldList<Query, Answer>,
  error: unknown,
  { query, kind }: LoadEvent<Query>,
  rules: ListRules<Query, Answer>,
): HeldList<Query, Answer> {
  const { state, shown } = held;
  if (kind === 'quiet') return { shown, state: { ...state, reloading: false } };
  if (keepsRows(held, query, rules)) {
    return { shown, state: { ...state, query: shown, loading: false, isOutdated: false, error } };
  }
  return { shown: null, state: { ...createList(rules).state, ...rules.getLasting?.(state), query, error } };
}

/** Whether what is shown still stands when this load fails. */
export const keepsRows = <Query, Answer extends ListAnswer>(
  { shown }: HeldList<Query, Answer>,
  query: Query,
  rules: ListRules<Query, Answer>,
): boolean => shown !== null && hasSameFilter(shown, query, rules);

const hasSameFilter = <Query, Answer>(
  a: Query,
  b: Query,
  { toFilter = getFilter }: Pick<ListRules<Query, Answer>, 'toFilter'>,
): boolean => isEqual(toFilter(a), toFilter(b));

function keepUnchanged(
  shown: readonly unknown[],
  answered: readonly unknown[],
  getId: (row: unknown) => unknown,
): readonly unknown[] {
  const byId = new Map(shown.map(row => [getId(row), row]));
  const rows = answered.map(row => {
    const old = byId.get(getId(row));
    return isEqual(old, row) ? old : row;
  });
  return rows.length === shown.length && rows.every((row, index) => row === shown[index]) ? shown : rows;
}
