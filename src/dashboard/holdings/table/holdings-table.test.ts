/*
 * Renders the holdings table with real row components and checks it through the DOM, as a user
 * would see it. Breakpoints and the reload event are replaced by subjects that the tests control,
 * so a change of width or a reload can be set off or observed directly. The render() helper
 * creates the table and returns functions for setting inputs, clicking, opening menus and reading
 * texts. After a change these run change detection themselves, so the next look sees the new DOM.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { provideDevice } from '@core/device/provide-device';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { readTexts } from '@ui/read-texts.fixture';
import { detailOf, heldBy, holding, holdingGroup } from '../holdings.fixture';
// Loaded on demand, which would take the time of a test.
import '../row/holding-details.component';
import { HoldingsTableComponent } from './holdings-table.component';

/**
 * A difference worth 9 is above the table's default limit of 0, so this holding has a mismatch
 * badge.
 */
const bitcoin = holding({ ticker: 'BTC', name: 'Bitcoin' }, { differenceAmount: 1, differenceValue: 9 });
const ether = holding({ ticker: 'ETH', name: 'Ether' });
const spam = holding({ ticker: 'FREE', isSpam: true }, { differenceAmount: 1 });
/**
 * One item is loaded out of a count of 3, which tells the total in the tab's label apart from the
 * number of rows.
 */
const mismatches = detailOf([heldBy('Ledger')], { itemsCount: 3 });

describe('dashboard-holdings-table', () => {
  // Both have to be BehaviorSubjects: the table reads the breakpoint with requireSync and needs a
  // value on subscription. They are shared by the tests, which is why beforeEach sets them back.
  const width$ = new BehaviorSubject(1280);
  const breakpoint$ = new BehaviorSubject(1400);
  const reloadHoldingDetailsEvent$ = new Subject<string>();

  beforeEach(() => {
    width$.next(1280);
    breakpoint$.next(1400);
    TestBed.configureTestingModule({
      providers: [
        provideDevice(),
        provideRouter([]),
        provideTranslateService(),
        { provide: BreakpointService, useValue: { windowWidth$: width$, breakpoint$ } },
        { provide: GlobalStore, useValue: { reloadHoldingDetailsEvent$ } },
      ],
    });
  });

  function render(holdings: (AssetBalance | BalanceGroupItem)[], inputs: object = {}) {
    const fixture = TestBed.createComponent(HoldingsTableComponent);
    // setInput marks the OnPush component for checking, which a plain assignment would not. Called
    // with an empty object, it just runs change detection.
    const set = (values: object) => {
      Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      fixture.detectChanges();
    };
    set({ holdings, ...inputs });
    const root = fixture.nativeElement as HTMLElement;
    // Queries the DOM anew at each call, so elements added or removed since the last look are
    // taken into account.
    const all = (selector: string) => [...root.querySelectorAll<HTMLElement>(selector)];
    return {
      set,
      all,
      text: () => readTexts(root),
      component: fixture.componentInstance,
      click: (selector: string, index = 0) => {
        all(selector)[index]!.click();
        fixture.detectChanges();
      },
      /** An opened row shows them a moment later. */
      details: () =>
        vi.waitFor(() => {
          // Change detection has to run in each attempt, or content that arrives later would not
          // be drawn.
          fixture.detectChanges();
          expect(all('dashboard-holding-details')).toHaveLength(1);
        }),
      openMenu: (index: number) => {
        all('ui-more-actions-menu button')[index]!.click();
        fixture.detectChanges();
        // Searched in the whole document, because the open menu is not expected inside the table's
        // own element. Entries of another menu that is still open would be found as well.
        const entries = [...document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=menuitem]')];
        return entries.map(entry => ({ label: entry.textContent.trim(), entry }));
      },
    };
  }

  it('opens a group into its members, whose details only they ask for', () => {
    const table = render([ether, holdingGroup({ balances: [bitcoin, ether] })]);
    const shown = vi.fn();
    table.component.showDetails.subscribe(shown);
    expect(table.all('dashboard-holdings-table-item')).toHaveLength(1);
    expect(table.text()).toContain('group.singular (2)');

    table.click('dashboard-holdings-group-table-item ui-row-header');
    // The single ether from before plus the two members of the group.
    expect(table.all('dashboard-holdings-table-item')).toHaveLength(3);
    expect(shown).not.toHaveBeenCalled();
    table.click('dashboard-holdings-group-table-item dashboard-holdings-table-item ui-row-header');
    expect(shown).toHaveBeenCalledExactlyOnceWith(bitcoin.asset);

    const removed = vi.fn();
    table.component.removeFromGroup.subscribe(removed);
    // Menus are counted down the page: ether is 0, the group 1 and bitcoin, its first member, 2.
    const entries = table.openMenu(2);
    expect(entries.map(({ label }) => label)).toEqual(
      ['showAll', 'removeFromGroup', 'addToSpam'].map(entry => `holding.list.menu.${entry}`),
    );
    entries[1]!.entry.click();
    expect(removed).toHaveBeenCalledExactlyOnceWith(bitcoin);
  });

  // The limit is 5. No difference in amount means no mark, even with a value of 50; 4.99 stays
  // below the limit; -5 reaches it by its size; and an unknown value counts as a mismatch. A
  // marked member gives two badges, one on its own row and one on the closed group.
  it.each([
    [{ differenceAmount: 0, differenceValue: 50 }, false],
    [{ differenceAmount: 1, differenceValue: 4.99 }, false],
    [{ differenceAmount: 1, differenceValue: -5 }, true],
    [{ differenceAmount: 1, differenceValue: undefined }, true],
  ])('marks a holding with %j, and its group: %s', (difference, isMarked) => {
    const member = { ...ether, ...difference };
    const table = render([member, holdingGroup({ balances: [member] })], { hideMismatchesBelowFiat: 5 });
    expect(table.all('dashboard-mismatch-badge')).toHaveLength(isMarked ? 2 : 0);
  });

  it('opens by its mismatch on the mismatches, and leaves them once there are none', async () => {
    const table = render([bitcoin, spam]);
    const current = () => table.all('[aria-current]').map(tab => tab.textContent.trim());
    table.click('button:has(dashboard-mismatch-badge)');
    await table.details();
    expect(table.all('dashboard-holdings-table-item-mismatches')).toHaveLength(1);
    // A failed load is not an answer of none, so the mismatch tab stays. Further down, a loaded
    // empty list does switch to the breakdown.
    table.set({ mismatchesDetails: { btc: detailOf([], { isLoaded: false, error: 'down' }) } });
    expect(current()).toEqual(['holding.item.menuTab.mismatchedBalance']);
    table.set({ mismatchesDetails: { btc: mismatches } });
    expect(current()).toEqual([expect.stringContaining('(3)')]);
    table.set({ mismatchesDetails: { btc: detailOf([]) } });
    expect(current()).toEqual(['holding.item.menuTab.breakdown']);

    table.click('button:has(dashboard-mismatch-badge)');
    // Index 1 is the badge of the spam holding; after both clicks no row shows details.
    table.click('button:has(dashboard-mismatch-badge)', 1);
    expect(table.all('dashboard-holding-details')).toHaveLength(0);
  });

  it('loads the details of an open holding again when its record changes, and closes it at another width', async () => {
    const reloaded = vi.fn();
    reloadHoldingDetailsEvent$.subscribe(reloaded);
    const table = render([bitcoin, ether]);
    table.click('ui-row-header');
    await table.details();
    // A copy of bitcoin with equal values is no change of the record, and ether does change but is
    // closed, so neither asks for a reload.
    table.set({ holdings: [{ ...bitcoin }, { ...ether, gain: 1 }] });
    expect(reloaded).not.toHaveBeenCalled();
    table.set({ holdings: [{ ...bitcoin, gain: 1 }, ether] });
    expect(reloaded).toHaveBeenCalledExactlyOnceWith('btc');

    breakpoint$.next(1024);
    // Sets no input; it draws the table again after the change from 1400 to 1024.
    table.set({});
    expect(table.all('dashboard-holding-details')).toHaveLength(0);
  });

  // An infinite performance shows the sign ∞ and the green look even though its value is -3.
  // Finite values are rounded to two decimals, -2.345 to -2.35, and zero has a look of its own.
  it.each([
    [{ value: -3, isInfinite: true }, '∞ %', 'bg-qy-theme-bg-green-light'],
    [{ value: -2.345, isInfinite: false }, '-2.35 %', 'bg-qy-theme-bg-red-light'],
    [{ value: 0, isInfinite: false }, '0 %', 'bg-qy-theme-bg-blue-light'],
  ])('shows the performance %j as %s', (performance, label, look) => {
    const table = render([{ ...ether, performance }]);
    const [badge] = table.all('dashboard-performance-badges ui-badge > div');
    expect(badge!.textContent.trim()).toBe(label);
    expect(badge!.className).toContain(look);
  });

  it('waits for the figures of a calculation only where they are missing', () => {
    const bare = { ...ether, overallCost: undefined, unitCost: undefined, gain: undefined };
    const table = render([bare, { ...ether, unitCost: undefined }], { isGlobalCalculationRunning: true });
    // Three placeholders for the row without costs and gain, and one for the row that lacks its
    // unit cost.
    expect(table.all('ds-loading-rectangle')).toHaveLength(4);
    table.set({ isGlobalCalculationRunning: false });
    // The figures are still missing, but with no calculation running there is nothing to wait for.
    expect(table.all('ds-loading-rectangle')).toHaveLength(0);
  });

  it('offers no group for spam, and no spam mark for money', () => {
    const dollars = holding({ ticker: 'USD', type: SharedAssetType.Fiat });
    const table = render([spam, dollars]);
    const labels = (index: number) => table.openMenu(index).map(({ label }) => label.split('.').at(-1));
    expect(labels(0)).toEqual(['showAll', 'removeFromSpam']);
    // Closes the first menu again, since openMenu() reads entries from the whole document and
    // would mix the two.
    table.click('ui-more-actions-menu button');
    expect(labels(1)).toEqual(['showAll', 'addToGroup']);
  });

  // The message needs a filter, a finished load and no holdings at all; the last case shows that
  // an empty page without filters does not say it.
  it.each([
    [{ filtersApplied: true }, true],
    [{ filtersApplied: true, loading: true }, false],
    [{ filtersApplied: true, hasHoldings: true }, false],
    [{}, false],
  ])('says of an empty page with %j that nothing was found: %s', (inputs, isSaid) => {
    const text = render([], inputs).text();
    expect(text.includes('holdings.list.empty.heading')).toBe(isSaid);
  });
});
