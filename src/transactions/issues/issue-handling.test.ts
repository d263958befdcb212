import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@core/device/provide-device';
import { LostAnswerError } from '@core/errors/lost-answer';
import { LocalizationService } from '@core/localisation/localization.service';
import type { LedgerItem } from '@core/records/ledger-item';
import type { TransactionListItem } from '@core/records/transaction';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { IssueTarget, IssueType } from '@core/vocabulary/transaction-issues';
import { LedgerFlow } from '@core/vocabulary/transactions';
import { GlobalStore } from '@data/store/global-store';
import { LedgerDataService } from '@data/transactions/ledger/ledger-data.service';
import type { CreateTransactionEvent } from '@data/transactions/list/transaction-changes';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalEventAction } from '@ui/modal/modal-event';
import { ModalService } from '@ui/modal/modal.service';
import { Subject, of } from 'rxjs';
import { eur, ledgerItem, pair, single, wallet } from '../entry/transactions.fixture';
import { issue, leg, oneWay } from '../item/item.fixture';
import type { TransactionIssueHandlingRequest } from '../panels/transaction-panels';
import { TransactionIssueHandlingComponent } from './transaction-issue-handling.component';

const missingHistory: TransactionIssueHandlingRequest = {
  issue: {
    ...issue(IssueType.MissingHistory, IssueTarget.OUTGOING),
    missingHistory: [{ assetId: 'LINK', missingAmount: 0.5 }],
  },
  transaction: { single: oneWay({ outgoing: leg('LINK') }) },
};

describe('the panel of an issue', () => {
  const create$ = new Subject<CreateTransactionEvent>();
  const created$ = new Subject<CreateTransactionEvent>();
  const createFailed$ = new Subject<{ request: CreateTransactionEvent; error: unknown }>();
  const unlink$ = new Subject<{ transactionIds: string[] }>();
  const reload$ = new Subject<void>();
  let sent: CreateTransactionEvent[];
  let log: unknown[];
  let stored: TransactionListItem | null;
  let syncingId: number | null;
  let ledgers: Subject<LedgerItem[]>[];
  create$.subscribe(event => sent.push(event));
  reload$.subscribe(() => log.push('reload'));

  beforeEach(() => {
    sent = [];
    log = [];
    syncingId = null;
    ledgers = [];
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideDevice(),
        {
          provide: TransactionDataService,
          useValue: { getPriceByBasket: () => of({ price: 300 }), getStoredTransaction: () => of(stored) },
        },
        {
          provide: LedgerDataService,
          useValue: { getTransactionLedger: () => ledgers[ledgers.push(new Subject()) - 1] },
        },
        {
          provide: GlobalStore,
          useValue: {
            startCalculationEvent$: { next: () => log.push('calculation') },
            setTransactionListMetaEvent$: { next: () => log.push('ledger') },
            groupedIntegrations$: of([
              { id: 5, children: [{ id: missingHistory.transaction.single!.depot.widgetId }] },
            ]),
            getEditIntegrationDialogDataByWidgetId: (id: number) =>
              of({ integration: { isSyncing: id === syncingId } }),
          },
        },
        {
          provide: TransactionStateService,
          useValue: {
            setTransactionsAsRefreshable$: new Subject(),
            reloadTransactionsEvent$: reload$,
            createTransactionEvent$: create$,
            transactionCreatedEvent$: created$,
            transactionCreateFailedEvent$: createFailed$,
            transactionUnlinkEvent$: unlink$,
            transactionUnlinkedEvent$: unlink$,
            transactionUnlinkFailedEvent$: new Subject(),
          },
        },
      ],
    });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', eur);
  });

  const withIssue = ({ issue: own, transaction }: TransactionIssueHandlingRequest): TransactionListItem =>
    transaction.linked
      ? { linked: { ...transaction.linked, issues: [own] } }
      : { single: { ...transaction.single, issues: [own] } };

  async function open(request: TransactionIssueHandlingRequest, held: typeof stored = withIssue(request)) {
    stored = held;
    const ref = TestBed.inject(ModalService).open(TransactionIssueHandlingComponent, request);
    ref.fromModal$.subscribe(({ action, data }) => log.push(data ?? action));
    const panel = ref.overlay.overlayElement;
    const settle = () => new Promise(resolve => setTimeout(resolve, 250));
    // The market's price comes after a moment.
    TestBed.tick();
    await settle();
    TestBed.tick();
    return {
      panel,
      settle,
      click: (text: string) => {
        [...panel.querySelectorAll('button')].find(button => button.textContent.includes(text))!.click();
        TestBed.tick();
      },
    };
  }

  it('balances once, says what failed, and calculates anew before it closes', async () => {
    const { panel, click, settle } = await open(missingHistory);
    expect(panel.textContent).toContain('150.00 EUR');
    click('createBalancing');
    expect(panel.textContent).not.toContain('createBalancing');
    createFailed$.next({ request: sent[0]!, error: { error: { message: 'Too early' } } });
    TestBed.tick();
    expect(panel.textContent).toContain('Too early');
    await settle();
    TestBed.tick();
    click('createBalancing');
    created$.next({ ...sent[1]! });
    expect(log.splice(0)).toEqual(sent);
    created$.next(sent[1]!);
    await settle();
    expect(log).toEqual(['calculation', ModalEventAction.CLOSE]);
  });

  it('balances once also when it was closed before the answer, and opened again', async () => {
    const { click, settle } = await open(missingHistory);
    click('createBalancing');
    click('action.cancel');
    await settle();
    const again = await open(missingHistory);
    again.click('createBalancing');
    created$.next(sent[0]!);
    await settle();
    expect(sent).toHaveLength(1);
    const [request] = sent;
    expect(log).toEqual([request, ModalEventAction.CANCEL, request, 'calculation', ModalEventAction.CLOSE]);
  });

  it('balances nothing in a wallet whose integration syncs', async () => {
    syncingId = 5;
    const { click } = await open(missingHistory);
    click('createBalancing');
    expect(sent).toEqual([]);
  });

  it('offers no balance while it is not known which side of a pair lacks its fee', async () => {
    const fee = leg('LINK');
    const { issue: own } = missingHistory;
    const { panel, click, settle } = await open({
      issue: { ...own, target: IssueTarget.FEE },
      transaction: { linked: pair({ out: { fee }, into: { fee } }) },
    });
    expect(panel.textContent).not.toContain('createBalancing');
    ledgers[0]!.error('down');
    TestBed.tick();
    expect(panel.textContent).not.toContain('createBalancing');
    click('action.refresh');
    ledgers[1]!.next([
      ledgerItem({ flow: LedgerFlow.FEE, asset: fee.asset, integration: wallet, diff: -1, balance: -0.5 }),
    ]);
    TestBed.tick();
    await settle();
    click('createBalancing');
    expect(sent[0]!.payload.single).toMatchObject({ widgetId: '2' });
  });

  it('balances what is missing by now, and nothing twice after a lost answer', async () => {
    const changed = { ...missingHistory.issue, missingHistory: [{ assetId: 'LINK', missingAmount: 0.2 }] };
    const { click, settle } = await open(missingHistory, withIssue({ ...missingHistory, issue: changed }));
    click('createBalancing');
    expect(sent[0]!.payload.single).toMatchObject({ inAmount: 0.2 });
    stored = missingHistory.transaction;
    createFailed$.next({ request: sent[0]!, error: new LostAnswerError(new HttpErrorResponse({})) });
    await settle();
    expect(log).toEqual([sent[0], 'reload', ModalEventAction.CANCEL]);
  });

  it.each([
    ['issue', missingHistory.transaction],
    ['transaction', null],
  ])('says that the %s is gone', async (_, held) => {
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
    const { settle } = await open(missingHistory, held);
    await settle();
    expect([messages, log]).toEqual([['client.gone'], ['reload', ModalEventAction.CANCEL]]);
  });

  it('ends where a change fails since the transaction is gone, not where the server misses something else', async () => {
    const { click, settle } = await open(missingHistory);
    const error = new HttpErrorResponse({ status: 404 });
    click('createBalancing');
    createFailed$.next({ request: sent[0]!, error });
    await settle();
    expect(log.splice(0)).toEqual([sent[0]]);
    TestBed.tick();
    click('createBalancing');
    stored = null;
    createFailed$.next({ request: sent[1]!, error });
    await settle();
    expect(log).toEqual([sent[1], 'reload', ModalEventAction.CANCEL]);
  });

  it('leaves it to the page to say so once it is closed', async () => {
    const { click, settle } = await open(missingHistory);
    click('createBalancing');
    click('action.cancel');
    stored = null;
    createFailed$.next({ request: sent[0]!, error: new HttpErrorResponse({ status: 404 }) });
    await settle();
    expect(log).toEqual([sent[0], ModalEventAction.CANCEL]);
  });

  it('leads to the ledger, but not from there', async () => {
    const { click, settle } = await open(missingHistory);
    click('ledgerModeButton');
    await settle();
    expect(log).toEqual(['ledger', ModalEventAction.CLOSE]);
    const { panel } = await open({ ...missingHistory, isLedgerMode: true });
    expect(panel.textContent).toContain('createBalancing');
    expect(panel.textContent).not.toContain('ledgerModeButton');
  });

  it.each([
    ['what it names', ['7', '8']],
    ['the two sides, where it names none', []],
  ])('unmerges of a loop %s', async (_, transactionIds) => {
    const unlinked: unknown[] = [];
    const subscription = unlink$.subscribe(request => unlinked.push(request));
    const loop = { ...issue(IssueType.TransactionLoop), data: { transactionIds } };
    const { click } = await open({ issue: loop, transaction: { linked: pair() } });
    click('transactionLoop.action');
    subscription.unsubscribe();
    expect(unlinked).toEqual([{ transactionIds: transactionIds.length ? transactionIds : ['a1', 'b2'] }]);
  });

  it.each([
    ['what came in', { incoming: leg('LINK') }, true, false],
    ['what went out', { outgoing: leg('LINK') }, false, true],
    ['what moved both ways', { incoming: leg('LINK'), outgoing: leg('ETH') }, false, false],
  ])('offers the labels of %s', async (_, legs, hasInflow, hasOutflow) => {
    const { click, panel } = await open({
      issue: issue(IssueType.UnlinkedInflow),
      transaction: { single: single({ ...oneWay(legs) }) },
    });
    panel.querySelector<HTMLElement>('transaction-label-picker div')!.click();
    TestBed.tick();
    const list = document.querySelector('transaction-label-list')!.textContent;
    expect([list.includes('type.staking'), list.includes('type.lost'), list.includes('type.trade')]).toEqual([
      hasInflow,
      hasOutflow,
      false,
    ]);
    click('action.cancel');
  });
});
