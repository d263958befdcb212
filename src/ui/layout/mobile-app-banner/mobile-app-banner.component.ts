/*
 * Draws a black strip, fixed to the top of the window, with a link to the app and a button that
 * closes it. The address of the link is itself a translation, so it can differ by language. The
 * component neither decides whether it is visible nor remembers that it was closed: it emits hide,
 * and the parent has to remove it. Its height, h-24, is what the menu bar moves down by, so the
 * two must change together.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Invites visitors of the web app to install the phone app. */
@Component({
  selector: 'ui-mobile-app-banner',
  imports: [DsIconComponent, ExternalLinkDirective, TranslatePipe],
  template: `
    <div class="fixed top-0 left-0 z-20 flex h-24 w-full items-center gap-3 bg-black p-4 text-white">
      <a class="flex min-w-0 grow items-center gap-3" [externalLink]="'mobile.banner.link' | translate">
        <img
          class="rounded-xl"
          src="assets/images/app-icon.png"
          alt="Quillory App Icon"
          width="50"
          height="50"
          fetchpriority="high"
        />
        <span class="flex min-w-0 flex-col">
          <span
            class="large-text:text-[min(0.875rem,4.6vw/var(--text-zoom))] large-text:leading-tight text-sm font-bold"
            >{{ 'mobile.banner.title' | translate }}</span
          >
          <span
            class="large-text:text-[min(0.75rem,4.2vw/var(--text-zoom))] large-text:leading-tight text-xs"
            >{{ 'mobile.banner.message' | translate }}</span
          >
        </span>
      </a>
      <button
        type="button"
        class="flex h-10 w-10 shrink-0 cursor-pointer items-center justify-center"
        [attr.aria-label]="'snackbar.hide' | translate"
        (click)="hide.emit()"
      >
        <ds-icon [iconType]="Icon.X" [type]="Color.White" />
      </button>
    </div>
  `,
  host: { class: 'w-full relative' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileAppBannerComponent {
  /**
   * The button stands beside the link, not inside it, so closing does not follow the link.
   * MobileAppBannerService.hide() is what makes the choice last.
   */
  readonly hide = output();

  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentColor;
}
