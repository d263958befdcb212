import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { CopyToClipboardDirective } from '@core/directives/copy-to-clipboard.directive';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { EllipsedInMiddlePipe } from '@core/pipes/ellipsed-in-middle.pipe';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { TranslatePipe } from '@ngx-translate/core';

/** An id, hash or address that nobody reads in full: shortened or under a name, with a button that copies all of it. */
@Component({
  selector: 'transaction-copyable-id',
  imports: [
    CopyToClipboardDirective,
    DsIconButtonComponent,
    EllipsedInMiddlePipe,
    ExternalLinkDirective,
    TooltipDirective,
    TranslatePipe,
  ],
  template: `
    @if (explorerLink(); as link) {
      <a
        linkTarget="_blank"
        class="text-qy-theme-fg-blue -my-2 cursor-pointer truncate py-2 tabular-nums underline"
        [externalLink]="link"
        [tooltip]="linkTooltip() | translate"
        >{{ content() | ellipsedInMiddle }}</a
      >
    } @else if (label(); as label) {
      <button
        type="button"
        class="-my-2 cursor-pointer truncate py-2"
        [copyToClipboard]="content()"
        (copied)="isCopied.set($event)"
        [tooltip]="outcome() ? (outcome()! | translate) : content()"
        (mouseleave)="isCopied.set(null)"
      >
        {{ label }}
      </button>
    } @else {
      <span class="truncate tabular-nums">{{ content() | ellipsedInMiddle }}</span>
    }
    <ds-icon-button
      class="-my-2.5 shrink-0"
      [icon]="Icon.DUPLICATE"
      [aria-label]="'transactions.list.detail.tooltip.copyId' | translate"
      [copyToClipboard]="content()"
      (copied)="isCopied.set($event)"
      [tooltip]="outcome() ?? 'transactions.list.detail.tooltip.copyId' | translate"
      (mouseleave)="isCopied.set(null)"
    />
  `,
  host: { class: 'flex min-w-0 items-center' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyableIdComponent {
  readonly content = input.required<string>();
  /** Stands in place of the shortened text. */
  readonly label = input<string | null>();
  readonly explorerLink = input<string | null>();
  /** A translation key. */
  readonly linkTooltip = input('');

  protected readonly Icon = DsIconType;
  protected readonly isCopied = signal<boolean | null>(null);
  protected readonly outcome = computed(() => {
    const isCopied = this.isCopied();
    if (isCopied === null) return null;
    return isCopied ? 'transactions.list.detail.tooltip.copied' : 'copyable.failed';
  });
}
