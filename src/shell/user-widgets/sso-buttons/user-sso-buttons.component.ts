import { KeyValuePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LinkOpener } from '@core/device/link-opener';
import type { SsoLinks } from '@data/user/session/sso-links';
import { ClickableCardComponent } from '@ui/integration-page/clickable-card/clickable-card.component';

/** One button per provider whose account opens ours. */
@Component({
  selector: 'user-sso-buttons',
  imports: [ClickableCardComponent, KeyValuePipe],
  template: `
    @for (link of ssoLinks() | keyvalue: null; track link.key) {
      <!-- A provider's key is also the name of its icon. -->
      <ui-clickable-card
        class="min-w-24 grow"
        [id]="'app_register_via-' + link.key"
        [icon]="link.key"
        [alt]="link.key"
        (handleClick)="goToLink(link.value)"
      />
    }
  `,
  host: { class: 'flex flex-wrap gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserSsoButtonsComponent {
  private readonly linkOpener = inject(LinkOpener);

  /** By provider, in the order of the buttons. */
  readonly ssoLinks = input.required<SsoLinks>();
  /** The screen around: "login" or "signUp". Buttons without a text look the same on both. */
  readonly ssoAction = input.required<string>();

  goToLink(url: string): void {
    this.linkOpener.open(url);
  }
}
