import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { CURRENTLY_HOLD_KEY } from '@core/device/currently-hold-key';
import { provideDevice } from '@core/device/provide-device';
import { LostAnswerError } from '@core/errors/lost-answer';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { parts, single } from '@data/transactions/transactions.fixture';
import type { Entry } from '@data/transactions/transactions.wire';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { provideTranslateService } from '@ngx-translate/core';
import type { ModalEvent } from '@ui/modal/modal-event';
import { ModalEventAction } from '@ui/modal/modal-event';
import { ModalService } from '@ui/modal/modal.service';
import { Subject } from 'rxjs';
import { issue } from '../item/item.fixture';
import { TransactionListStateService } from '../list/transaction-list-state.service';
import { TransactionPanelsService } from '../panels/transaction-panels.service';
import { TransactionFilterOptionsService } from '../page/transaction-filter-options.service';
import { TransactionsStateService } from '../page/transactions-state.service';
import { TransactionActionsService } from './transaction-actions.service';

const {
  SELECT,
  DESELECT,
  EXCLUDE,
  INCLUDE,
  RESET,
  UNLINK,
  DELETE,
  ADD_TO_SPAM,
  REMOVE_FROM_SPAM,
  UPDATE_ASSETS,
} = TransactionActionType;
const down = { status: 500, statusText: 'Down' };
const notSaved = 'client.transactionNotSaved';
const pair: Entry = {
  linked: {
    id: '5:6',
    type: 'transfer',
    isAutoLinked: false,
    out: single({ id: '5' }),
    in: single({ id: '6' }),
  },
};
const rows: Entry[] = [
  ...['0', '1', '2', '3'].map(id => ({ single: single({ id, isSpam: id === '3' }) })),
  pair,
];

describe('changes of transactions', () => {
  let http: HttpTestingController;
  let page: TransactionsStateService;
  let list: TransactionListStateService;
  let actions: TransactionActionsService;
  let panels: TransactionPanelsService;
  let messages: unknown[];
  let close: () => void;
  const key = vi.fn((): string | null => null);
  const panel = { fromModal$: new Subject<ModalEvent>(), isClosing: false, cancel: vi.fn() };

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideDevice(),
        provideRouter([]),
        { provide: CURRENTLY_HOLD_KEY, useValue: key },
        { provide: ModalService, useValue: { openLazy: () => panel } },
      ],
    });
    TestBed.inject(LocalStorageService).skipSpamInfoWriteEvent$.next(true);
    http = TestBed.inject(HttpTestingController);
    messages = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
    const injector = Injector.create({
      providers: [
        TransactionFilterOptionsService,
        TransactionsStateService,
        TransactionListStateService,
        TransactionPanelsService,
        TransactionActionsService,
      ],
      parent: TestBed.inject(Injector),
    });
    close = () => injector.destroy();
    page = injector.get(TransactionsStateService);
    list = injector.get(TransactionListStateService);
    actions = injector.get(TransactionActionsService);
    panels = injector.get(TransactionPanelsService);
    answer();
  });

  const loads = () => http.match(({ url, method }) => method === 'GET' && url.endsWith('/v1/transactions'));
  const answer = (data = rows) =>
    loads()
      .at(-1)!
      .flush({ ...parts, data });
  const changes = () => http.match(({ method }) => method !== 'GET');
  const click = (event: TransactionActionType, index: number) => {
    const { single: one, linked } = list.entries()[index]!;
    actions.transactionItemClickEvent$.next({
      event,
      transactionId: (one ?? linked).id,
      transactionIndex: index,
    });
  };
  const selected = () => list.entries().flatMap(({ isSelected }, index) => (isSelected ? index : []));

  const text = (name: string) => `transactions.list.snackBar.${name}Success`;
  it.each<[string, () => void, unknown]>([
    ['including', () => click(INCLUDE, 0), { transactionIds: ['0'] }],
    ['excluding', () => click(EXCLUDE, 4), { transactionIds: ['5:6'] }],
    ['reset', () => click(RESET, 1), { transactionIds: ['1'] }],
    ['unlinking', () => click(UNLINK, 4), { transactionIds: ['5', '6'] }],
    ['addToSpam', () => click(ADD_TO_SPAM, 4), { assetIds: ['btc'] }],
    ['removeFromSpam', () => click(REMOVE_FROM_SPAM, 3), expect.anything()],
    [
      'linking',
      () => actions.mergeEvent$.next({ transactionIdA: '0', transactionIdB: '1' }),
      expect.objectContaining({ transactionIdA: '0' }),
    ],
    [
      'relabeled',
      () => actions.relabelEvent$.next({ transactionIds: ['0', '1'], type: 'staking' }),
      { transactionIds: ['0', '1'], type: 'staking' },
    ],
    [
      'updating',
      () =>
        actions.transactionLabelChangedEvent$.next({
          transaction: list.entries()[0]!,
          label: findTransactionLabel('staking')!,
        }),
      { single: { id: '0', type: 'staking' } },
    ],
  ])('%s is told, loads the list again, and never passes a failure for a success', (name, act, body) => {
    click(SELECT, 0);
    act();
    expect(selected()).toEqual([]);
    const [change] = changes();
    expect(change!.request.body ?? {}).toEqual(body);
    change!.flush({ data: { transactionIds: ['0'] } });
    expect([messages.splice(0), loads()]).toEqual([[text(name)], [expect.anything()]]);

    act();
    click(SELECT, 1);
    changes()[0]!.flush({}, down);
    // Another row was ticked since.
    expect([messages.splice(0), loads(), selected()]).toEqual([[notSaved], [], [1]]);

    act();
    close();
    changes()[0]!.flush({}, down);
    expect(messages).toEqual([notSaved]);
  });

  it('tells how a new transaction failed once its panel is closed, and looks for it after a lost answer', () => {
    const { createTransactionEvent$, transactionCreateFailedEvent$ } =
      TestBed.inject(TransactionStateService);
    const request = { payload: {} };
    const create = () => {
      panel.fromModal$.next({ action: ModalEventAction.SUBMIT, data: request });
      createTransactionEvent$.next(request);
      return changes()[0]!;
    };
    panels.add(null);
    create().flush({}, down);
    expect(messages).toEqual([]);
    const late = create();
    panel.fromModal$.next({ action: ModalEventAction.CANCEL });
    late.flush({}, down);
    expect([messages.splice(0), loads()]).toEqual([[notSaved], []]);
    createTransactionEvent$.next(request);
    const error = new LostAnswerError(new HttpErrorResponse({ status: 0 }));
    transactionCreateFailedEvent$.next({ request, error });
    expect([messages, loads()]).toEqual([['client.answerLost'], [expect.anything()]]);
  });

  it('says that a change is under way when its answer takes long', () => {
    vi.useFakeTimers();
    const closed: unknown[] = [];
    TestBed.inject(SnackbarService).closeSnackbar$.subscribe(id => closed.push(id));
    const merge = () => actions.mergeEvent$.next({ transactionIdA: '0', transactionIdB: '1' });
    merge();
    vi.advanceTimersByTime(3000);
    expect(messages).toEqual(['client.saving']);
    changes()[0]!.flush({}, down);
    expect([messages.splice(0), closed]).toEqual([['client.saving', notSaved], ['transaction-updating']]);

    merge();
    changes()[0]!.flush({});
    vi.advanceTimersByTime(1000);
    expect(messages).toEqual([text('linking')]);
    vi.useRealTimers();
  });

  it('leaves a failure to the panel that sent the change, as long as that is open', () => {
    const { transactionUnlinkEvent$ } = TestBed.inject(TransactionStateService);
    const request = { transactionIds: ['5', '6'] };
    const send = () => {
      panel.fromModal$.next({ action: ModalEventAction.SUBMIT, data: request });
      transactionUnlinkEvent$.next(request);
      return changes()[0]!;
    };
    const { single: transaction } = list.entries()[0]!;
    panels.handleIssue({ issue: issue(IssueType.TransactionLoop), transaction: { single: transaction! } });
    send().flush({}, down);
    expect(messages).toEqual([]);
    send().flush({});
    expect(messages.splice(0)).toEqual([text('unlinking')]);
    for (const leave of [
      () => (panel.isClosing = true),
      () => panel.fromModal$.next({ action: ModalEventAction.CANCEL }),
    ]) {
      const last = send();
      leave();
      last.flush({}, down);
      expect(messages.splice(0)).toEqual([notSaved]);
      panel.isClosing = false;
    }
  });

  it('deletes what was confirmed, and asks no longer when the page is left', () => {
    click(SELECT, 0);
    click(SELECT, 2);
    actions.selectionActionEvent$.next(DELETE);
    panel.fromModal$.next({ action: ModalEventAction.CANCEL });
    expect([changes(), selected()]).toEqual([[], [0, 2]]);
    panel.fromModal$.next({ action: ModalEventAction.SUBMIT });
    expect([changes().map(({ request }) => request.body as unknown), selected()]).toEqual([
      [{ transactionIds: ['0', '2'] }],
      [],
    ]);
    close();
    expect(panel.cancel).toHaveBeenCalled();
  });

  it.each([
    ['all', ['0', '5'], text('deleted'), 3],
    ['some', ['5:6'], 'client.notAllDeleted', 4],
    ['none', [], notSaved, 5],
  ])('tells apart whether %s were deleted, and loads what is left', (_, transactionIds, message, left) => {
    TestBed.inject(TransactionStateService).deleteTransactionsEvent$.next(['0', '5:6']);
    changes()[0]!.flush({ transactionIds });
    expect([messages, list.entries().length]).toEqual([[message], left]);
    expect(loads()).not.toEqual([]);
  });

  it('says that a transaction is gone which another device has deleted, and loads what is left', () => {
    TestBed.inject(TransactionStateService).updateTransactionEvent$.next({ single: { id: '0', notes: 'x' } });
    changes()[0]!.flush({}, { status: 404, statusText: 'Gone' });
    expect(messages).toEqual(['client.gone']);
    expect(loads()).not.toEqual([]);
  });

  it('selects single rows, ranges, and all but spam', () => {
    const choose = (event: TransactionActionType, index: number, isRange = false) => {
      key.mockReturnValue(isRange ? 'Shift' : null);
      click(event, index);
      return selected();
    };
    expect(choose(SELECT, 2, true)).toEqual([0, 1, 2]);
    expect(choose(SELECT, 4)).toEqual([0, 1, 2, 4]);
    expect(choose(DESELECT, 1, true)).toEqual([0]);
    list.selectAllTransactionClickedEvent$.next();
    expect([selected(), list.transactionSelectionState()]).toEqual([
      [0, 1, 2, 4],
      DsCheckedState.INTERMEDIATE,
    ]);
    page.reloadPageDataEvent$.next();
    answer(rows.slice(1));
    expect(selected()).toEqual([0, 1, 3]);
    page.paginationChangeEvent$.next({ ...page.meta(), page: 2 });
    // The row clicked last is on the page before.
    answer(rows.slice(2));
    expect([selected(), list.transactionSelectionState()]).toEqual([[], DsCheckedState.UNCHECKED]);
    expect(choose(SELECT, 2, true)).toEqual([2]);
  });

  it('lets nobody select rows that the filter no longer names', () => {
    click(SELECT, 0);
    page.filterChangeEvent$.next({ status: ['spam'] });
    click(SELECT, 1);
    list.selectAllTransactionClickedEvent$.next();
    expect([list.entries().length, selected()]).toEqual([5, []]);
  });

  it('lets people go on selecting while a note is being saved', () => {
    click(SELECT, 0);
    list.transactionUpdateEvent$.next({ linked: { id: '5:6', out: { notes: 'x' }, in: { notes: 'x' } } });
    click(SELECT, 1);
    changes()[0]!.flush({});
    answer();
    expect(selected()).toEqual([0, 1]);
  });

  it('marks a row while a panel is open for it', () => {
    const marks = () => list.entries().map(({ isActive }) => (isActive ? 'a' : ''));
    click(UPDATE_ASSETS, 1);
    TestBed.inject(TransactionStateService).reloadTransactionsEvent$.next();
    answer();
    expect(marks()).toEqual(['', 'a', '', '', '']);
    panel.fromModal$.next({ action: ModalEventAction.CANCEL });
    expect(marks().join('')).toBe('');
  });
});
