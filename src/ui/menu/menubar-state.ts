import { MainMenuItemId } from '@core/environment/menu-item-id';
import type { DisabledState } from '@core/vocabulary/layout';
import type { MenuItem } from './menu-items';
import { USER_MENU_ITEMS } from './menu-items';

export interface MenubarState {
  /** The entry of the page that is open; null on pages without an entry. */
  activeType: MainMenuItemId | null;
  menuItems: readonly MenuItem[];
  userMenuItems: readonly MenuItem[];
  isMobile: boolean;
  isKorAdmin: boolean;
  /** While set, only the dashboard can be opened. */
  disabledState?: DisabledState | null;
  windowWidth?: number;
}

/** What a menu shows until it knows its build and its window. */
export const MENUBAR_INITIAL_STATE: MenubarState = {
  activeType: MainMenuItemId.Dashboard,
  menuItems: [],
  userMenuItems: USER_MENU_ITEMS,
  isMobile: false,
  isKorAdmin: false,
};
