// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Pointer arrow with four short ticks around its tip, as for a click. The five pieces do not
 * overlap, so evenodd cuts nothing here. The svg is aria-hidden, so a button holding only this
 * icon needs its own label.
 */
@Component({
  selector: 'ds-icon-cursor-click',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M6.67 1.91a1 1 0 1 0-1.93.52L5 3.4a1 1 0 0 0 1.93-.52zM2.43 4.74a1 1 0 1 0-.52 1.93l.97.26A1 1 0 0 0 3.39 5zm8.81-.57a1 1 0 0 0-1.41-1.41l-.7.7a1 1 0 1 0 1.4 1.42zm-7.07 7.07.7-.7a1 1 0 0 0-1.4-1.42l-.71.7a1 1 0 0 0 1.41 1.42m3.2-5.17a1 1 0 0 0-1.3 1.3l4 10a1 1 0 0 0 1.82.08l1.38-2.76 3.02 3.02a1 1 0 0 0 1.42-1.42l-3.02-3.02 2.76-1.38a1 1 0 0 0-.08-1.82z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCursorClickComponent extends DsIconBase {}
