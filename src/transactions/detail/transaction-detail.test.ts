import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@core/device/provide-device';
import type { LinkedTransaction, SingleTransaction, TransactionListItem } from '@core/records/transaction';
import type { FailedChange } from '@data/shared/outcomes';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import type { Observable } from 'rxjs';
import { NEVER, Subject } from 'rxjs';
import { pair, single } from '../entry/transactions.fixture';
import type { TransactionDetailTabSelection } from './tab-option';
import { TabOption } from './tab-option';
import { TransactionListItemDetailComponent } from './transaction-list-item-detail.component';

/** A row, as far as its detail is concerned. */
@Component({
  imports: [TransactionListItemDetailComponent],
  template: `
    @if (isOpen()) {
      <transaction-list-item-detail
        [singleTransaction]="single()"
        [linkedTransaction]="linked()"
        [selectedTab]="tab()"
        (tabClicked)="clicked.push($event)"
        (notesChange)="notes.push($event)"
      />
    }
  `,
})
class RowComponent {
  readonly isOpen = signal(true);
  readonly single = signal<SingleTransaction | null>(null);
  readonly linked = signal<LinkedTransaction | null>(null);
  readonly tab = signal(TabOption.Details);
  readonly clicked: TransactionDetailTabSelection[] = [];
  readonly notes: string[] = [];
}

async function render(
  transaction: SingleTransaction | LinkedTransaction,
  stored$: Observable<TransactionListItem> = NEVER,
) {
  const transactionUpdateFailedEvent$ = new Subject<FailedChange<TransactionUpdateRequest>>();
  const updateTransactionEvent$ = new Subject<TransactionUpdateRequest>();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideDevice(),
      { provide: TransactionDataService, useValue: { getStoredTransaction: () => stored$ } },
      {
        provide: TransactionStateService,
        useValue: { transactionUpdateFailedEvent$, updateTransactionEvent$, transactionUpdatedEvent$: NEVER },
      },
    ],
  });
  const fixture = TestBed.createComponent(RowComponent);
  const row = fixture.componentInstance;
  if ('out' in transaction) row.linked.set(transaction);
  else row.single.set(transaction);
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  const field = () => host.querySelector('textarea')!;
  return {
    row,
    host,
    field,
    transactionUpdateFailedEvent$,
    stable: () => fixture.whenStable(),
    destroy: () => fixture.destroy(),
    tabs: () => readTexts(host.querySelector('ui-table-item-tabs')!),
    type: (text: string) => {
      field().value = text;
      field().dispatchEvent(new Event('input'));
    },
    leave: () => field().dispatchEvent(new Event('blur')),
  };
}

describe('the note of an opened transaction', () => {
  it('is saved when it is left after a change, and again after it could not be saved', async () => {
    const { row, type, leave, transactionUpdateFailedEvent$ } = await render(single({ notes: 'old' }));
    leave();
    expect(row.notes).toEqual([]);
    type('new');
    leave();
    leave();
    expect(row.notes).toEqual(['new']);
    const fail = (id: string) =>
      transactionUpdateFailedEvent$.next({ request: { single: { id, notes: 'new' } }, error: '' });
    fail('another');
    leave();
    expect(row.notes).toEqual(['new']);
    fail('a1');
    leave();
    expect(row.notes).toEqual(['new', 'new']);
  });

  it.each<[string, (row: RowComponent, destroy: () => void) => void]>([
    ['the row closes', row => row.isOpen.set(false)],
    ['another tab opens', row => row.tab.set(TabOption.CostBasis)],
    ['the page is left', (_, destroy) => destroy()],
    ['the app is hidden', () => window.dispatchEvent(new Event('pagehide'))],
  ])('is saved when %s', async (_, end) => {
    const { row, type, stable, destroy } = await render(single());
    type('half a thou');
    end(row, destroy);
    await stable();
    expect(row.notes).toEqual(['half a thou']);
  });

  it('stands in its row again when it could not be saved before that was closed', async () => {
    const { row, type, field, stable, transactionUpdateFailedEvent$ } = await render(
      single({ notes: 'old' }),
    );
    type('new');
    row.isOpen.set(false);
    await stable();
    const request = { single: { id: 'a1', notes: row.notes[0]! } };
    transactionUpdateFailedEvent$.next({ request, error: null });
    row.isOpen.set(true);
    await stable();
    expect(field().value).toBe('new');
    row.isOpen.set(false);
    await stable();
    expect(row.notes).toEqual(['new', 'new']);
  });

  it('is the one that is stored, unless something was typed or saved since', async () => {
    const stored$ = new Subject<TransactionListItem>();
    const { row, field, stable, type } = await render(single({ notes: 'old' }), stored$);
    const answer = async (notes: string) => {
      stored$.next({ single: single({ notes }) });
      await stable();
      return field().value;
    };
    expect(await answer('from elsewhere')).toBe('from elsewhere');
    type('typed');
    expect(await answer('later')).toBe('typed');
    row.single.set(single({ notes: 'typed' }));
    await stable();
    expect(await answer('before the save')).toBe('typed');
  });

  it('stays in its field when it was shown as saved and is not', async () => {
    const { row, field, stable, type, leave, transactionUpdateFailedEvent$ } = await render(single());
    type('new');
    leave();
    row.single.set(single({ notes: 'new' }));
    await stable();
    transactionUpdateFailedEvent$.next({ request: { single: { id: 'a1', notes: 'new' } }, error: '' });
    row.single.set(single());
    await stable();
    expect(field().value).toBe('new');
    leave();
    expect(row.notes).toEqual(['new', 'new']);
  });

  it('holds both texts of a pair, so that no edit destroys one', async () => {
    const { field } = await render(pair({ out: { notes: 'sent' }, into: { notes: 'arrived' } }));
    expect(field().value).toBe('sent\narrived');
  });
});

it('offers no ledger of an excluded transaction, and gives way to the details where it was open', async () => {
  const { row, tabs, field, stable } = await render(single());
  const [details, ledger, costBasis] = [
    'client.details',
    'table.transactions.ledgerMode',
    'transactions.list.detail.costBasis',
  ];
  expect(tabs()).toBe(`${details} ${ledger} ${costBasis}`);
  row.tab.set(TabOption.Ledger);
  await stable();
  expect(field()).toBeNull();
  row.single.set(single({ isExcluded: true }));
  await stable();
  expect(tabs()).toBe(`${details} ${costBasis}`);
  expect(field()).not.toBeNull();
});

const hash = '4a5e1e4baab89f3a32518a88c31bc87f';
const edited = (hour: number) => ({ editedAt: new Date(Date.UTC(2025, 3, 1, hour)) });

it.each<[string, Parameters<typeof pair>[0], { hashes: number; mark: string | null; editedAt: string }]>([
  [
    'merged automatically within one chain',
    { out: { txId: hash, ...edited(7) }, into: { txId: hash, ...edited(9) } },
    { hashes: 1, mark: 'A', editedAt: '01.04.2025 09:00:00' },
  ],
  [
    'merged by the user',
    { isAutoLinked: false, out: { txId: hash, ...edited(7) }, into: { txId: `${hash}0` } },
    { hashes: 2, mark: '', editedAt: '01.04.2025 07:00:00' },
  ],
  ['entered as a pair', { out: { linkedOnCreate: true } }, { hashes: 0, mark: null, editedAt: '-' }],
])('shows the details of a pair that was %s', async (_, changes, expected) => {
  const { host } = await render(pair(changes));
  const groups = [...host.querySelectorAll('dl div')];
  const group = (title: string) => groups.find(({ children }) => children[0]?.textContent === title);
  const last = group('transactions.list.detail.lastEdited')!.querySelector('dd')!;
  expect({
    hashes: group('transactions.list.detail.transactionId')?.querySelectorAll('dd').length ?? 0,
    mark: last.querySelector('ui-badge')?.textContent.trim() ?? null,
    editedAt: last.firstChild!.textContent!.trim(),
  }).toEqual(expected);
});
