/*
 * Renders the integration row and the group row with real child components and checks them through
 * the DOM and their outputs. Only the breakpoint service and the global store are replaced, by
 * plain objects around subjects that the tests drive by hand. The render helper creates a
 * component, sets its inputs and returns functions to click, listen and read, which the tests of
 * both rows share. The subjects and records live at module level, so the width is reset before
 * each test and subscriptions made by a test must be ended by it.
 */
import type { OutputEmitterRef, Type } from '@angular/core';
import { reflectComponentType } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Router, provideRouter } from '@angular/router';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { provideDevice } from '@core/device/provide-device';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { BalanceFixRequest } from '@data/balances/integration-balances/balance-fix-request';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { BehaviorSubject, Subject } from 'rxjs';
import { detailOf, heldBy, holding } from '../holdings/holdings.fixture';
import { integration, integrationGroup } from './integrations.fixture';
import { IntegrationsTableItemComponent } from './row/integrations-table-item.component';
import { GROUP_ROW_EVENTS, INTEGRATION_ROW_EVENTS } from './row/row-events.fixture';
import { IntegrationsGroupTableItemComponent } from './group/integrations-group-table-item.component';

/**
 * The first wallet has the same id as the integration itself, 5, and is shown under the main
 * wallet's label. Margin, 6, gets a tab of its own.
 */
const children = [
  { id: 5, name: 'Exchange', product: 'Spot' },
  { id: 6, name: 'Exchange', product: 'Margin' },
];
const exchange = integration('Exchange', { id: 5, hasMismatch: true, children });
/**
 * The count of 1 is what the tests later read in the tab label, as mismatchedBalance(1).
 */
const mismatches = detailOf([heldBy('Margin')], { itemsCount: 1, meta: { page: 1, pageSize: 4, total: 1 } });
/**
 * Keyed by wallet id. Wallet 6 has an entry without holdings, which differs from having no entry
 * at all.
 */
const breakdownDetails = { 5: detailOf([holding({ ticker: 'BTC' })]), 6: detailOf([]) };

/**
 * A BehaviorSubject keeps its last value, so a test that switches to 390 would leave the next one
 * in the phone layout without the reset in beforeEach.
 */
const width$ = new BehaviorSubject(1280);
const reloadIntegrationDetailsEvent$ = new Subject<number>();
const requestBalanceAutofixSuccessEvent$ = new Subject<BalanceFixRequest>();

beforeEach(() => {
  width$.next(1280);
  // No translations are registered, so the translate pipe returns the keys, and the tests look for
  // keys in the text.
  TestBed.configureTestingModule({
    providers: [
      provideDevice(),
      provideRouter([]),
      provideTranslateService(),
      { provide: BreakpointService, useValue: { windowWidth$: width$ } },
      {
        provide: GlobalStore,
        useValue: { reloadIntegrationDetailsEvent$, requestBalanceAutofixSuccessEvent$ },
      },
    ],
  });
});

/**
 * Works for either row, as inputs are given by name. A misspelt input name makes setInput fail
 * instead of being ignored.
 */
function render<Row extends object>(type: Type<Row>, inputs: object) {
  const fixture = TestBed.createComponent(type);
  // Goes through setInput because that marks an OnPush component for checking, which a plain
  // assignment would not do. With an empty object it merely runs change detection, and the tests
  // use it so after changing a signal or a subject.
  const set = (values: object) => {
    Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
  };
  set(inputs);
  const root = fixture.nativeElement as HTMLElement;
  // Queries anew at each call, so the result reflects the latest rendering and not the one at
  // creation.
  const all = (selector: string) => [...root.querySelectorAll<HTMLElement>(selector)];
  return {
    fixture,
    set,
    all,
    text: () => readTexts(root),
    currentTab: () => all('[aria-current]').map(tab => tab.textContent.trim()),
    // Throws if nothing matches at that index, so a missing element fails the test at the click.
    click: (selector: string, index = 0) => {
      all(selector)[index]!.click();
      fixture.detectChanges();
    },
    // Has to be called before the action under test, since an output does not replay what it
    // emitted earlier.
    hear: (output: string) => {
      const heard = vi.fn();
      (fixture.componentInstance as Record<string, OutputEmitterRef<unknown>>)[output]!.subscribe(heard);
      return heard;
    },
    // The entries are looked up in the whole document, as the dropdown does not render them inside
    // the row. An absent label makes this throw, which one test uses to prove that an entry is not
    // offered. No change detection follows the choice.
    chooseFromMenu: (label: string) => {
      all('ui-more-actions-menu button')[0]!.click();
      fixture.detectChanges();
      const entries = [...document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=menuitem]')];
      entries.find(entry => entry.textContent.includes(label))!.click();
    },
  };
}

describe('dashboard-integrations-table-item', () => {
  // Later inputs win, so a test names just the one it wants to differ.
  const render5 = (inputs: object = {}) =>
    render(IntegrationsTableItemComponent, {
      integration: exchange,
      breakdownDetails,
      mismatchesDetail: mismatches,
      spamDetail: detailOf([]),
      ...inputs,
    });

  it('shows a spinner for the count, and no trouble, while it syncs', () => {
    const row = render5();
    expect(row.text()).toContain('1,284 integrations.table.transactionsCountMany');
    expect(row.all('dashboard-mismatch-badge')).toHaveLength(1);
    // A copy with a new identity is needed here: setting the same object again would not count as
    // a change of the input.
    row.set({ integration: { ...exchange, isSyncing: true } });
    expect(row.text()).not.toContain('1,284');
    expect([row.all('ds-loading-spinner').length, row.all('dashboard-mismatch-badge').length]).toEqual([
      1, 0,
    ]);
    // At 390 the row takes its phone layout, where the syncing state is told in words.
    width$.next(390);
    row.set({});
    expect(row.text()).toContain('integrations.table.type.syncing');
  });

  it('offers nothing to do while the first import runs', () => {
    const row = render5();
    TestBed.inject(IS_INITIAL_IMPORT_RUNNING).set(true);
    row.set({});
    expect(row.all('ui-row-menu')).toEqual([]);
  });

  it('opens by its mismatch on the mismatches, where each can be mended', () => {
    const row = render5();
    const [shown, asked] = [row.hear('showDetails'), row.hear('handleMismatchFix')];
    row.click('button:has(dashboard-mismatch-badge)');
    // The value true tells the listener that the details were opened.
    expect(shown).toHaveBeenCalledExactlyOnceWith(true);
    expect(row.currentTab()).toEqual(['holding.item.menuTab.mismatchedBalance(1)']);
    row.click('dashboard-integrations-table-item-mismatches ds-icon-button button');
    const [balance] = mismatches.data;
    // The wallet that holds the balance and the integration it belongs to are named separately:
    // widgetId comes from the balance, parentWidgetId is the row's own 5.
    expect(asked).toHaveBeenCalledExactlyOnceWith({
      widgetId: balance!.widget!.id,
      parentWidgetId: 5,
      assetType: balance!.asset.type,
      summarizedDifferenceValue: balance!.differenceValue,
      affectedAssetsCount: 1,
      depotBalance: balance,
      isBulkFix: false,
    });
  });

  // In both cases the detail has no rows, yet that must not be taken for the last mismatch being
  // mended. The loading flag or the error makes the difference.
  it.each([
    ['are loaded anew, after an answer without any', detailOf([], { itemsCount: 0, loading: true })],
    ["can't be loaded", detailOf([], { isLoaded: false, error: 'down' })],
  ])('stays on the mismatches while they %s', (_, detail) => {
    const row = render5({ mismatchesDetail: detail });
    row.click('button:has(dashboard-mismatch-badge)');
    expect(row.currentTab()).toEqual(['holding.item.menuTab.mismatchedBalance']);
    // Exactly one of the two may show: the pagination while loading, or the error with its retry.
    expect(row.all('ui-load-error, ui-list-pagination')).toHaveLength(1);
    row.set({ mismatchesDetail: mismatches });
    expect(row.currentTab()).toEqual(['holding.item.menuTab.mismatchedBalance(1)']);
  });

  it('goes back to the breakdown once the last mismatch, or all of them, are mended', () => {
    const row = render5();
    // Index 0 is the main wallet and index 1 is Margin, so this leaves the breakdown before each
    // check.
    const toWallet = () => row.click('ui-table-item-tabs button', 1);
    row.click('ui-row-header');
    toWallet();
    // An event with an assetId concerns one asset and leaves the tab alone. The one below has
    // none, stands for all assets, and sends the row back to the main wallet.
    requestBalanceAutofixSuccessEvent$.next({ widgetId: 5, assetId: 'btc' });
    row.set({});
    expect(row.currentTab()).toEqual(['Margin']);
    requestBalanceAutofixSuccessEvent$.next({ widgetId: 5 });
    row.set({});
    expect(row.currentTab()).toEqual(['integrations.table.mainWalletTabLabel']);

    toWallet();
    // Here no event is sent: an empty and loaded detail is enough to bring the row back.
    row.set({ mismatchesDetail: detailOf([]) });
    expect(row.currentTab()).toEqual(['integrations.table.mainWalletTabLabel']);
  });

  it('loads a wallet at each choice, and turns the pages of the current tab', () => {
    const row = render5({
      spamDetail: detailOf([], { itemsCount: 9, meta: { page: 1, pageSize: 6, total: 9 } }),
    });
    const loaded = row.hear('loadChildBreakdown');
    row.click('ui-row-header');
    row.click('ui-table-item-tabs button', 1);
    row.click('ui-table-item-tabs button', 1);
    // Choosing the tab that is already current asks for the data a second time, so two equal
    // events are expected.
    expect(loaded.mock.calls).toEqual([[{ widgetId: 6 }], [{ widgetId: 6 }]]);

    const turned = row.hear('changeSpamPagination');
    // The tabs are main wallet, Margin, mismatches and spam, which puts spam at index 3. Its 9
    // items at 6 a page make two pages, so there is a second page to turn to.
    row.click('ui-table-item-tabs button', 3);
    row.click('ui-page-buttons button', 2);
    expect(turned).toHaveBeenCalledExactlyOnceWith({ widgetId: 5, meta: { page: 2, pageSize: 6, total: 9 } });
  });

  it('takes no page size before there is a page', () => {
    // Without an entry for wallet 5 there is no paging state to build the event from, so a chosen
    // size must be dropped.
    const row = render5({ breakdownDetails: {} });
    const turned = row.hear('changeBreakdownPagination');
    row.click('ui-row-header');
    const chooseTwenty = () => {
      row.click('ui-page-size-button button');
      document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=menuitem]')[1]!.click();
    };
    chooseTwenty();
    expect(turned).not.toHaveBeenCalled();
    // Once the entry is there, the same choice emits, with the total of 1 taken from the loaded
    // detail.
    row.set({ breakdownDetails });
    chooseTwenty();
    expect(turned).toHaveBeenCalledExactlyOnceWith({
      widgetId: 5,
      meta: { page: 1, pageSize: 20, total: 1 },
    });
  });

  it('takes new entries of its dropdown for no choice', async () => {
    width$.next(390);
    const row = render5();
    const loaded = row.hear('loadChildBreakdown');
    row.click('ui-row-header');
    // The dropdown settles asynchronously, so the test waits before it opens the list.
    await row.fixture.whenStable();
    const choose = (index: number) => {
      row.click('ds-dropdown input');
      document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=option]')[index]!.click();
    };
    choose(1);
    expect(loaded).toHaveBeenCalledExactlyOnceWith({ widgetId: 6 });
    // Two spam items change the list of entries while Margin stays chosen. The count must remain
    // at one call, or each refresh of the data would trigger another load.
    row.set({ spamDetail: detailOf([], { itemsCount: 2 }) });
    await row.fixture.whenStable();
    expect(loaded).toHaveBeenCalledOnce();
  });

  it('loads the details of all its wallets again when its record changes', () => {
    const row = render5();
    row.click('ui-row-header');
    const reloaded: number[] = [];
    const subscription = reloadIntegrationDetailsEvent$.subscribe(id => reloaded.push(id));
    // A copy with equal fields must not reload anything; a changed valueSynced must do so for both
    // wallets, 5 and 6.
    row.set({ integration: { ...exchange } });
    expect(reloaded).toEqual([]);
    row.set({ integration: { ...exchange, valueSynced: 1 } });
    expect(reloaded).toEqual([5, 6]);
    // The subject outlives the test, so a subscription left open would go on filling this array.
    subscription.unsubscribe();
  });
});

describe('dashboard-integrations-group-table-item', () => {
  // Fixed ids, so that the expected lists below can be written as plain numbers.
  const idle = integration('Idle', { id: 7 });
  const syncing = integration('Syncing', { id: 8, isSyncing: true });
  const off = integration('Off', { id: 9, isDeactivated: true });
  const renderGroup = (...members: (typeof idle)[]) =>
    render(IntegrationsGroupTableItemComponent, {
      integrationGroup: integrationGroup('Savings', members, { hasError: true }),
    });

  it('passes on all that its members say', () => {
    const row = renderGroup(idle);
    // The group starts closed, so it is opened before its member is looked up.
    row.click('ui-row-header');
    const member = row.fixture.debugElement.query(By.directive(IntegrationsTableItemComponent))
      .componentInstance as Record<string, OutputEmitterRef<unknown>>;
    const outputs = reflectComponentType(IntegrationsTableItemComponent)!.outputs.map(
      ({ propName }) => propName,
    );
    // Compares the fixture with the outputs that the component really declares. An output added to
    // the row without an entry in the fixture fails here.
    expect(Object.keys(INTEGRATION_ROW_EVENTS).sort()).toEqual(outputs.sort());

    // Events without a group name are ones that the group does not pass on, so they are left out.
    const names = Object.entries(INTEGRATION_ROW_EVENTS).flatMap(([name, { group }]) =>
      group ? [[name, group] as const] : [],
    );
    for (const [name, groupName] of names) {
      const heard = row.hear(groupName);
      member[name]!.emit(name);
      // Each event carries its own name as payload, which shows up crossed wires. For showDetails
      // the group sends the member instead, because its listener must know which one was opened.
      expect(heard, name).toHaveBeenCalledExactlyOnceWith(name === 'showDetails' ? idle : name);
    }
    const groupOutputs = reflectComponentType(IntegrationsGroupTableItemComponent)!.outputs;
    // Checks the other direction as well: each output of the group is either passed on from a
    // member or listed as its own.
    const named = [...names.map(([, group]) => group), ...Object.keys(GROUP_ROW_EVENTS)];
    expect(groupOutputs.map(({ propName }) => propName).sort()).toEqual(named.sort());
  });

  it('syncs its active members, unless all of them do', () => {
    const row = renderGroup(idle, syncing, off);
    expect(row.all('dashboard-mismatch-badge')).toEqual([]);
    const synced = row.hear('syncMultipleIntegrationsNow');
    row.chooseFromMenu('syncNow');
    // Member 8 is included although it is syncing; 9 is left out because it is deactivated.
    expect(synced).toHaveBeenCalledExactlyOnceWith({ widgetIds: [7, 8] });

    const all = renderGroup(syncing);
    // With its one member syncing, the group offers no such entry, so the helper finds nothing to
    // click.
    expect(() => all.chooseFromMenu('syncNow')).toThrow();
  });

  it('offers to activate a deactivated member', () => {
    const row = renderGroup(off);
    row.click('ui-row-header');
    const activated = row.hear('activateIntegration');
    // The selector is narrowed to the member, since chooseFromMenu presses the first menu button
    // in the row, which is the group's.
    row.all('dashboard-integrations-table-item ui-more-actions-menu button')[0]!.click();
    row.set({});
    const entries = [...document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=menuitem]')];
    entries.find(entry => entry.textContent.includes('table.activate'))!.click();
    expect(activated).toHaveBeenCalledExactlyOnceWith(off);
  });

  it('leads to the transactions of all its wallets, and to a new address of the same wallet', () => {
    // The router has no routes in these tests, so a real navigation would be rejected. The mock
    // records the target instead.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const { MANUAL_WALLET_GROUP: type } = SharedIntegrationType;
    const wallet = integrationGroup('Ledger', [exchange, idle], { id: 3, type, groupTypeId: 12 });
    const row = render(IntegrationsGroupTableItemComponent, { integrationGroup: wallet });
    row.chooseFromMenu('showAll');
    // The exchange contributes its wallets 5 and 6, and the plain member its own id, 7.
    expect(navigate).toHaveBeenLastCalledWith(['/transactions'], { queryParams: { integration: [5, 6, 7] } });
    // The helper ends without change detection, so it runs here before the menu is used again.
    row.fixture.detectChanges();
    row.chooseFromMenu('addNewAddress');
    expect(navigate).toHaveBeenLastCalledWith(['/integration/add/wallet'], {
      queryParams: {
        createdWalletId: '3',
        name: 'Ledger',
        walletId: '12',
        selectedTabId: 'manual',
        skipSuccessMessage: 'true',
      },
    });
  });
});
