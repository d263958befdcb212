/*
 * Joins the menu's state to the bars that draw it. Inputs come from the page around it and outputs
 * hand the user's actions back. The constructor's effects pass two of the inputs, the disabled
 * state and the admin flag, into this component's own MenubarService, whose combined state returns
 * as the menu signal. The banner's visibility and the kind of phone decide how much height is
 * reserved at the top.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isNativeIOS } from '@core/device/phone/native';
import { hasDynamicIsland$, hasIPhoneNotch$ } from '@core/device/top-margin';
import type { CalculationStatus } from '@core/vocabulary/calculation';
import type { DisabledState } from '@core/vocabulary/layout';
import type { UserTheme } from '@core/vocabulary/user';
import { MobileAppBannerComponent } from '@ui/layout/mobile-app-banner/mobile-app-banner.component';
import { MobileAppBannerService } from '@ui/layout/mobile-app-banner/mobile-app-banner.service';
import { getTopInset } from '@ui/layout/top-insets';
import { DesktopMenuBarComponent } from '../desktop-menu-bar/desktop-menu-bar.component';
import { MenubarService } from '../menubar.service';
import { MobileMenuBarComponent } from '../mobile-menu-bar/mobile-menu-bar.component';

/** The navigation of a signed-in user, in the form that fits the window. */
@Component({
  selector: 'ui-menu-bar',
  imports: [DesktopMenuBarComponent, MobileAppBannerComponent, MobileMenuBarComponent],
  providers: [MenubarService],
  templateUrl: './menu-bar.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuBarComponent {
  private readonly menubarService = inject(MenubarService);
  private readonly mobileAppBannerService = inject(MobileAppBannerService);

  readonly userInitials = input('');
  readonly isAgent = input(false);
  readonly isSetUpCompleted = input(true);
  readonly hideBottomBar = input(false);
  readonly isCalculationInProgress = input(false);
  readonly lastSuccessfulCalculationDate = input<Date | null>();
  readonly calculationStatus = input<CalculationStatus | null>();
  readonly disabledState = input<DisabledState | null>(null);
  readonly isKorAdmin = input(false);
  readonly userTheme = input.required<UserTheme>();
  readonly organizationName = input<string | null>();

  readonly logout = output();
  readonly addMember = output();
  readonly addClient = output();
  readonly toPersonalAccount = output();
  readonly calculate = output();

  /**
   * Read without requireSync, so its type admits undefined. The three signals below require a
   * value on subscription and throw if their stream has none ready.
   */
  protected readonly menu = toSignal(this.menubarService.state$);
  protected readonly isBannerVisible = toSignal(this.mobileAppBannerService.visible$, { requireSync: true });
  protected readonly hasDynamicIsland = toSignal(hasDynamicIsland$, { requireSync: true });
  protected readonly hasIPhoneNotch = toSignal(hasIPhoneNotch$, { requireSync: true });
  protected readonly isNativeIos = isNativeIOS();
  /**
   * A visible banner wins over the phone's shape: 160px are then reserved whatever notch the phone
   * has. Without a banner the height follows the inset, and it is recomputed when the banner is
   * hidden.
   */
  protected readonly reservedHeight = computed(() =>
    this.isBannerVisible()
      ? 'h-[160px]'
      : getTopInset(this.hasDynamicIsland(), this.hasIPhoneNotch(), this.isNativeIos).reservedHeight,
  );

  constructor() {
    // Effects first run after the inputs are bound, so the initial null and false are sent too,
    // and later changes follow.
    effect(() => this.menubarService.setMenuItemsDisabledEvent$.next(this.disabledState()));
    effect(() => this.menubarService.setKorAdminEvent$.next(this.isKorAdmin()));
  }

  protected hideBanner(): void {
    this.mobileAppBannerService.hide();
  }
}
