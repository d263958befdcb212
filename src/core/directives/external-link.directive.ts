import { Directive, HostAttributeToken, inject, input } from '@angular/core';
import { LinkOpener } from '@core/device/link-opener';
import { injectIsPhoneBuild } from '@core/device/phone-build';

/**
 * A link out of the app. On the phone it has no address, since the page would replace the app; it stays a link for
 * screen readers and keyboards.
 */
@Directive({
  selector: 'a[externalLink]',
  host: {
    '[attr.href]': 'isPhoneBuild ? null : externalLink()',
    '[attr.target]': 'isPhoneBuild ? null : linkTarget()',
    '[attr.role]': 'ownRole ?? (isPhoneBuild ? "link" : null)',
    '[attr.tabindex]': 'tabindex',
    '(click)': 'open()',
    // A button inside turns Enter into a click by itself, unless this gives back `false`.
    '(keydown.enter)': '$event.target === $event.currentTarget ? open() : null',
  },
})
export class ExternalLinkDirective {
  private readonly linkOpener = inject(LinkOpener);
  protected readonly isPhoneBuild = injectIsPhoneBuild();
  /** That of an entry of a menu. */
  protected readonly ownRole = inject(new HostAttributeToken('role'), { optional: true });
  /** Who wraps a button sets -1, so that there is one stop for Tab. */
  protected readonly tabindex =
    inject(new HostAttributeToken('tabindex'), { optional: true }) ?? (this.isPhoneBuild ? '0' : null);

  readonly externalLink = input('');
  readonly linkTarget = input('_self');

  protected open(): void {
    if (this.isPhoneBuild) {
      this.linkOpener.open(this.externalLink());
    }
  }
}
