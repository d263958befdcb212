import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { FileSaver } from '@core/device/file-saver';
import { environmentRecord } from '@core/environment/environment';
import type { TransactionListItem } from '@core/records/transaction';
import { SessionEndService } from '@core/session/session-end.service';
import { SortingDirection } from '@core/vocabulary/sorting';
import { provideTranslateService } from '@ngx-translate/core';
import { skip } from 'rxjs';
import { LedgerStateService } from '../ledger/ledger-state.service';
import { parts, single } from '../transactions.fixture';
import type { Entry } from '../transactions.wire';
import { TransactionStateService } from './transaction-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/transactions`;
const down = { status: 500, statusText: 'Down' };
const pair: Entry = {
  linked: {
    id: 't2:t3',
    type: 'transfer',
    isAutoLinked: false,
    out: single({ id: 't2', notes: 'out' }),
    in: single({ id: 't3', notes: 'in' }),
  },
};
const page = (data: Entry[] = [{ single: single() }, pair]) => ({ ...parts, data });

describe('TransactionStateService', () => {
  const fileSaver = { save: vi.fn() };
  let http: HttpTestingController;
  let service: TransactionStateService;
  let ledger: LedgerStateService;
  let rows: readonly TransactionListItem[];
  let seen: Record<string, unknown>;
  let events: unknown[];

  beforeEach(() => {
    localStorage.clear();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: FileSaver, useValue: fileSaver },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(TransactionStateService);
    ledger = TestBed.inject(LedgerStateService);
    seen = {};
    events = [];
    service.transactions$.subscribe(value => (rows = value));
    service.transactionsMeta$.subscribe(value => (seen.meta = value));
    service.transactionsLoading$.subscribe(value => (seen.loading = value));
    service.transactionsError$.subscribe(value => (seen.error = value));
    service.transactionsNeedRefresh$.subscribe(value => (seen.needRefresh = value));
    service.transactionsWithIssues$.subscribe(value => (seen.withIssues = value));
    service.transactionsCostBasis$.subscribe(value => (seen.costBasis = value));
    ledger.ledger$.subscribe(value => (seen.ledger = value));
  });

  const expectOne = (method: string, path = ''): TestRequest =>
    http.expectOne(request => request.method === method && request.url === url + path);
  const load = (options: object = {}, pageSize = 20): TestRequest => {
    service.loadTransactionsEvent$.next({ meta: { page: 1, pageSize }, filter: {}, ...options });
    return http.match(request => request.url === url).at(-1)!;
  };
  const storedPageSize = () => TestBed.inject(LocalStorageService).getTransactionStorage().tablePageSize;

  it('shows a page, counts issues with it and remembers the page size', () => {
    service.setTransactionsAsRefreshable$.next();
    const request = load();
    expect(seen).toMatchObject({ loading: true, needRefresh: true });
    request.flush(page());
    expectOne('GET', '/issueCount').flush({
      data: { transactionsWithIssues: 3, totalNumberOfTransactions: 9 },
    });
    expect(rows).toMatchObject([{ single: { id: 't1' } }, { linked: { id: 't2:t3' } }]);
    expect(seen).toMatchObject({ loading: false, needRefresh: false, withIssues: 3, meta: { pageSize: 10 } });
    expect(storedPageSize()).toBe(20);
  });

  it('waits for the issues of the ledger where that is shown', () => {
    service.setTransactionsAsRefreshable$.next();
    ledger.loadLedgerItemsEvent$.next({ meta: { page: 1, pageSize: 20 }, filter: {} });
    expect(seen.needRefresh).toBe(true);
    http.match(({ url: address }) => address.endsWith('/ledger'))[0]!.flush({}, down);
    expect(seen.needRefresh).toBe(false);
  });

  it('lends the list to other views without touching its paging', () => {
    load().flush(page());
    service.updateSortSelectionEvent$.next({ sortDir: SortingDirection.ASCENDING, sortKey: 'value' });
    load({ skipPersistingMeta: true }, 4).flush({ ...page([]), meta: { ...parts.meta, pageSize: 4 } });
    expect(rows).toEqual([]);
    expect(seen.meta).toMatchObject({ pageSize: 10, sortDir: 'ASC', sortKey: 'value' });
    expect(storedPageSize()).toBe(20);
  });

  it('keeps the rows when a load fails, also when the answer cannot be read, and tells of reloads only', () => {
    service.reloadTransactionsSuccessEvent$.subscribe(() => events.push('reloaded'));
    load().flush(page());
    load({ isReload: true }).flush({}, down);
    expect(seen).toMatchObject({ loading: false, error: { status: 500 } });
    load({ isReload: true }).flush({ ...page(), widgets: [] });
    expect(seen.error).toBeInstanceOf(Error);
    expect([rows.length, events.length]).toEqual([2, 0]);
    load({ isReload: true }).flush(page([]));
    expect([rows.length, events.length, seen.error]).toEqual([0, 1, null]);
  });

  describe('updates', () => {
    beforeEach(() => {
      load().flush(page());
      service.transactionUpdatedEvent$.subscribe(request => events.push(request));
      service.transactionUpdateFailedEvent$.subscribe(failure => events.push(failure));
    });

    it('sends a gift without its direction, which the row keeps', () => {
      const request = { single: { id: 't1', type: 'giftInflow' } } as const;
      service.updateTransactionEvent$.next(request);
      const sent = expectOne('PATCH', '/t1');
      expect(sent.request.body).toEqual({ single: { id: 't1', type: 'gift' } });
      sent.flush(null);
      expect(rows[0]).toMatchObject({ single: { type: 'giftInflow', notes: '' } });
      expect(events).toEqual([request]);
    });

    it('shows a new label at once, where the issue stood that there was none', () => {
      const issues = (['unlinkedInflow', 'transactionLoop'] as const).map(type => ({
        id: type,
        type,
        data: {},
      }));
      load().flush(page([{ single: single({ issues }) }]));
      service.updateTransactionEvent$.next({ single: { id: 't1', notes: 'a' } });
      expect(rows[0]!.single!.issues).toHaveLength(2);
      service.updateTransactionEvent$.next({ single: { id: 't1', type: 'staking' } });
      expect(rows[0]).toMatchObject({ single: { type: 'staking', issues: [{ type: 'transactionLoop' }] } });
    });

    it('changes only the notes that were sent, and reloads the ledger of the transaction if it was opened', () => {
      ledger.loadOneTransactionLedgerEvent$.next('t2:t3');
      http.match(({ url: address }) => address.endsWith('/ledger'));
      service.updateTransactionEvent$.next({ linked: { id: 't2:t3', out: { notes: 'new' }, in: {} } });
      expectOne('PATCH', '/t2:t3').flush(null);
      expect(rows[1]).toMatchObject({ linked: { out: { notes: 'new' }, in: { notes: 'in' } } });
      const [reload, ...others] = http.match(({ url: address }) => address.endsWith('/ledger'));
      expect(reload!.request.params.get('transactionIds')).toBe('t2:t3');
      expect(others).toEqual([]);
    });

    it('sends changes of a pair and its singles one after the other', () => {
      const saving = { linked: { id: 't2:t3', out: { outAmount: 1 }, in: { inAmount: 1 } } };
      service.updateTransactionEvent$.next(saving);
      service.updateTransactionEvent$.next({
        linked: { id: 't2:t3', out: { notes: 'a' }, in: { notes: 'a' } },
      });
      service.excludeTransactionsEvent$.next(['t3']);
      expectOne('PATCH', '/t2:t3').flush(null);
      expect(events).toEqual([saving]);
      http.expectNone(`${url}/exclude`);
      expectOne('PATCH', '/t2:t3').flush(null);
      expectOne('PATCH', '/exclude');
    });

    it('applies quick changes of two rows, and tells which one failed', () => {
      const failing = { single: { id: 't1', notes: 'a' } };
      const converting = { linked: { id: 't9', out: {}, in: {} }, isConvert: true };
      service.updateTransactionEvent$.next({ single: { id: 't1', type: 'lost' } });
      service.updateTransactionEvent$.next(failing);
      service.updateTransactionEvent$.next(converting);
      expectOne('POST', '/t9').flush(null);
      expectOne('PATCH', '/t1').flush(null);
      expectOne('PATCH', '/t1').flush({ message: 'Too long' }, down);
      expect(rows[0]).toMatchObject({ single: { type: 'lost', notes: '' } });
      expect(events).toEqual([
        converting,
        { single: { id: 't1', type: 'lost' } },
        { request: failing, error: expect.objectContaining({ status: 500 }) },
      ]);
    });
  });

  const ids = ['t1', 't2'];
  const link = { transactionIdA: 't1', transactionIdB: 't2' };
  const relabel = { transactionIds: ids, type: 'giftOutflow' } as const;
  const creation = { payload: {} };
  const changed = { data: { transactionIds: ['t1'] } };

  // Each change: its event, what is sent, the answer, what the two outcome events carry.
  it.each([
    [
      'createTransaction',
      'transactionCreated',
      'transactionCreate',
      creation,
      'POST',
      '',
      {},
      null,
      creation,
    ],
    [
      'excludeTransactions',
      'transactionExcluded',
      'transactionExclude',
      ids,
      'PATCH',
      '/exclude',
      { transactionIds: ids },
      changed,
      ids,
    ],
    [
      'includeTransactions',
      'transactionIncluded',
      'transactionInclude',
      ids,
      'PATCH',
      '/include',
      { transactionIds: ids },
      changed,
      ids,
    ],
    [
      'deleteTransactions',
      'transactionDeleted',
      'transactionDelete',
      ids,
      'DELETE',
      '',
      { transactionIds: ids },
      { transactionIds: ids },
      ids,
    ],
    [
      'transactionLink',
      'transactionLinked',
      'transactionLink',
      link,
      'POST',
      '/link',
      { ...link, linkedType: 'transfer' },
      null,
      link,
    ],
    [
      'transactionUnlink',
      'transactionUnlinked',
      'transactionUnlink',
      { transactionIds: ids },
      'POST',
      '/unlink',
      { transactionIds: ids },
      null,
      { transactionIds: ids },
    ],
    [
      'transactionReset',
      'transactionResetSuccess',
      'transactionReset',
      ids,
      'POST',
      '/reset',
      { transactionIds: ids },
      changed,
      ids,
    ],
    [
      'transactionsRelabel',
      'transactionsRelabelSuccess',
      'transactionsRelabel',
      relabel,
      'POST',
      '/label',
      relabel,
      null,
      relabel,
    ],
  ] as const)(
    '%s: reports how it ended, and serves the next one after a failure',
    (name, success, failure, request, method, path, body, answer, outcome) => {
      const getSubject = (event: string) =>
        Reflect.get(service, `${event}Event$`) as typeof service.excludeTransactionsEvent$;
      getSubject(success).subscribe(value => events.push(value));
      getSubject(`${failure}Failed`).subscribe(value => events.push(value));
      getSubject(name).next(request as never);
      expectOne(method, path).flush({}, down);
      getSubject(name).next(request as never);
      const sent = expectOne(method, path);
      expect(sent.request.body).toEqual(body);
      sent.flush(answer);
      expect(events).toEqual([{ request, error: expect.objectContaining({ status: 500 }) }, outcome]);
    },
  );

  it('forgets the details of rows that are gone, and all rows when the page closes', () => {
    load().flush(page());
    ids.forEach(id => {
      service.transactionLoadCostBasisEvent$.next(id);
      ledger.loadOneTransactionLedgerEvent$.next(id);
    });
    service.keepTransactionDetailsEvent$.next({ ids: ['t2'] });
    expect([seen.costBasis, seen.ledger].map(details => Object.keys(details!))).toEqual([['t2'], ['t2']]);
    service.clearTransactionsEvent$.next();
    expect([rows, seen.loading]).toEqual([[], true]);
  });

  it('saves the values that were entered last, and none before the first', () => {
    service.submitAssetUpdateValueSuccessEvent$.subscribe(value => events.push(value));
    service.submitAssetUpdateValueChangesEvent$.next();
    http.expectNone(`${url}/customRates`);
    service.assetUpdateValueChangeEvent$.next({ t1: { in: 1 } });
    service.assetUpdateValueChangeEvent$.next({ t1: { in: 2 } });
    service.submitAssetUpdateValueChangesEvent$.next();
    expectOne('PUT', '/customRates').flush(null);
    expect(events).toEqual([{ t1: { in: 2 } }]);
  });

  it('exports the whole list as a file', async () => {
    service.transactionsDownloadedForFilterEvent$.subscribe(value => events.push(value));
    service.transactionsDownloadFailedForFilterEvent$.subscribe(failure => events.push(failure));
    let isRunning = false;
    service.isExportRunning$.subscribe(value => (isRunning = value));
    const request = { meta: { page: 2, pageSize: 10 }, filter: { label: 'trade' } } as const;
    service.transactionsDownloadForFilterEvent$.next(request);
    const refusal = Object.assign(new Blob(), { text: () => Promise.resolve('') });
    expectOne('GET', '/export').flush(refusal, down);
    await vi.waitUntil(() => events.length);
    service.transactionsDownloadForFilterEvent$.next(request);
    const sent = expectOne('GET', '/export');
    expect(sent.request.params.keys()).toEqual(['hasCustomRates', 'isSpam', 'hasUserNotes', 'types']);
    expect(isRunning).toBe(true);
    const blob = new Blob(['a']);
    fileSaver.save.mockResolvedValueOnce(true);
    sent.flush(blob);
    expect(fileSaver.save.mock.calls).toEqual([[{ blob, name: 'Transactions.csv' }]]);
    await vi.waitUntil(() => !isRunning);
    // A share sheet that is closed again ends the export as well.
    service.transactionsDownloadForFilterEvent$.next(request);
    fileSaver.save.mockResolvedValueOnce(false);
    expectOne('GET', '/export').flush(blob);
    await vi.waitUntil(() => !isRunning);
    expect(events).toEqual([{ request, error: expect.objectContaining({ status: 500 }) }, request]);
  });

  it('loads the cost basis of several transactions side by side, also when a change of state asks for them', () => {
    service.transactions$
      .pipe(skip(1))
      .subscribe(() => ids.forEach(id => service.transactionLoadCostBasisEvent$.next(id)));
    load().flush(page());
    expectOne('GET', '/t2/costBasis').flush({
      data: [{ id: 't2', flow: 'in', assetId: 'btc', taxable: true }],
    });
    expectOne('GET', '/t1/costBasis').flush({}, down);
    expect(seen.costBasis).toMatchObject({
      t1: { data: [], loading: false, error: { status: 500 } },
      t2: { data: [{ transactionId: 't2' }], loading: false },
    });
  });

  it('leaves nothing to the next person', () => {
    load().flush(page());
    expectOne('GET', '/issueCount').flush({
      data: { transactionsWithIssues: 3, totalNumberOfTransactions: 9 },
    });
    service.transactionLoadCostBasisEvent$.next('t1');
    ledger.loadOneTransactionLedgerEvent$.next('t1');
    service.assetUpdateValueChangeEvent$.next({ t1: { in: 2 } });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(rows).toEqual([]);
    expect(seen).toMatchObject({ withIssues: null, costBasis: {}, ledger: {}, meta: { total: 0 } });
    service.submitAssetUpdateValueChangesEvent$.next();
    http.expectNone(`${url}/customRates`);
  });
});
