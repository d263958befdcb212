import { DestroyRef, Directive, inject, input, output } from '@angular/core';
import { TextCopier } from '@core/device/text-copier';

@Directive({ selector: '[copyToClipboard]', host: { '(click)': 'copy()' } })
export class CopyToClipboardDirective {
  private readonly textCopier = inject(TextCopier);
  private readonly destroyRef = inject(DestroyRef);

  readonly copyToClipboard = input.required<string>();
  /** Whether it worked. */
  readonly copied = output<boolean>();

  protected async copy(): Promise<void> {
    const isCopied = await this.textCopier.copy(this.copyToClipboard());
    if (!this.destroyRef.destroyed) this.copied.emit(isCopied);
  }
}
