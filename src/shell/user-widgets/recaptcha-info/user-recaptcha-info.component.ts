import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { TranslatePipe } from '@ngx-translate/core';

/** The captcha works unseen, and its provider asks for this note wherever its badge is hidden. */
@Component({
  selector: 'user-recaptcha-info',
  imports: [ExternalLinkDirective, TranslatePipe],
  template: `
    <p class="text-qy-theme-fg-gray-dark mx-auto max-w-[416px] text-center text-xs text-balance">
      {{ 'recaptcha.legalHint1' | translate }}
      <a linkTarget="_blank" [class]="linkClasses" [externalLink]="privacyUrl">{{
        'recaptcha.legalHintPrivacy' | translate
      }}</a>
      {{ 'recaptcha.legalHint2' | translate }}
      <a linkTarget="_blank" [class]="linkClasses" [externalLink]="termsUrl">{{
        'recaptcha.legalHintTermsOfService' | translate
      }}</a>
      {{ 'recaptcha.legalHint3' | translate }}
    </p>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserRecaptchaInfoComponent {
  protected readonly privacyUrl = 'https://policies.google.com/privacy';
  protected readonly termsUrl = 'https://policies.google.com/terms';
  protected readonly linkClasses = 'text-qy-theme-bg-lavender-dark cursor-pointer underline';

  constructor() {
    // The form needs it, and a tab that is older than the last release can't load it any more.
    import('@core/http/recaptcha.service').catch(() => undefined);
  }
}
