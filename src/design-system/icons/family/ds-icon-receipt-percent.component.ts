// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a receipt with a zigzag lower edge and a percent sign cut out of it. The two dots and the
 * slash are subpaths inside the sheet, so they show as holes only under the even-odd rule.
 */
@Component({
  selector: 'ds-icon-receipt-percent',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M6 2.4a2.4 2.4 0 0 0-2.4 2.4v16.8l4.2-2.4 4.2 2.4 4.2-2.4 4.2 2.4V4.8A2.4 2.4 0 0 0 18 2.4zM9 6a1.8 1.8 0 1 0 0 3.6A1.8 1.8 0 0 0 9 6m7.45.35a1.2 1.2 0 0 0-1.7 0l-7.2 7.2a1.2 1.2 0 1 0 1.7 1.7l7.2-7.2a1.2 1.2 0 0 0 0-1.7M15 12a1.8 1.8 0 1 0 0 3.6 1.8 1.8 0 0 0 0-3.6"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconReceiptPercentComponent extends DsIconBase {}
