import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { CostBasisItem } from '@core/records/cost-basis-item';
import { SharedTransactionCostBasisResponseFlow as Flow } from '@core/vocabulary/transactions';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { btc } from '../entry/transactions.fixture';
import { findCostBasisLabelKey } from './cost-basis-label';
import { received, sale } from './cost-basis.fixture';
import { TransactionListItemDetailCostBasisComponent } from './transaction-list-item-detail-cost-basis.component';

async function render(start: CostBasisItem[]) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const items = signal(start);
  const loading = signal(false);
  const hasError = signal(false);
  const refreshed = vi.fn();
  const fixture = TestBed.createComponent(TransactionListItemDetailCostBasisComponent, {
    bindings: [
      inputBinding('items', items),
      inputBinding('loading', loading),
      inputBinding('hasError', hasError),
      inputBinding('assets', () => [btc]),
      outputBinding('refresh', refreshed),
    ],
  });
  const host = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  const click = async (button: HTMLElement | undefined) => {
    button!.click();
    await fixture.whenStable();
  };
  return {
    items,
    loading,
    hasError,
    refreshed,
    host,
    fixture,
    toggle: (index: number) =>
      click([...host.querySelectorAll<HTMLElement>('button[aria-expanded]')].at(index)),
    turnPage: () => click([...host.querySelectorAll<HTMLElement>('ui-page-buttons button')].at(2)),
    click,
    /** The months of the purchases under each movement; "|" begins a movement. */
    show: async () => {
      await fixture.whenStable();
      const rows = [...host.querySelectorAll('tr[transaction-list-item-detail-cost-basis-item]')];
      return rows
        .map(row => (row.querySelector('button') ? '|' : /\.(\d\d)\.2023/.exec(row.textContent)?.[1]))
        .join(' ');
    },
  };
}

it('opens one movement at a time into pages of its purchases, and keeps it open over a reload', async () => {
  const { items, loading, host, toggle, turnPage, show } = await render([sale(1, 7), sale(2, 5)]);
  expect(await show()).toBe('| |');
  await toggle(0);
  expect(await show()).toBe('| 01 02 03 04 05 |');
  await turnPage();
  expect(await show()).toBe('| 06 07 |');

  loading.set(true);
  expect(await show()).toBe('');
  items.set([sale(1, 8), sale(2, 5)]);
  loading.set(false);
  expect(await show()).toBe('| 06 07 08 |');
  items.set([sale(1, 4), sale(2, 5)]);
  expect(await show()).toBe('| 01 02 03 04 |');

  await toggle(1);
  expect(await show()).toBe('| | 01 02 03 04 05');
  expect(host.querySelector('ui-list-pagination')).toBeNull();
  await toggle(1);
  expect(await show()).toBe('| |');
});

it('tells how something was reckoned that has no time, and leaves out what nobody knows', async () => {
  const { host } = await render([received]);
  expect(readTexts(host.querySelector('tbody')!)).toBe(
    'FIFO client.ledgerLabel.Receive 10,857.68 - - - - - 0.00',
  );
});

it.each([
  ['Fee', Flow.FEE, 'client.ledgerLabel.Fee'],
  ['Margin trading fee', Flow.OUT, 'transaction.label.type.marginFee'],
  ['Gift', Flow.IN, 'transaction.label.type.giftInflow'],
  ['Gebühr', Flow.FEE, undefined],
  [undefined, Flow.IN, undefined],
])('reads the label "%s" of the flow "%s" in the language of the user', (label, flow, key) =>
  expect(findCostBasisLabelKey({ label, flow })).toBe(key),
);

it('tells a failed load from a transaction without cost basis', async () => {
  const { host, hasError, refreshed, fixture, click } = await render([]);
  expect(readTexts(host)).toBe('transaction.list.costBasis.emptyList');
  hasError.set(true);
  await fixture.whenStable();
  expect(readTexts(host)).not.toContain('emptyList');
  await click(host.querySelector('button')!);
  expect(refreshed).toHaveBeenCalledOnce();
});
