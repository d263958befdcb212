import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideDevice } from '@core/device/provide-device';
import type { LinkedTransaction, SingleTransaction } from '@core/records/transaction';
import { IssueTarget, IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { NEVER } from 'rxjs';
import { pair, single } from '../entry/transactions.fixture';
import { issue, leg, oneWay } from './item.fixture';
import type { TransactionListItemBase } from './transaction-list-item-base';
import { TransactionListItemLinkedComponent } from './transaction-list-item-linked.component';
import { TransactionListItemSingleComponent } from './transaction-list-item-single.component';
import { OPENS_ISSUES } from './transaction-list-issue.component';

function render(
  transaction: SingleTransaction | LinkedTransaction,
  inputs: Record<string, unknown> = {},
  width = 1600,
) {
  vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(width);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideDevice(),
      {
        provide: TransactionStateService,
        useValue: {
          transactionUpdateFailedEvent$: NEVER,
          updateTransactionEvent$: NEVER,
          transactionUpdatedEvent$: NEVER,
        },
      },
      { provide: OPENS_ISSUES, useValue: true },
    ],
  });
  const component: Type<TransactionListItemBase> =
    'out' in transaction ? TransactionListItemLinkedComponent : TransactionListItemSingleComponent;
  const fixture = TestBed.createComponent(component);
  Object.entries({ transaction, index: 3, isSpam: false, ...inputs }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  const log: unknown[] = [];
  const item = fixture.componentInstance;
  item.showDetail.subscribe(isOpen => log.push(isOpen ? 'opened' : 'closed'));
  item.transactionItemEvent.subscribe(event => log.push(event));
  item.costBasisClicked.subscribe(id => log.push(`cost basis of ${id}`));
  item.transactionIssueClickEvent.subscribe(({ type }) => log.push(type));
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  return {
    fixture,
    log,
    host,
    click: (selector: string) => {
      host.querySelector<HTMLElement>(selector)!.click();
      fixture.detectChanges();
    },
  };
}

const withFigures = oneWay({ outgoing: leg('BTC', 0.25), taxOutValue: 10, taxOutGain: -3 });

it('opens at its body, and on the cost basis at a tax figure', () => {
  const { click, log } = render(withFigures);
  click('transaction-tax-figures button');
  click('transaction-tax-figures button');
  click('ui-row-header');
  expect(log).toEqual(['opened', 'cost basis of a1', 'cost basis of a1', 'closed']);
});

it.each([
  [DsCheckedState.CHECKED, false, TransactionActionType.SELECT],
  [DsCheckedState.INTERMEDIATE, false, TransactionActionType.DESELECT],
  [DsCheckedState.CHECKED, true, undefined],
])('reports the checkbox state %s, of spam (%s) none', (state, isSpam, event) => {
  const { fixture, log } = render(withFigures, { isSpam });
  const checkbox = fixture.debugElement.query(By.directive(DsCheckboxComponent));
  (checkbox.componentInstance as DsCheckboxComponent).stateChanged.emit(state);
  expect(log).toEqual(event === undefined ? [] : [{ event, transactionId: 'a1', transactionIndex: 3 }]);
});

it.each([
  [false, [IssueType.UnlinkedOutflow, IssueType.MissingValue]],
  [true, []],
])(
  'opens its issues and never its details with them, unless they are disabled: %s',
  (isDisabled, expected) => {
    const issues = [issue(IssueType.MissingValue, IssueTarget.OUTGOING), issue(IssueType.UnlinkedOutflow)];
    const { click, host, log } = render({ ...withFigures, issues }, { isIssuesClickDisabled: isDisabled });
    // In place of the label.
    expect(host.querySelector('transaction-label-badge')).toBeNull();
    click('transaction-list-item-label transaction-list-issue button');
    click('transaction-list-item-asset transaction-list-issue button');
    expect(log).toEqual(expected);
  },
);

it.each([
  ['an outflow', true, oneWay({ outgoing: leg('BTC') })],
  ['a trade', false, single()],
  ['a pair', false, pair()],
])('lets the label of %s be changed: %s', (_, expected, transaction) => {
  const { host } = render(transaction);
  expect(!!host.querySelector('transaction-label-selector-button')).toBe(expected);
});

it.each([390, 1600])('names its button after all it shows but its controls, %i px wide', width => {
  const { host } = render(oneWay({ incoming: leg('BTC', 0.25) }), {}, width);
  const ids = host.querySelector('ui-row-header > button')!.getAttribute('aria-labelledby')!.split(' ');
  const parts = ids.map(id => host.querySelector(`[id="${id}"]`)!);
  expect(parts.flatMap(part => [...part.querySelectorAll('ds-checkbox, button[aria-haspopup]')])).toEqual([]);
  expect(parts.map(({ textContent }) => textContent).join()).toMatch(/2025.*label.*\+ 0.25/s);
});

it.each([
  ['none', pair({ out: { fee: undefined, taxFeeValue: 0, taxFeeGain: 0 } }), '-'],
  [
    'one of the incoming side',
    pair({ out: { fee: undefined, taxFeeValue: 5 }, into: { fee: leg('SOL', 2) } }),
    '- 2.00 SOL 5.00 table.transactions.taxValue',
  ],
  ['one of each', pair({ into: { fee: leg('SOL') } }), '- client.twoAssets'],
])('shows as fee of a pair %s', (_, transaction, expected) => {
  const [, fee] = readTexts(render(transaction).host).split('transaction.list.item.fee ');
  expect(fee).toBe(expected);
});

it('shows what a sale cost and gained beside what went out, and what it brought beside what came in', () => {
  const { host } = render(
    single({
      outgoing: leg('BTC', 0.25),
      incoming: leg('EUR', 13),
      taxOutValue: 10,
      taxOutGain: 3,
      taxInValue: 13,
    }),
  );
  const sides = [...host.querySelectorAll<HTMLElement>('transaction-list-item-asset')].map(readTexts);
  expect(sides).toEqual([
    'Main exchange - 0.25 BTC 10.00 table.transactions.taxCostBasis transaction.list.costBasis.gainLoss: 3.00',
    'Main exchange + 13.00 EUR 13.00 table.transactions.taxValue',
  ]);
});

it('draws on a phone what stands beside the sides above them', () => {
  const { host } = render(withFigures, {}, 390);
  expect(host.querySelector('ui-row-header ds-checkbox')).toBeNull();
  expect(host.querySelectorAll('ds-checkbox')).toHaveLength(1);
});
