/*
 * Drives the filter bar from outside: inputs go in through the fixture, choices are emitted by the
 * child filters, and what the bar reports is collected in a list. Time is faked, so a choice
 * counts as pending until settle or set moves the clock on. Several choices made before that are
 * expected to end up in one report. Translations are not loaded, hence the expected texts are raw
 * keys, cut to 13 characters and three dots when longer than 16.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { provideTranslateService } from '@ngx-translate/core';
import { FilterComponent } from '@ui/filter/filter.component';
import { TableMode } from '../page/table-mode';
import { TransactionFilterBarComponent } from './transaction-filter-bar.component';

/**
 * The id is a number, yet the reports are expected to hold it as the string '7'.
 */
const integrations = new Map([['Wallets', [{ id: 7, label: 'Wallet', state: DsCheckedState.UNCHECKED }]]]);

/**
 * Call it once per test, because TestBed can't be configured again after a component was created.
 */
function render(inputs: object) {
  // Has to come before the component is created, or timers started by it would run on the real
  // clock.
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(TransactionFilterBarComponent);
  const reported: object[] = [];
  fixture.componentInstance.filterChange.subscribe(filter => reported.push(filter));
  // The first pass hands new inputs on, 200 ms then let waiting timers fire, and the second pass
  // renders what they changed.
  const settle = () => {
    fixture.detectChanges();
    vi.advanceTimersByTime(200);
    fixture.detectChanges();
  };
  // Settles as well, so it also lets a pending choice be reported.
  const set = (values: object) => {
    Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    settle();
  };
  // Searches anew on each call. The dot makes 'asset' match 'transactions.list.filter.asset' by
  // its whole last part. A title that no filter has throws at the first access to the element.
  const get = (title: string) => {
    const filters = fixture.debugElement.queryAll(By.directive(FilterComponent));
    const element = filters.find(({ componentInstance }) =>
      (componentInstance as FilterComponent).title().endsWith(`.${title}`),
    )!;
    return {
      text: element.nativeElement as HTMLElement,
      filter: element.componentInstance as FilterComponent,
    };
  };
  // Comes after the subscription, so that a report caused by the first inputs would be noticed
  // too.
  set(inputs);
  return {
    reported,
    set,
    settle,
    // Without ids it emits an empty list, which clears the filter. It doesn't settle, so choices
    // can pile up.
    choose: (title: string, ...ids: string[]) => get(title).filter.filterChange.emit(ids),
    getText: (title: string) => get(title).text.textContent.trim(),
    getOptions: (title: string) =>
      get(title)
        .filter.items()
        ?.options.map(({ id, count }) => [id, count]),
    isLocked: () => get('taxCategory').filter.isLocked(),
  };
}

afterEach(() => vi.useRealTimers());

// A choice undone before the clock moves reports nothing, nor does the same filter arriving as
// lists instead of single values. Later, reordering the labels and clearing the status together
// give one more report. The expected reports no longer hold transactionIds.
it('shows the filter in force, and reports the whole one that is to take its place', () => {
  const { reported, choose, settle, set, getText } = render({
    prefilledFilter: { transactionIds: ['1'], status: 'spam', integration: 7 },
  });
  // Its options come later.
  set({ integrations });
  expect([getText('status'), getText('depot')]).toEqual(['table.transac...', 'Wallet']);

  choose('serviceSource', 'core');
  choose('serviceSource');
  settle();
  set({ prefilledFilter: { transactionIds: ['1'], status: ['spam'], integration: ['7'] } });
  expect(reported).toEqual([]);

  choose('serviceSource', 'core');
  choose('label', 'trade', 'airdrop');
  settle();
  choose('label', 'airdrop', 'trade');
  choose('status');
  settle();
  const integration = ['7'];
  const serviceSource = ['core'];
  const label = expect.arrayContaining(['trade', 'airdrop']) as string[];
  expect(reported).toEqual([
    { integration, serviceSource, label, status: ['spam'] },
    { integration, serviceSource, label },
  ]);
});

// Nothing settles between the choice and the new input. The report holds the status and no longer
// the issue, which was withdrawn from outside.
it('keeps a choice that is not reported yet when another filter changes from outside', () => {
  const { reported, choose, set } = render({ prefilledFilter: { issue: ['missingValue'] } });
  choose('status', 'edited');
  set({ prefilledFilter: {} });
  expect(reported).toEqual([{ status: ['edited'] }]);
});

// The collection takes its name from the piece with basketId 7, and the unknown label gets a
// fallback text. Once cleared, basket_7 is gone from the options and the piece asset_71 stays.
it('shows what a link filters by and no list offers, so that it can be taken back', () => {
  const piece = { assetId: '71', basketId: 7, name: 'Apes', ticker: 'APE', type: 'nft', image: 'ape.png' };
  const { reported, choose, settle, set, getText, getOptions } = render({
    prefilledFilter: { asset: ['basket_7'], label: ['otcsell'] },
  });
  set({ assets: [piece] });
  expect([getText('asset'), getText('label')]).toEqual(['Apes', 'client.unlabeled']);
  choose('asset');
  choose('label');
  settle();
  expect(reported).toEqual([{}]);
  expect([getText('asset'), getOptions('asset')]).toEqual([
    'transactions.list.filter.asset',
    [['asset_71', undefined]],
  ]);
});

it('takes back certain transactions, and an integration before any is offered', () => {
  const { reported, choose, settle, getText } = render({
    prefilledFilter: { transactionIds: ['1', '2'], integration: 7 },
  });
  expect([getText('transaction'), getText('depot')]).toEqual(['client.transa... +1', 'transactions....']);
  choose('transaction');
  settle();
  choose('depot');
  settle();
  expect(reported).toEqual([{ integration: ['7'] }, {}]);
});

// An issue in force is offered even without a count. Later transactionLoop drops out with its
// count of 0, and the title adds up the rest: 3 + 2 = 5.
it('offers the issues that there are, and those in force', () => {
  const { set, getOptions, getText } = render({ prefilledFilter: { issue: 'transactionLoop' } });
  expect(getOptions('issue')).toEqual([['transactionLoop', undefined]]);
  set({
    prefilledFilter: {},
    meta: { filters: { issues: { missingValue: 3, transactionLoop: 0, unlinkedInflow: 2 } } },
  });
  expect(getOptions('issue')).toEqual([
    ['missingValue', 3],
    ['unlinkedInflow', 2],
  ]);
  expect(getText('issue')).toContain('(5)');
});

// The ledger offers six of the eight statuses in TRANSACTION_STATUS_FILTER_ITEMS. A status in
// force has to be among the options regardless.
it('offers in the ledger what it knows, and what is in force', () => {
  const { set, getOptions } = render({ tableMode: TableMode.LEDGER });
  const ids = () => getOptions('status')?.map(([id]) => id);
  expect(ids()).toHaveLength(6);
  set({ prefilledFilter: { status: ['excluded'] } });
  expect([ids()?.includes('excluded'), ids()?.includes('spam')]).toEqual([true, false]);
});

// Null and an empty list differ: null leaves the filter usable, an empty list locks it.
it('locks the tax categories once there are none', () => {
  const { set, isLocked } = render({ taxCategories: null });
  const before = isLocked();
  set({ taxCategories: [] });
  expect([before, isLocked()]).toEqual([false, true]);
});
