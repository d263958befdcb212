import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { DsLogoComponent } from '@design-system/display/logo/logo.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Reasons to register, beside the form of the browser build. A click opens what customers say. */
@Component({
  selector: 'user-register-side-panel',
  imports: [DsLogoComponent, ExternalLinkDirective, TranslatePipe],
  template: `
    <a
      linkTarget="_blank"
      class="flex h-full flex-col items-center justify-between gap-6 bg-cover bg-center p-6 text-center text-white"
      [externalLink]="'user.signup.trustpilotLink' | translate"
      [style.background-image]="background()"
    >
      <!-- The picture is dark in both themes, so the ink of the logo must not follow them. -->
      <ds-logo class="[--c-qy-theme-bg-black:white]" />
      @if (hasCampaignBackground()) {
        <img class="w-full" src="/assets/images/early-bird.png" alt="" />
        <img class="w-32" src="/assets/images/trustpilot-stars.png" alt="" />
      } @else {
        <p class="text-lg font-semibold">{{ 'user.signup.trustedby' | translate }}</p>
        <img class="w-full" src="/assets/images/wallets-blockchains.png" alt="" />
        <img class="w-32" src="/assets/images/trustpilot-stars-seeklogo.svg" alt="" />
      }
    </a>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisterSidePanelComponent {
  readonly hasCampaignBackground = input.required<boolean>();

  protected readonly background = computed(() =>
    this.hasCampaignBackground()
      ? 'url(/assets/images/discount-background.png)'
      : 'linear-gradient(transparent, var(--c-qy-overlay-background)), url(/assets/images/quillory-background.png)',
  );
}
