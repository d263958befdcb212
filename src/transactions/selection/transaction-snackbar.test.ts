/*
 * Tests the card through the real merge service, from the selection that goes in to the message
 * that comes out, and the menu entries directly through getSelectionActions. The helper open shows
 * a card and returns functions to change the selection, click and read. No translations are
 * loaded, so buttons and labels are found by their translation keys.
 */
import { LiveAnnouncer } from '@angular/cdk/a11y';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { SingleTransaction, TransactionListItem } from '@core/records/transaction';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { provideTranslateService } from '@ngx-translate/core';
import { btc, eur, exchange, pair, single, wallet } from '../entry/transactions.fixture';
import { getSelectionActions } from './selection-offer';
import { TransactionMergeService } from './transaction-merge.service';
import type { TransactionSnackbarMessage } from './transaction-snackbar-ref';

const { Deposit, Withdrawal, Staking, Airdrop, Swap } = TransactionTypeEnum;

/**
 * Builds a transaction with just the sides that are given: the fixture's own are cleared first,
 * and the changes have to come last to put theirs back. The separate amounts are filled from the
 * same values.
 */
function move(id: string, changes: Partial<SingleTransaction>): TransactionListItem {
  const { incoming, outgoing } = changes;
  const amounts = { inAmount: incoming?.amount, outAmount: outgoing?.amount };
  return { single: single({ id, incoming: undefined, outgoing: undefined, ...amounts, ...changes }) };
}
const receive = (id: string, type = Deposit, asset = btc) =>
  move(id, { type, depot: wallet, incoming: { amount: 1, asset } });
const send = (id: string, asset = btc) =>
  move(id, { type: Withdrawal, depot: exchange, outgoing: { amount: 1, asset } });

/**
 * All selections of a test go through one service, so the later ones update the first card. A
 * single subscription therefore sees every message, beginning with INIT.
 */
function open(...first: TransactionListItem[]) {
  TestBed.configureTestingModule({ providers: [provideTranslateService(), TransactionMergeService] });
  const service = TestBed.inject(TransactionMergeService);
  const sent: TransactionSnackbarMessage[] = [];
  const select = (...transactions: TransactionListItem[]) => {
    const card = service.open(transactions);
    TestBed.inject(ApplicationRef).tick();
    return card;
  };
  select(...first).dataStream$.subscribe(message => sent.push(message));
  // Matches part of the text or of the aria-label, as some buttons are icons. Gives undefined if
  // there is no such button, which tests use to show that something is not offered.
  const find = (text: string) =>
    [...document.querySelectorAll<HTMLButtonElement>('.cdk-overlay-container button')].find(button =>
      (button.textContent + (button.ariaLabel ?? '')).includes(text),
    );
  return {
    service,
    select,
    find,
    click(text: string) {
      find(text)!.click();
      TestBed.inject(ApplicationRef).tick();
    },
    getText: () => document.querySelector('transaction-snackbar')?.textContent ?? '',
    // Looks at the last message alone and falls back to its action if it carries no request, so it
    // has to be called right after the click in question.
    getRequest: () => {
      const message = sent.at(-1);
      return message && 'request' in message ? message.request : message?.action;
    },
  };
}

// Silences the log about pairs that do not fit. The void matters: Vitest would call a function
// returned from beforeEach as cleanup, and a spy is one.
beforeEach(() => void vi.spyOn(console, 'debug').mockImplementation(() => undefined));

it('merges two, as what is chosen for them; another pair starts anew', () => {
  const { select, click, getRequest, getText, find } = open(receive('1'));
  expect(find('client.merge')).toBeUndefined();

  select(receive('1'), send('2'));
  click('transaction.modal.label');
  click('label.type.trade');
  // The list was loaded again.
  select(receive('1'), send('2'));
  // Still a trade: the same ids and types make an equal offer, so the choice has survived.
  click('client.merge');
  expect(getRequest()).toEqual({ transactionIdA: '1', transactionIdB: '2', linkedType: 'trade' });

  // The new id changes the offer, and the best type, a transfer, is preselected again.
  select(receive('1'), send('3'));
  expect(getText()).toContain('label.type.transfer');
  // Sending euros and receiving bitcoin cannot be a transfer, so trade moves up to first place
  // without being chosen.
  select(receive('1'), send('3', eur));
  click('client.merge');
  expect(getRequest()).toEqual({ transactionIdA: '1', transactionIdB: '3', linkedType: 'trade' });
});

it('gives several the same label once it is another one', () => {
  const { select, click, find, getRequest, getText } = open(receive('1', Staking), receive('2', Staking));
  // Both have this label already, so there is nothing to change and the button is disabled.
  expect([getText().includes('label.type.staking'), find('client.relabel')?.disabled]).toEqual([true, true]);

  select(receive('1', Staking), receive('2', Airdrop), receive('3'));
  // Three different labels leave none to preselect, so the prompt appears instead, again with a
  // disabled button.
  expect([getText().includes('relabel.update'), find('client.relabel')?.disabled]).toEqual([true, true]);
  click('transaction.modal.label');
  click('label.type.staking');
  click('client.relabel');
  expect(getRequest()).toEqual({ transactionIds: ['1', '2', '3'], type: 'staking' });
});

// Each breaks another condition: more than one direction, a linked pair among them, and a type
// whose own direction does not allow it. The first has three items because a receipt and a
// withdrawal alone would be a pair to merge.
it.each([
  ['labels of both directions', [receive('1'), send('2'), send('3')]],
  ['a pair', [receive('1'), { linked: pair() }]],
  ['an older label', [receive('1', Swap), receive('2', Swap)]],
])('does not relabel %s', (_, selection) =>
  expect(open(...selection).find('client.relabel')).toBeUndefined(),
);

it('comes next after the box that was ticked last, leads on from there, and gives the focus back', () => {
  const box = document.createElement('ds-checkbox');
  box.tabIndex = 0;
  document.body.append(box);
  // Has to have the focus before the card opens, since that is where the card leads back to.
  box.focus();
  const { service, find } = open(receive('1'), send('2'));
  /** Whether the key goes on from what has the focus then. */
  const pressTab = (shiftKey = false) =>
    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', shiftKey, cancelable: true }));

  // False means that the key press was cancelled because the card moved the focus itself.
  expect([pressTab(), document.activeElement]).toEqual([false, find('transaction.modal.label')]);
  expect([pressTab(true), document.activeElement]).toEqual([false, box]);
  pressTab();
  find('action.moreActions')!.focus();
  // From the last button the focus is put back on the box but the key is not cancelled, so the
  // browser goes on from there to what follows the box.
  expect([pressTab(), document.activeElement]).toEqual([true, box]);
  pressTab();
  service.close();
  expect(document.activeElement).toBe(box);
  // The document is shared by the tests of this file, so the box must not stay behind.
  box.remove();
});

it('tells screen readers how many are selected, and leaves with the selection', () => {
  // Spies on the prototype, as the instance is created only when the card asks for it.
  const announce = vi.spyOn(LiveAnnouncer.prototype, 'announce');
  const { service, getText } = open(receive('1'));
  expect(getText()).toContain('select.singular');
  expect(announce.mock.calls).toEqual([['snackbar.transactions.select.singular']]);
  service.close();
  expect(getText()).toBe('');
});

// The expected ids are in the order of the menu. A purchase also has an outgoing side, which rules
// out spam, and a pair with one excluded half still counts as included.
it.each<[string, TransactionListItem[], string[]]>([
  ['two deposits', [receive('1'), receive('2')], ['exclude', 'addToSpam', 'delete']],
  ['a purchase', [receive('1'), { single: single() }], ['exclude', 'delete']],
  [
    'one of them excluded',
    [receive('1'), move('2', { isExcluded: true, incoming: { amount: 1, asset: btc } })],
    ['addToSpam', 'delete'],
  ],
  ['half an excluded pair', [{ linked: pair({ out: { isExcluded: true } }) }], ['exclude', 'delete']],
  ['edited ones', [{ single: single({ hasUserType: true }) }], ['exclude', 'delete', 'reset']],
])('offers for %s what can be done with all', (_, selection, ids) =>
  expect(getSelectionActions(selection).map(({ id }) => id)).toEqual(ids),
);
