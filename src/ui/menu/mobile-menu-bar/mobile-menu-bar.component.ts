/*
 * Draws the narrow form of the menu on top of MenuBarForm, which it also provides under that name,
 * so that the user menu inside can inject the bar it stands in. The forwardRef is needed because
 * the decorator names the class before it is defined. Inputs about the banner and the phone turn
 * into class strings for the two bars. Without a notch or island the bottom bar grows by the safe
 * area: an inset of 24px gives 64 + 24 = 88px, of which 24px are padding.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, forwardRef, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { DsLogoComponent } from '@design-system/display/logo/logo.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import {
  DsComponentColor,
  DsComponentFgColor,
  DsComponentSize,
  DsOverlayPosition,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { getTopInset } from '@ui/layout/top-insets';
import { MenuActionsComponent } from '../menu-actions/menu-actions.component';
import type { MainMenuEntry } from '../menu-bar-form';
import { MenuBarForm } from '../menu-bar-form';
import { SubMenuComponent } from '../sub-menu/sub-menu.component';
import { UserMenuComponent } from '../user-menu/user-menu.component';

/** The menu on phones and tablets: actions at the top, the pages as icons at the bottom. */
@Component({
  selector: 'ui-mobile-menu-bar',
  imports: [
    DsIconComponent,
    DsLogoComponent,
    DsOverlayComponent,
    InTurnDirective,
    MenuActionsComponent,
    NgTemplateOutlet,
    OverlayTriggerForDirective,
    RouterLink,
    SubMenuComponent,
    TranslatePipe,
    UserMenuComponent,
  ],
  templateUrl: './mobile-menu-bar.component.html',
  providers: [{ provide: MenuBarForm, useExisting: forwardRef(() => MobileMenuBarComponent) }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileMenuBarComponent extends MenuBarForm {
  /** The keyboard needs the room. */
  readonly hideBottomBar = input(false);
  /**
   * This and the next three inputs describe what takes up the upper edge; they only affect layout.
   */
  readonly mobileAppBannerVisible = input(false);
  readonly hasDynamicIsland = input(false);
  readonly hasIPhoneNotch = input(false);
  readonly isNativeIos = input(false);

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Position = DsOverlayPosition;

  /**
   * The banner's margin and the phone's padding add up, as both can apply at once.
   * MenuBarComponent reserves the matching space from the same facts through getTopInset, so a
   * change of height here needs one there.
   */
  protected readonly topBarClasses = computed(() =>
    joinClasses(
      this.mobileAppBannerVisible() && 'mt-24',
      getTopInset(this.hasDynamicIsland(), this.hasIPhoneNotch(), this.isNativeIos()).barPadding,
    ),
  );
  /** Phones without a frame have a bar of their own at the lower edge; an iPhone's is thin enough to share the room. */
  protected readonly bottomBarHeight = computed(() =>
    this.hasDynamicIsland() || this.hasIPhoneNotch()
      ? 'h-20'
      : 'h-[calc(64px+env(safe-area-inset-bottom))] pb-[env(safe-area-inset-bottom)]',
  );

  /**
   * Being active is tested first, so the open page keeps its black icon even while it is disabled.
   * Any other disabled entry is light grey, and the rest are dark grey.
   */
  protected getIconType({ isActive, isDisabled }: MainMenuEntry): DsComponentFgColor | DsComponentColor {
    if (isActive) return DsComponentFgColor.Black;
    return isDisabled ? DsComponentColor.LightGrey : DsComponentFgColor.GrayDark;
  }
}
