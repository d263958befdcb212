// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a flat bar with round ends, 2 units thick and running from x 3 to 17, in the text colour
 * that it inherits through `currentColor`.
 */
@Component({
  selector: 'ds-icon-minus',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M3 10a1 1 0 0 1 1-1h12a1 1 0 1 1 0 2H4a1 1 0 0 1-1-1"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconMinusComponent extends DsIconBase {}
