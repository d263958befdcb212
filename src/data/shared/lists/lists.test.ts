import { TestBed } from '@angular/core/testing';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { Subject, of } from 'rxjs';
import { requestAllPages } from './all-pages';
import { injectDetailsByKey } from './details-by-key';
import type { ListState } from './list-state';
import { injectPagedList } from './paged-list';

interface Row {
  id: string;
  value?: number;
}
interface Query {
  meta: Pick<PageMeta, 'page' | 'pageSize'>;
  name?: string;
  sortKey?: string;
}
interface Answer {
  data: readonly Row[];
  meta: PageMeta;
}

const ask = (page: number, name?: string): Query => ({ meta: { page, pageSize: 2 }, name });
const rows = (ids: string): Row[] => Array.from(ids, id => ({ id }));
const tell = ({ data, meta, loading, error, isOutdated, query }: ListState<Query, Answer>) =>
  [
    `${data.map(({ id }) => id).join('')} ${meta.page}/${meta.total}`,
    query && `asks ${query.meta.page}${query.name ?? ''}`,
    loading && 'loading',
    isOutdated && 'outdated',
    Boolean(error) && 'failed',
  ]
    .filter(Boolean)
    .join(', ');

function setUp() {
  const show = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: FailureSnackbarService, useValue: { show } }] });
  const asked: { query: Query; answer$: Subject<Answer> }[] = [];
  const load$ = new Subject<Query>();
  const loadMore$ = new Subject<Query>();
  const reloadQuietly$ = new Subject<void>();
  const renew$ = new Subject<void>();
  const options = {
    start: { data: [], meta: DEFAULT_META } as Answer,
    load$,
    loadMore$,
    request: (query: Query) => {
      const answer$ = new Subject<Answer>();
      asked.push({ query, answer$ });
      return answer$;
    },
    failureId: 'rows',
    getId: ({ id }: Row) => id,
  };
  return {
    show,
    options,
    load$,
    loadMore$,
    reloadQuietly$,
    renew$,
    getAsked: () => asked.map(({ query }) => `${query.meta.page}${query.name ?? ''}`),
    /** Answers the request asked last. */
    answer(ids: string | Row[], total = 5) {
      const { query, answer$ } = asked.at(-1)!;
      answer$.next({ data: typeof ids === 'string' ? rows(ids) : ids, meta: { ...query.meta, total } });
      answer$.complete();
    },
    fail: () => asked.at(-1)!.answer$.error(new Error('down')),
  };
}

function setUpList() {
  const context = setUp();
  const { options, reloadQuietly$, renew$ } = context;
  const list = TestBed.runInInjectionContext(() => injectPagedList({ ...options, reloadQuietly$, renew$ }));
  return { ...context, list, getState: () => tell(list.get()) };
}

describe('injectPagedList', () => {
  it('keeps rows and paging over a failed page turn, and says so', () => {
    const { load$, answer, fail, getState, show } = setUpList();
    load$.next(ask(1));
    expect(getState()).toBe(' 1/0, asks 1, loading');
    answer('ab');
    load$.next(ask(2));
    expect(getState()).toBe('ab 1/5, asks 2, loading');
    fail();
    expect([getState(), show.mock.calls.length]).toEqual(['ab 1/5, asks 1, failed', 1]);
  });

  it.each([
    ['filter', ask(1, 'x'), 'asks 1x'],
    ['order', { ...ask(1), sortKey: 'value' }, 'asks 1'],
  ])(
    'takes the rows away when the load for another %s fails, which can be asked for again',
    (_, query, asks) => {
      const { load$, answer, fail, getState, show } = setUpList();
      load$.next(ask(1));
      answer('ab');
      load$.next(query);
      expect(getState()).toBe(`ab 1/5, ${asks}, loading, outdated`);
      fail();
      expect([getState(), show.mock.calls.length]).toEqual([` 1/0, ${asks}, failed`, 0]);
      load$.next(query);
      answer('x', 1);
      expect(getState()).toBe(`x 1/1, ${asks}`);
    },
  );

  it('shows the last page there is in place of one that has gone, and asks for it once', () => {
    const { load$, answer, getState, getAsked } = setUpList();
    load$.next(ask(4));
    answer('', 3);
    answer('c', 3);
    expect([getState(), getAsked()]).toEqual(['c 2/3, asks 2', ['4', '2']]);
    load$.next(ask(4));
    answer('', 3);
    answer('', 3);
    expect(getAsked()).toEqual(['4', '2', '4', '2']);
  });

  it('loads more after the last page that arrived for this very query', () => {
    const { load$, loadMore$, answer, fail, getState, getAsked } = setUpList();
    load$.next(ask(1));
    answer('ab');
    loadMore$.next(ask(1));
    loadMore$.next(ask(1));
    fail();
    loadMore$.next(ask(1));
    answer('cd');
    expect([getState(), getAsked()]).toEqual(['abcd 2/5, asks 2', ['1', '2', '2']]);
    loadMore$.next(ask(1, 'x'));
    answer('x');
    expect(getState()).toBe('x 1/5, asks 1x');
  });

  it('reloads quietly: no word of it, no request abandoned, unchanged rows stay the same', () => {
    const { load$, reloadQuietly$, answer, fail, getState, getAsked, list, show } = setUpList();
    reloadQuietly$.next();
    load$.next(ask(1));
    reloadQuietly$.next();
    answer('ab');
    reloadQuietly$.next();
    reloadQuietly$.next();
    expect([getState(), getAsked()]).toEqual(['ab 1/5, asks 1', ['1', '1']]);
    const [a] = list.get().data;
    answer([{ id: 'a' }, { id: 'b', value: 1 }]);
    expect([list.get().data[0] === a, list.get().data[1]!.value]).toEqual([true, 1]);
    reloadQuietly$.next();
    fail();
    expect([getState(), show.mock.calls.length]).toEqual(['ab 1/5, asks 1', 0]);
  });

  it('takes no answer from before a change: the request is sent anew, as loudly as it was', () => {
    const { load$, renew$, reloadQuietly$, answer, getState, getAsked } = setUpList();
    renew$.next();
    load$.next(ask(1));
    renew$.next();
    expect([getState(), getAsked()]).toEqual([' 1/0, asks 1, loading', ['1', '1']]);
    answer('ab');
    reloadQuietly$.next();
    renew$.next();
    expect([getState(), getAsked().length]).toEqual(['ab 1/5, asks 1', 4]);
    answer('b', 1);
    expect(getState()).toBe('b 1/1, asks 1');
  });

  it.each([
    ['clear', ({ list }: ReturnType<typeof setUpList>) => list.clear()],
    ['the end of the session', () => TestBed.inject(SessionEndService).sessionEnd$.next()],
  ])('shows nothing that comes after %s', (_name, end) => {
    const context = setUpList();
    context.load$.next(ask(1));
    end(context);
    context.answer('ab');
    expect(context.getState()).toBe(' 1/0');
  });
});

it.each([
  ['abcde', 5, [1, 2, 3]],
  ['ab', 2, [1]],
  ['', 0, [1]],
  // Some have gone meanwhile.
  ['ab', 5, [1, 2]],
])('puts the pages of %j together, of which the server counts %i', (ids, total, pages) => {
  const asked: number[] = [];
  const request = requestAllPages(({ meta: { page, pageSize } }: Query) => {
    asked.push(page);
    const start = (page - 1) * pageSize;
    return of<Answer>({
      data: rows(ids.slice(start, start + pageSize)),
      meta: { ...DEFAULT_META, page, pageSize, total },
    });
  });
  let found: Answer | undefined;
  request(ask(1)).subscribe(answer => (found = answer));
  expect([found?.data, asked]).toEqual([rows(ids), pages]);
});

describe('injectDetailsByKey', () => {
  it('loads side by side, keeps what a reload asks for again, and forgets', () => {
    const { options, load$, answer, getAsked } = setUp();
    const details = TestBed.runInInjectionContext(() =>
      injectDetailsByKey({ ...options, getKey: ({ name = '' }) => name }),
    );
    let keys: string[] = [];
    details.state$.subscribe(state => (keys = Object.keys(state)));
    load$.next(ask(1, 'x'));
    answer('ab');
    load$.next(ask(2, 'x'));
    load$.next(ask(1, 'y'));
    answer('c');
    expect([tell(details.get('x')), tell(details.get('y')), keys]).toEqual([
      'ab 1/5, asks 2x, loading',
      'c 1/5, asks 1y',
      ['x', 'y'],
    ]);
    details.keepOnly(['x']);
    load$.next(ask(1, 'y'));
    details.keepOnly(['x']);
    answer('c');
    expect([keys, getAsked()]).toEqual([['x'], ['1x', '2x', '1y', '1y']]);
  });
});
