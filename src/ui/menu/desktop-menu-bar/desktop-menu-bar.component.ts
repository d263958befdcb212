/*
 * Puts the wide form of the menu on top of the base class, which brings the shared inputs, the
 * outputs and the derived entries. The component also provides itself as MenuBarForm: the actions
 * inside inject that token, and so read the inputs of this very bar and emit on its outputs. The
 * forwardRef is needed because the decorator mentions the class before it is defined.
 */
import { ChangeDetectionStrategy, Component, forwardRef, input } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { DsBadgeComponent } from '@design-system/display/badge/badge.component';
import { DsLogoComponent } from '@design-system/display/logo/logo.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentColor, DsComponentTypes, DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuActionsComponent } from '../menu-actions/menu-actions.component';
import type { MainMenuEntry } from '../menu-bar-form';
import { MenuBarForm } from '../menu-bar-form';
import { SubMenuComponent } from '../sub-menu/sub-menu.component';
import { UserMenuComponent } from '../user-menu/user-menu.component';

/** The menu on wide windows: one bar with everything. */
@Component({
  selector: 'ui-desktop-menu-bar',
  imports: [
    DsBadgeComponent,
    DsIconComponent,
    DsLogoComponent,
    DsOverlayComponent,
    MenuActionsComponent,
    OverlayTriggerForDirective,
    RouterLink,
    RouterLinkActive,
    SubMenuComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
    UserMenuComponent,
  ],
  templateUrl: './desktop-menu-bar.component.html',
  host: { class: 'w-full' },
  providers: [{ provide: MenuBarForm, useExisting: forwardRef(() => DesktopMenuBarComponent) }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopMenuBarComponent extends MenuBarForm {
  readonly isAgent = input(false);
  readonly organizationName = input<string | null>();

  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;
  protected readonly Color = DsComponentColor;
  protected readonly Position = DsOverlayPosition;

  /**
   * The second argument decides whether the entry looks active, not the `isActive` that the entry
   * carries.
   */
  protected entryClasses({ isDisabled }: MainMenuEntry, isActive: boolean): string {
    // The conditions let exactly one text colour through, since between two colour classes the
    // order in the stylesheet would decide, not the order here. An entry that is disabled and
    // active gets the blue line, the waiting cursor and light gray; both last conditions are false
    // for it. The transparent border keeps the height equal, so that nothing moves when an entry
    // becomes active.
    return joinClasses(
      'ml-6 flex h-full items-center gap-1 border-b-2 border-solid text-sm font-medium whitespace-nowrap',
      isActive ? 'border-qy-theme-bg-blue' : 'border-transparent',
      isDisabled ? 'cursor-wait text-qy-theme-fg-gray-light' : 'cursor-pointer',
      !isDisabled && isActive && 'text-qy-text-first',
      !isDisabled && !isActive && 'text-qy-theme-fg-gray-dark desktopMd:hover:text-qy-text-first',
    );
  }
}
