import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { StartedSignOnsService } from '@core/client-record/started-sign-ons.service';
import { LinkOpener } from '@core/device/link-opener';
import { toEnum } from '@core/vocabulary/to-enum';
import type { SsoLinks, SsoType } from '@data/user/session/sso-links';
import { UserSsoDataService } from '@data/user/session/user-sso-data.service';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { ClickableCardComponent } from '@ui/integration-page/clickable-card/clickable-card.component';

/** One button per provider whose account opens ours. */
@Component({
  selector: 'user-sso-buttons',
  imports: [ClickableCardComponent],
  template: `
    @for (button of ssoButtons(); track button.provider) {
      <ui-clickable-card
        class="min-w-16 grow"
        [id]="'app_register_via-' + button.provider"
        [icon]="button.icon"
        [alt]="button.provider"
        (handleClick)="goToLink(button.url)"
      />
    }
  `,
  host: { class: 'flex flex-wrap gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserSsoButtonsComponent {
  private readonly linkOpener = inject(LinkOpener);
  private readonly startedSignOns = inject(StartedSignOnsService);
  private readonly ssoData = inject(UserSsoDataService);

  readonly ssoLinks = input.required<SsoLinks>();
  /** The screen around: "login" or "signUp". Buttons without a text look the same on both. */
  readonly ssoAction = input.required<string>();

  protected readonly ssoButtons = computed(() => {
    const links = Object.entries(this.ssoLinks()) as [`${SsoType}`, string][];
    // The providers' keys are also the names of their icons.
    return links.map(([provider, url]) => ({ provider, url, icon: toEnum<DsIconType>(provider) }));
  });

  goToLink(url: string): void {
    this.startedSignOns.start('account');
    this.linkOpener.open(this.ssoData.addState(url));
  }
}
