// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Page with two text lines cut out, both running from x 4.8 to 11.2. The upper line winds the same
 * way as the page and needs evenodd to stay open; the lower one winds the opposite way.
 */
@Component({
  selector: 'ds-icon-document-text',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M3.2 3.2a1.6 1.6 0 0 1 1.6-1.6h3.67a1.6 1.6 0 0 1 1.13.47l2.73 2.73a1.6 1.6 0 0 1 .47 1.13v6.87a1.6 1.6 0 0 1-1.6 1.6H4.8a1.6 1.6 0 0 1-1.6-1.6zM4.8 8a.8.8 0 0 1 .8-.8h4.8a.8.8 0 1 1 0 1.6H5.6a.8.8 0 0 1-.8-.8m.8 2.4a.8.8 0 1 0 0 1.6h4.8a.8.8 0 1 0 0-1.6z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDocumentTextComponent extends DsIconBase {}
