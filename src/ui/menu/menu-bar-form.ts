import { Directive, computed, input, output } from '@angular/core';
import { MainMenuItemId } from '@core/environment/menu-item-id';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import type { CalculationStatus } from '@core/vocabulary/calculation';
import type { DisabledState } from '@core/vocabulary/layout';
import type { UserTheme } from '@core/vocabulary/user';
import type { MenuItem } from './menu-items';

/** An entry of the main menu with what both bars need to know of its state. */
export interface MainMenuEntry extends MenuItem {
  isActive: boolean;
  isDisabled: boolean;
  /** Null for entries that lead nowhere: disabled ones and those with sub-items. */
  link: string | null;
  subItems: MenuItem[];
}

/**
 * What the desktop bar and the mobile bar have in common: they get the same facts and report the same wishes. The
 * actions and the user menu inside take and report them there.
 */
@Directive()
export abstract class MenuBarForm {
  readonly activeItem = input<MainMenuItemId | null>(null);
  readonly menuItems = input<readonly MenuItem[]>([]);
  readonly userMenuItems = input<readonly MenuItem[]>([]);
  readonly userInitials = input('S');
  readonly isSetUpCompleted = input(true);
  /** For callers that know it; the colours follow the page's theme by themselves. */
  readonly userTheme = input.required<UserTheme>();
  readonly menuItemsDisabledState = input<DisabledState | null>(null);
  readonly isKorAdmin = input(false);
  readonly windowWidth = input<number>();
  readonly isCalculationInProgress = input(false);
  readonly lastSuccessfulCalculationDate = input<Date | null>();
  readonly calculationStatus = input<CalculationStatus | null>();

  readonly logout = output();
  readonly addMember = output();
  readonly addClient = output();
  readonly toPersonalAccount = output();
  readonly calculate = output();

  protected readonly homeUrl = computed(() =>
    this.isSetUpCompleted() ? NavigationRoutes.Dashboard : NavigationRoutes.Setup,
  );
  protected readonly entries = computed(() => this.menuItems().map(item => this.toEntry(item)));

  private toEntry(item: MenuItem): MainMenuEntry {
    const subItems = item.subItems ?? [];
    const isDisabled = this.isMenuItemDisabled(item);
    return {
      ...item,
      subItems,
      isDisabled,
      isActive: !!item.type && item.type === this.activeItem(),
      link: isDisabled || subItems.length ? null : (item.navigate?.url ?? null),
    };
  }

  private isMenuItemDisabled({ type }: MenuItem): boolean {
    return type !== MainMenuItemId.Dashboard && !!this.menuItemsDisabledState();
  }
}
