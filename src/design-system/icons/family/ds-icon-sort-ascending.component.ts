// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws three bars that start at the same left edge and get shorter downwards, beside an arrow
 * pointing up. With their round ends the bars measure 15.6, 8.4 and 7.2 units, and each is 2.4
 * thick.
 */
@Component({
  selector: 'ds-icon-sort-ascending',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M3.6 3.6a1.2 1.2 0 0 0 0 2.4h13.2a1.2 1.2 0 1 0 0-2.4zm0 4.8a1.2 1.2 0 0 0 0 2.4h6a1.2 1.2 0 0 0 0-2.4zm0 4.8a1.2 1.2 0 1 0 0 2.4h4.8a1.2 1.2 0 1 0 0-2.4zm12 6a1.2 1.2 0 1 0 2.4 0v-6.7l1.55 1.55a1.2 1.2 0 0 0 1.7-1.7l-3.6-3.6a1.2 1.2 0 0 0-1.7 0l-3.6 3.6a1.2 1.2 0 1 0 1.7 1.7l1.55-1.55z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconSortAscendingComponent extends DsIconBase {}
