import { MainMenuItemId, UserMenuItemId } from '@core/environment/menu-item-id';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { DsIconType } from '@design-system/icons/ds-icon-type';

/** One entry of the main menu or the user menu. */
export interface MenuItem {
  id: MainMenuItemId | UserMenuItemId;
  /** Main menu only, the same as the id: the page that the entry stands for. */
  type?: MainMenuItemId;
  /** Translation key of the label. */
  translate: string;
  navigate?: { url: string; queryParams?: Record<string, unknown> };
  icon: DsIconType;
  /** Shown in a drop-down in place of the entry's own link. */
  subItems?: MenuItem[];
}

const mainMenuItem = (id: MainMenuItemId, translate: string, url: string, icon: DsIconType): MenuItem => ({
  id,
  type: id,
  translate,
  navigate: { url },
  icon,
});

/** Every page that a main menu can lead to, in display order. */
export const MAIN_MENU_ITEMS: readonly MenuItem[] = [
  mainMenuItem(
    MainMenuItemId.Dashboard,
    'internal.nav.dashboard',
    NavigationRoutes.Dashboard,
    DsIconType.HOME,
  ),
  mainMenuItem(
    MainMenuItemId.Transactions,
    'internal.nav.transactions',
    NavigationRoutes.Transactions,
    DsIconType.SERVER,
  ),
  mainMenuItem(MainMenuItemId.Report, 'internal.nav.reports', NavigationRoutes.Report, DsIconType.TEXT),
  mainMenuItem(
    MainMenuItemId.UnrealizedGains,
    'internal.nav.unrealized',
    NavigationRoutes.Unrealised,
    DsIconType.CALCULATOR,
  ),
  mainMenuItem(MainMenuItemId.Clients, 'internal.nav.clients', NavigationRoutes.Clients, DsIconType.WALLET),
  mainMenuItem(
    MainMenuItemId.Members,
    'internal.nav.team',
    NavigationRoutes.Members,
    DsIconType.LAPTOP_WITH_PERSON_AND_SPEECH_BUBBLE,
  ),
];

/** The entries of the user menu that lead to a page of the app; the menu adds its outside links itself. */
export const USER_MENU_ITEMS: readonly MenuItem[] = [
  {
    id: UserMenuItemId.ACCOUNT_SETTINGS,
    translate: 'internal.nav.dropdown.accountSettings',
    navigate: { url: NavigationRoutes.AccountSettings },
    icon: DsIconType.COG,
  },
];
