// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Arrow pointing down at a horizontal bar, both in the text colour. The bar starts at y 16, below
 * the arrow's tip, so the two pieces never touch and evenodd cuts nothing out.
 */
@Component({
  selector: 'ds-icon-download',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M3 17a1 1 0 0 1 1-1h12a1 1 0 1 1 0 2H4a1 1 0 0 1-1-1m3.3-7.7a1 1 0 0 1 1.4 0L9 10.58V3a1 1 0 1 1 2 0v7.59l1.3-1.3a1 1 0 1 1 1.4 1.42l-3 3a1 1 0 0 1-1.4 0l-3-3a1 1 0 0 1 0-1.42"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDownloadComponent extends DsIconBase {}
