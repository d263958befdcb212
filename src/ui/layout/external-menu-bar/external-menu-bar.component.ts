/*
 * Draws a bar fixed to the top of the window, with the logo, links to the website and buttons for
 * login and registration. Its position is worked out from two things: whether the app banner
 * stands above it, which the parent tells, and which cut-out the phone has, which comes from
 * device streams turned into signals. Website links open in a new tab, while the buttons hand a
 * route to NavigationService. The website links are hidden below the phablet breakpoint.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isNativeIOS } from '@core/device/phone/native';
import { hasDynamicIsland$, hasIPhoneNotch$ } from '@core/device/top-margin';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { environment } from '@core/environment/environment';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLogoComponent } from '@design-system/display/logo/logo.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { getTopInset } from '../top-insets';

/** The bar above the pages for people who are not signed in. */
@Component({
  selector: 'ui-external-menu-bar',
  imports: [DsButtonComponent, DsLogoComponent, ExternalLinkDirective, InTurnDirective, TranslatePipe],
  template: `
    <header
      *qyInTurn
      class="border-qy-border-outer bg-qy-card-background fixed top-0 left-0 z-20 flex min-h-16 w-full flex-col justify-center border-b border-solid pr-[env(safe-area-inset-right)] pl-[env(safe-area-inset-left)]"
      [class]="barClasses()"
    >
      <div class="mx-auto flex min-h-[50px] w-full max-w-[1500px] items-center justify-between px-5">
        <div class="flex items-center">
          <ds-logo />
          <nav class="phablet:flex hidden items-center">
            <span class="border-qy-border-outer ml-4 h-6 border-r border-solid"></span>
            @for (page of websiteLinks; track page.label) {
              <a
                class="text-qy-theme-fg-gray-dark hover:text-qy-text-first ml-6 cursor-pointer text-sm font-medium"
                linkTarget="_blank"
                [externalLink]="page.address"
                >{{ page.label | translate }}</a
              >
            }
          </nav>
        </div>
        <div
          class="phablet:gap-4 large-text:[&_button]:text-[min(0.875rem,4.5vw/var(--text-zoom))] flex items-center gap-2"
        >
          <ds-button id="app_menu-login-btn" [type]="Type.Secondary" (handleClick)="open(Routes.Login)">
            {{ 'action.login' | translate }}
          </ds-button>
          <ds-button id="app_menu-register-btn" [type]="Type.Primary" (handleClick)="open(Routes.Register)">
            {{ 'action.register' | translate }}
          </ds-button>
        </div>
      </div>
    </header>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalMenuBarComponent {
  private readonly navigation = inject(NavigationService);
  /**
   * Has to stand above websiteLinks, whose initializer reads it; fields are initialized from top
   * to bottom.
   */
  private readonly websiteUrl = inject(environment).websiteUrl;
  /**
   * requireSync spares the signal an undefined start value, but it throws if the stream has no
   * value at the moment of subscribing. The same holds for the notch below.
   */
  private readonly hasDynamicIsland = toSignal(hasDynamicIsland$, { requireSync: true });
  private readonly hasIPhoneNotch = toSignal(hasIPhoneNotch$, { requireSync: true });

  /**
   * The parent must keep this in step with the banner. Both bars are fixed to the top edge with
   * the same z-index, so with a wrong value they would overlap or leave a gap.
   */
  readonly mobileAppBannerVisible = input(false);

  protected readonly Type = DsComponentTypes;
  protected readonly Routes = NavigationRoutes;
  /**
   * Labels are translation keys and also serve as the track key of the loop, so they must differ.
   * The paths bring their own slash, so websiteUrl is expected without one at its end.
   */
  protected readonly websiteLinks = [
    { label: 'externalMenu.features', address: `${this.websiteUrl}/webapp` },
    { label: 'externalMenu.contact', address: `${this.websiteUrl}/contact` },
  ];
  /**
   * mt-24 equals the banner's height, h-24. On a phone with an island and a visible banner the
   * result holds mt-24 and pt-[50px]; without the banner, just the padding. For phones without a
   * cut-out barPadding carries a height as well, because the padding alone would squeeze the
   * content.
   */
  protected readonly barClasses = computed(() =>
    joinClasses(
      this.mobileAppBannerVisible() && 'mt-24',
      getTopInset(this.hasDynamicIsland(), this.hasIPhoneNotch(), isNativeIOS()).barPadding,
    ),
  );

  /**
   * Sends the route as an event instead of calling the router, so the navigation itself stays with
   * the service.
   */
  protected open(url: NavigationRoutes): void {
    this.navigation.changeUrlEvent$.next({ url });
  }
}
