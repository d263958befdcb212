// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow to the right in a box of 20, the counterpart of the left arrow: its shaft also
 * lies between y 9 and 11, with the head at the other end.
 */
@Component({
  selector: 'ds-icon-arrow-right',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M10.3 3.3a1 1 0 0 1 1.4 0l6 6a1 1 0 0 1 0 1.4l-6 6a1 1 0 0 1-1.4-1.4l4.29-4.3H3a1 1 0 1 1 0-2h11.59l-4.3-4.3a1 1 0 0 1 0-1.4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowRightComponent extends DsIconBase {}
