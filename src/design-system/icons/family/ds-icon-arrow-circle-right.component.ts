// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a disc with an arrow to the right cut out of it; the box is 25 wide, so the centre lies at
 * 12.5 and the radius of 10 leaves 2.5 around it.
 */
@Component({
  selector: 'ds-icon-arrow-circle-right',
  template:
    '<svg viewBox="0 0 25 25" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M12.5 22.5a10 10 0 1 0 0-20 10 10 0 0 0 0 20m4.63-10.88-3.75-3.75a1.25 1.25 0 0 0-1.76 1.76l1.61 1.62H8.75a1.25 1.25 0 1 0 0 2.5h4.48l-1.61 1.62a1.25 1.25 0 1 0 1.76 1.76l3.75-3.75a1.25 1.25 0 0 0 0-1.76"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowCircleRightComponent extends DsIconBase {}
