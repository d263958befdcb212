import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideDevice } from '@core/device/provide-device';
import { GlobalStore } from '@data/store/global-store';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { parts, single } from '@data/transactions/transactions.fixture';
import type { ListParts } from '@data/transactions/transactions.wire';
import { provideTranslateService } from '@ngx-translate/core';
import { TransactionDetailsService } from '../list/transaction-details.service';
import { TransactionFilterOptionsService } from './transaction-filter-options.service';
import { TransactionSortEnum } from './transaction-sorting';
import { TransactionsStateService } from './transactions-state.service';

@Component({
  selector: 'app-page',
  template: '',
  providers: [TransactionsStateService, TransactionFilterOptionsService, TransactionDetailsService],
})
class Page {
  readonly state = inject(TransactionsStateService);
  readonly details = inject(TransactionDetailsService);
}

@Component({ selector: 'app-elsewhere', template: '' })
class Elsewhere {}

const SHOWN = [
  'page',
  'pageSize',
  'sortKey',
  'sortDir',
  'issues',
  'isExcluded',
  'transactionIds',
  'widgetIds',
];
const down = { status: 500, statusText: 'Down' };

describe('transactions page', () => {
  let http: HttpTestingController;
  let harness: RouterTestingHarness;
  let state: TransactionsStateService;
  let details: TransactionDetailsService;

  async function open(url: string) {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.clear();
    window.innerWidth = 1400;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideDevice(),
        provideRouter([
          { path: 'transactions', component: Page },
          { path: 'elsewhere', component: Elsewhere },
        ]),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    harness = await RouterTestingHarness.create();
    ({ state, details } = await harness.navigateByUrl(url, Page));
  }

  /** The loads of both lists since the last look. */
  const take = () =>
    http.match(({ url }) => /\/v1\/(transactions|ledger)$/.test(url)).filter(({ cancelled }) => !cancelled);
  const tell = ({ request: { url, params } }: ReturnType<typeof take>[number]) =>
    [
      url.split('/').at(-1),
      ...SHOWN.filter(key => params.has(key)).map(key => `${key}=${params.get(key)}`),
    ].join(' ');
  const sent = () => take().map(tell);
  const answer = (meta: Partial<ListParts['meta']> = {}, ...ids: string[]) => {
    const [load] = take();
    const told = tell(load!);
    const isLedger = told.startsWith('ledger');
    const rows = ids.map(id =>
      isLedger
        ? {
            id,
            flow: 'in',
            timestamp: '2024-05-01T10:00:00Z',
            assetId: 'btc',
            widgetId: 7,
            transactionId: id,
            transaction: { single: single({ id }) },
          }
        : { single: single({ id }) },
    );
    load!.flush({ ...parts, data: rows, meta: { ...parts.meta, total: 99, ...meta } });
    return told;
  };
  const address = () => TestBed.inject(Location).path().split('?')[1];

  it('opens on what the address names, and leaves the first order to the server', async () => {
    await open('/transactions?transactionIds=t1&status=excluded&tableMode=transactions');
    expect([state.isLoading(), state.isEmpty()]).toEqual([true, false]);
    expect(answer({}, 't1')).toBe('transactions page=1 pageSize=10 isExcluded=true transactionIds=t1');
    expect([state.isLoading(), state.selectedSortMode(), address()]).toEqual([
      false,
      TransactionSortEnum.TIMESTAMP_DESC,
      'status=excluded&transactionIds=t1&tableMode=transactions&sortKey=timestamp&sortDir=DESC',
    ]);
  });

  it('keeps order and page size for both modes, and a place for each until the filter changes', async () => {
    await open('/transactions?status=excluded&status=spam');
    answer();
    state.paginationChangeEvent$.next({ page: 1, pageSize: 20, total: 99 });
    answer({ pageSize: 20 });
    state.sortingSelectionChangedEvent$.next(TransactionSortEnum.VALUE_ASC);
    const sorting = { sortKey: 'value', sortDir: 'ASC' } as const;
    answer({ pageSize: 20, ...sorting });
    const rest = 'pageSize=20 sortKey=value sortDir=ASC';

    // Excluded transactions are not in the ledger: that is another filter.
    state.setLedgerModeEvent$.next(true);
    expect(answer({ pageSize: 20, ...sorting })).toBe(`ledger page=1 ${rest}`);
    expect([state.filter(), address()]).toEqual([
      { status: ['spam'] },
      'status=spam&tableMode=ledger&sortKey=value&sortDir=ASC',
    ]);
    state.paginationChangeEvent$.next({ page: 3, pageSize: 20, total: 99 });
    answer({ page: 3, pageSize: 20, ...sorting });
    state.setLedgerModeEvent$.next(false);
    expect(answer({ pageSize: 20, ...sorting })).toBe(`transactions page=1 ${rest}`);
    state.setLedgerModeEvent$.next(true);
    expect(answer({ page: 3, pageSize: 20, ...sorting })).toBe(`ledger page=3 ${rest}`);
    state.filterChangeEvent$.next({});
    expect(sent()).toEqual([`ledger page=1 ${rest}`]);
  });

  it('drops kinds of issues that were dealt with, not those that another filter hides', async () => {
    await open('/transactions?issue=missingValue&issue=transactionLoop');
    answer({ filters: { issues: { missingValue: 2, transactionLoop: 3 } } });
    state.reloadPageDataEvent$.next();
    answer({ filters: { issues: { missingValue: 0, transactionLoop: 3 } } });
    expect(state.filter()).toEqual({ issue: ['transactionLoop'] });
    const order = 'page=1 pageSize=10 sortKey=timestamp sortDir=DESC';
    expect(answer()).toBe(`transactions ${order} issues=transactionLoop`);

    const narrowed = { issue: ['transactionLoop'], label: ['staking'] } as const;
    state.filterChangeEvent$.next(narrowed);
    answer({ filters: { issues: {} } });
    expect([state.filter(), sent()]).toEqual([narrowed, []]);
  });

  it('follows links and requests from elsewhere', async () => {
    await open('/transactions?transactionIds=t1');
    answer({}, 't1');
    const order = 'page=1 pageSize=10 sortKey=timestamp sortDir=DESC';
    state.detailsIntegrationClickEvent$.next({ widgetId: 7 });
    expect(answer({}, 't1')).toBe(`transactions ${order} widgetIds=7`);
    await harness.navigateByUrl('/transactions?transactionIds=t1');
    expect(answer({}, 't1')).toBe('transactions page=1 pageSize=10 transactionIds=t1');
    await harness.navigateByUrl('/transactions');
    expect([sent(), address()]).toEqual([[], expect.stringContaining('transactionIds=t1')]);

    TestBed.inject(GlobalStore).setTransactionListMetaEvent$.next({
      filter: { integration: 7, issue: [] },
      isLedgerMode: true,
    });
    expect([sent(), state.filter()]).toEqual([[`ledger ${order} widgetIds=7`], { integration: ['7'] }]);
  });

  it('keeps a pair in view that was opened by its id and is unmerged', async () => {
    await open('/transactions?asset=basket_1&transactionIds=5:6');
    answer({}, '5:6');
    TestBed.inject(TransactionStateService).transactionUnlinkedEvent$.next({ transactionIds: ['5', '6'] });
    expect([sent(), address()]).toEqual([
      [expect.stringMatching(/ transactionIds=5,6$/)],
      expect.stringMatching(/^transactionIds=5&transactionIds=6&tableMode/),
    ]);
  });

  it('finds a pair that was unmerged unheard, and looks once', async () => {
    await open('/transactions?asset=basket_1&transactionIds=5:6');
    answer();
    expect(answer()).toMatch(/ transactionIds=5:6,5,6$/);
    expect([sent(), state.isEmpty()]).toEqual([[], true]);
    state.filterChangeEvent$.next({ asset: ['btc'], transactionIds: ['7:8'] });
    answer();
    expect(sent()).toEqual([]);
  });

  it('shows a failure as such, keeps the rows of the same filter, and goes back to their page', async () => {
    await open('/transactions');
    take()[0]!.flush({}, down);
    expect([state.hasFailed(), state.isEmpty(), state.isLoading()]).toEqual([true, false, false]);
    state.reloadPageDataEvent$.next();
    answer({}, 't1');
    state.paginationChangeEvent$.next({ page: 2, pageSize: 10, total: 99 });
    take()[0]!.flush({}, down);
    expect([state.hasFailed(), state.hasRows()]).toEqual([false, true]);
    let isNews: boolean | undefined;
    state.pageAnsweredEvent$.subscribe(({ isNewView }) => (isNews = isNewView));
    state.reloadPageDataEvent$.next();
    expect([answer({}, 't1'), isNews]).toEqual([expect.stringContaining('page=1'), false]);

    state.filterChangeEvent$.next({ status: ['spam'] });
    expect([state.hasRows(), state.isOutdated()]).toEqual([true, true]);
    take()[0]!.flush({}, down);
    expect([state.hasRows(), state.hasFailed()]).toEqual([false, true]);
  });

  it('asks with the next list again for options that failed', async () => {
    await open('/transactions');
    const options = () => http.match(({ url }) => /assets\/search|filterList|taxCategories/.test(url));
    const first = options();
    first.forEach(request => request.flush({}, down));
    answer();
    state.paginationChangeEvent$.next({ page: 2, pageSize: 10, total: 99 });
    const second = options();
    answer({ page: 2 });
    state.paginationChangeEvent$.next({ page: 1, pageSize: 10, total: 99 });
    expect([first.length, second.length, options().length]).toEqual([3, 3, 0]);
  });

  it('renews the details of rows that are still there, and greets nobody with an earlier visit', async () => {
    await open('/transactions?tableMode=ledger');
    answer({}, 't1', 't2');
    ['t1', 't2'].forEach(id => details.detailsLedgerClickEvent$.next(id));
    details.costBasisClickEvent$.next('t1');
    details.costBasisClickEvent$.next('t1');
    const getDetails = () =>
      http
        .match(({ url, params }) => /cost-?basis/i.test(url) || params.has('transactionIds'))
        .map(({ request: { params } }) => params.get('transactionIds') ?? 'cost basis');
    expect(getDetails()).toEqual(['t1', 't2', 'cost basis']);
    const old: (() => void)[] = [];
    TestBed.inject(TransactionStateService).renewalOutcome$.subscribe(({ askAgain, isOld }) => {
      if (isOld) old.push(askAgain);
    });
    state.renewPageDataEvent$.next();
    take()[0]!.flush({}, down);
    old[0]!();
    answer({}, 't1', 't2');
    expect(getDetails(), 'after another try').toEqual(['t1', 't2', 'cost basis']);
    state.reloadPageDataEvent$.next();
    answer({}, 't1');
    expect([getDetails(), Object.keys(details.ledger())]).toEqual([['t1', 'cost basis'], ['t1']]);

    await harness.navigateByUrl('/elsewhere');
    ({ state, details } = await harness.navigateByUrl('/transactions?tableMode=ledger', Page));
    expect([state.hasRows(), state.isLoading(), details.ledger(), details.costBasis()]).toEqual([
      false,
      true,
      {},
      {},
    ]);
  });
});
