import { LiveAnnouncer } from '@angular/cdk/a11y';
import { DestroyRef, Directive, inject, input, output } from '@angular/core';
import { TextCopier } from '@core/device/text-copier';
import { TranslateService } from '@ngx-translate/core';

/** Copies a text, and tells screen readers whether that worked. Who looks at it is told by the host's own tooltip. */
@Directive({ selector: '[copyToClipboard]', host: { '(click)': 'copy()' } })
export class CopyToClipboardDirective {
  private readonly textCopier = inject(TextCopier);
  private readonly announcer = inject(LiveAnnouncer);
  private readonly translateService = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  readonly copyToClipboard = input.required<string>();
  /** Whether it worked. */
  readonly copied = output<boolean>();

  protected async copy(): Promise<void> {
    const isCopied = await this.textCopier.copy(this.copyToClipboard());
    const outcome = isCopied ? 'copyable.copied' : 'copyable.failed';
    void this.announcer.announce(this.translateService.instant(outcome) as string);
    if (!this.destroyRef.destroyed) this.copied.emit(isCopied);
  }
}
