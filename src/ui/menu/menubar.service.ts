/*
 * Keeps the state that a menu bar shows. The constructor first picks the entries that the
 * environment allows, then connects the address, the window and the three event subjects to the
 * store. Callers push into the subjects and read the result from state$. The connections end
 * together with the store's owner.
 */
import { Injectable, inject } from '@angular/core';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { environment } from '@core/environment/environment';
import type { MainMenuItemId, UserMenuItemId } from '@core/environment/menu-item-id';
import { NavigationService } from '@core/navigation/navigation.service';
import type { DisabledState } from '@core/vocabulary/layout';
import { rxState } from '@rx-angular/state';
import { Subject, filter, startWith } from 'rxjs';
import type { MenuItem } from './menu-items';
import { MAIN_MENU_ITEMS, USER_MENU_ITEMS } from './menu-items';
import type { MenubarState } from './menubar-state';
import { MENUBAR_INITIAL_STATE } from './menubar-state';

/** What the menu of a signed-in user shows. Each menu bar has a store of its own. */
@Injectable()
export class MenubarService {
  private readonly navigation = inject(NavigationService);
  private readonly breakpoints = inject(BreakpointService);
  private readonly environment = inject(environment);
  private readonly state = rxState<MenubarState>(({ set }) => set(MENUBAR_INITIAL_STATE));

  readonly setSubMenuItemsEvent$ = new Subject<{ id: MainMenuItemId; items: MenuItem[] }>();
  readonly setMenuItemsDisabledEvent$ = new Subject<DisabledState | null>();
  readonly setKorAdminEvent$ = new Subject<boolean>();

  readonly state$ = this.state.select();

  constructor() {
    const { mainMenuItemIds, userMenuItemIds } = this.environment;
    // Must come before activeType is connected: the address may arrive at once, and it is looked
    // up in the menuItems already stored.
    this.state.set({
      menuItems: this.chooseItems(MAIN_MENU_ITEMS, mainMenuItemIds),
      userMenuItems: this.chooseItems(USER_MENU_ITEMS, userMenuItemIds),
    });

    // The bar may load after the first page: without that page's address the dashboard would stay marked.
    const url$ = this.navigation.activeUrl$.pipe(startWith(this.navigation.activeUrl()), filter(Boolean));
    // The first entry whose address occurs in the open one is marked, and null is stored if none
    // does. Empty addresses are filtered out, so the initial dashboard mark stays until a page is
    // known.
    this.state.connect('activeType', url$, ({ menuItems }, url) => {
      const item = menuItems.find(({ navigate }) => navigate && url.includes(navigate.url));
      return item?.type ?? null;
    });
    this.state.connect('isMobile', this.breakpoints.isMobile$);
    this.state.connect('windowWidth', this.breakpoints.windowWidth$);
    this.state.connect('disabledState', this.setMenuItemsDisabledEvent$);
    this.state.connect('isKorAdmin', this.setKorAdminEvent$);
    // Copies the matching entry, which leaves the shared MAIN_MENU_ITEMS table untouched. A second
    // event for the same id replaces the earlier sub-items, and an id that is not in the menu
    // changes no entry.
    this.state.connect('menuItems', this.setSubMenuItemsEvent$, ({ menuItems }, { id, items }) =>
      menuItems.map(item => (item.id === id ? { ...item, subItems: items } : item)),
    );
  }

  private chooseItems(
    table: readonly MenuItem[],
    listed: readonly (MainMenuItemId | UserMenuItemId)[],
  ): MenuItem[] {
    const hidden = this.environment.hiddenMenuItems ?? [];
    // Filtering the table, not the list, fixes the display order. Listed as Clients, Report,
    // Dashboard, the entries come out as Dashboard, Report, Clients.
    return table.filter(({ id }) => listed.includes(id) && !hidden.includes(id));
  }
}
