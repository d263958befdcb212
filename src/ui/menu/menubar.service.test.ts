/*
 * Checks the menu state against a real router and a changeable environment record. setUp prepares
 * the providers and returns two helpers: one opens an address, the other creates the service and
 * follows its state. Because the service comes to life only in start, a test can choose whether a
 * page opens before or after that.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import type { EnvironmentRecord } from '@core/environment/environment-record';
import { environment, environmentRecord } from '@core/environment/environment';
import { MainMenuItemId, UserMenuItemId } from '@core/environment/menu-item-id';
import { NavigationService } from '@core/navigation/navigation.service';
import { DisabledState } from '@core/vocabulary/layout';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { MenubarState } from './menubar-state';
import { MenubarService } from './menubar.service';

/**
 * Stands behind the wildcard route, so that every address the tests open leads somewhere.
 */
@Component({ template: '' })
class Page {}

const { Dashboard, Transactions, Report, UnrealizedGains, Clients } = MainMenuItemId;

/**
 * The given fields replace those of the build's own record; an empty argument tests the build as
 * it is.
 */
function setUp(record: Partial<EnvironmentRecord> = {}) {
  TestBed.configureTestingModule({
    providers: [
      MenubarService,
      provideRouter([{ path: '**', component: Page }]),
      { provide: environment, useValue: { ...environmentRecord, ...record } },
    ],
  });
  // Created before any address is opened, so that it is already there when a test navigates ahead
  // of MenubarService.
  TestBed.inject(NavigationService);
  const openUrl = (url: string) => TestBed.inject(Router).navigateByUrl(url);
  return { openUrl, start };
}

function start() {
  const service = TestBed.inject(MenubarService);
  let state!: MenubarState;
  // The store emits its current state on subscription, which is why state() can be read straight
  // after start.
  service.state$.subscribe(newest => (state = newest));
  return { service, state: () => state };
}

describe('MenubarService', () => {
  // The second case lists Clients first and the dashboard last, yet expects the table's order.
  // Transactions is listed but also hidden, and hiding wins.
  it.each<[string, Partial<EnvironmentRecord>, MainMenuItemId[], UserMenuItemId[]]>([
    ['this build', {}, [Dashboard, Transactions, Report, UnrealizedGains], [UserMenuItemId.ACCOUNT_SETTINGS]],
    [
      'another order, and hidden entries',
      {
        mainMenuItemIds: [Clients, Report, Transactions, Dashboard],
        hiddenMenuItems: [Transactions, UserMenuItemId.ACCOUNT_SETTINGS],
      },
      [Dashboard, Report, Clients],
      [],
    ],
  ])('offers the entries of %s in the order of the table', (_build, record, mainIds, userIds) => {
    setUp(record);
    const { menuItems, userMenuItems } = start().state();
    expect(menuItems.map(({ id }) => id)).toEqual(mainIds);
    expect(userMenuItems.map(({ id }) => id)).toEqual(userIds);
  });

  // A query must not decide the entry: the second address mentions the dashboard but belongs to
  // the transactions. A deeper path such as /reports/2024 still counts as its entry's page.
  it.each([
    ['/transactions?page=2', Transactions],
    ['/transactions?returnUrl=/dashboard', Transactions],
    ['/reports/2024', Report],
    ['/integration/add', null],
    ['/user/settings', null],
    // This build has no such page.
    ['/clients', null],
  ])('marks the entry of %s: %s', async (url, type) => {
    const { openUrl } = setUp();
    const { state } = start();
    // No page is open yet, so the initial mark on the dashboard still stands.
    expect(state().activeType).toBe(Dashboard);
    await openUrl(url);
    expect(state().activeType).toBe(type);
  });

  it('knows the page that was open before it', async () => {
    const { openUrl } = setUp();
    // Navigation ends before the service exists, so only the address it reads at its start can
    // give the right mark.
    await openUrl('/reports');
    expect(start().state().activeType).toBe(Report);
  });

  it('keeps what it is told', () => {
    setUp();
    const { service, state } = start();
    const items = [{ id: Report, translate: 'a', icon: DsIconType.TEXT }];
    const before = state().menuItems;
    service.setSubMenuItemsEvent$.next({ id: Clients, items });
    // Clients is no entry of this build, so its sub-items are dropped and no entry is added.
    expect(state().menuItems).toEqual(before);
    service.setSubMenuItemsEvent$.next({ id: Report, items });
    service.setMenuItemsDisabledEvent$.next(DisabledState.LOADING);
    service.setKorAdminEvent$.next(true);
    expect(state()).toMatchObject({ disabledState: DisabledState.LOADING, isKorAdmin: true });
    // Report is the third of the four entries, so only the third place holds the items.
    expect(state().menuItems.map(({ subItems }) => subItems)).toEqual([
      undefined,
      undefined,
      items,
      undefined,
    ]);
    // Null has to arrive as a value, since it is what lifts the disabled state again.
    service.setMenuItemsDisabledEvent$.next(null);
    expect(state().disabledState).toBeNull();
  });
});
