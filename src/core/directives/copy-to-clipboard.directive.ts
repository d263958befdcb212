import { Directive, inject, input } from '@angular/core';
import { TextCopier } from '@core/device/text-copier';

@Directive({ selector: '[copyToClipboard]', host: { '(click)': 'textCopier.copy(copyToClipboard())' } })
export class CopyToClipboardDirective {
  protected readonly textCopier = inject(TextCopier);

  readonly copyToClipboard = input.required<string>();
}
