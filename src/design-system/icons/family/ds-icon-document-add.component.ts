// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Page with a slanted corner and a plus sign cut through it, so the background shows in the plus.
 * Page and plus wind the same way, which means the plus would vanish without evenodd.
 */
@Component({
  selector: 'ds-icon-document-add',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4.8 1.6a1.6 1.6 0 0 0-1.6 1.6v9.6a1.6 1.6 0 0 0 1.6 1.6h6.4a1.6 1.6 0 0 0 1.6-1.6V5.93a1.6 1.6 0 0 0-.47-1.13L9.6 2.07a1.6 1.6 0 0 0-1.13-.47zm4 4.8a.8.8 0 1 0-1.6 0V8H5.6a.8.8 0 1 0 0 1.6h1.6v1.6a.8.8 0 1 0 1.6 0V9.6h1.6a.8.8 0 1 0 0-1.6H8.8z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDocumentAddComponent extends DsIconBase {}
