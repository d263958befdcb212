// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a block arrow to the right, a solid head with a short stem from x 3 to 7, in one outline
 * without holes, so it needs no fill rule.
 */
@Component({
  selector: 'ds-icon-arrow-right-fill',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M7 3.73c0-.66.8-1 1.27-.53l4.46 4.27a.77.77 0 0 1 0 1.06L8.27 12.8A.74.74 0 0 1 7 12.27v-1.94H4a1 1 0 0 1-1-1V6.67a1 1 0 0 1 1-1h3z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowRightFillComponent extends DsIconBase {}
