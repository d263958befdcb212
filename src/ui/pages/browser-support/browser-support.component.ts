/*
 * Asks BrowserService, while the component is being made, whether the browser will do. If so, the
 * constructor requests the change to the login address and the template stays empty. If not, the
 * page shows the name and version of the browser above a list of known browsers, each with a mark.
 * Nothing is asked again later, so plain fields are enough for the template.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BrowserService } from '@core/browser/browser.service';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { environment } from '@core/environment/environment';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Fixed content of the list, separate from the check in BrowserService: a change of isSupported
 * here changes only the mark. The names have to be unique because the list is tracked by them, and
 * they are the alt texts of the logos as well.
 */
const browsers = [
  { name: 'Firefox', logo: 'images/other/browser/firefox.svg', isSupported: true },
  { name: 'Chrome', logo: 'images/other/browser/chrome.svg', isSupported: true },
  { name: 'Safari', logo: 'images/other/browser/safari.svg', isSupported: true },
  { name: 'Edge', logo: 'images/other/browser/edge.svg', isSupported: true },
  { name: 'Internet Explorer', logo: 'images/other/browser/ie.svg', isSupported: false },
];

/** Tells people whose browser is too old which ones will do. Everybody else is led on to the sign-in. */
@Component({
  selector: 'ui-browser-support',
  imports: [
    DsAvatarComponent,
    DsCardBodyComponent,
    DsCardComponent,
    DsCardHeaderComponent,
    PageHeadingDirective,
    TranslatePipe,
  ],
  template: `
    @if (!isSupported) {
      <ds-card>
        <ds-card-header>
          <h1 class="text-lg font-semibold">{{ 'browserNotSupported.heading' | translate }}</h1>
        </ds-card-header>
        <ds-card-body>
          <p>{{ 'browserNotSupported.info' | translate: browser }}</p>
          <ul class="mt-4">
            @for (browser of browsers; track browser.name) {
              <li
                class="border-qy-border-outer flex items-center justify-between border-b py-3 last:border-none"
              >
                <ds-avatar [corners]="Corner.Circle" [size]="Size.XLarge">
                  <img [src]="imageHost + browser.logo" [alt]="browser.name" />
                </ds-avatar>
                @if (browser.isSupported) {
                  <img class="size-6" alt="✓" [src]="imageHost + 'images/icons/detail/status/success.svg'" />
                } @else {
                  <img class="size-6" alt="✗" [src]="imageHost + 'images/icons/detail/status/error.svg'" />
                }
              </li>
            }
          </ul>
        </ds-card-body>
      </ds-card>
    }
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrowserSupportComponent {
  private readonly browserService = inject(BrowserService);
  private readonly navigationService = inject(NavigationService);

  /**
   * Field initialisers run from top to bottom and before the constructor body. This one must stay
   * below browserService, and the constructor can rely on its value.
   */
  protected readonly isSupported = this.browserService.isBrowserSupported();
  protected readonly browser = { version: 'unknown', ...this.browserService.getBrowser() };
  protected readonly browsers = browsers;
  /**
   * Joined to paths such as 'images/other/browser/edge.svg' without anything between them, so the
   * slash has to come from the end of this value.
   */
  protected readonly imageHost = inject(environment).cdnUrl;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;

  constructor() {
    // Only announces the address; moving there is up to whoever listens to the event.
    if (this.isSupported) this.navigationService.changeUrlEvent$.next({ url: NavigationRoutes.Login });
  }
}
