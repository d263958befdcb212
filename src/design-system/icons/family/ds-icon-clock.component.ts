// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a clock face as a disc with both hands cut out as one bent hole; one hand points straight
 * up, the other to the lower right at 45 degrees.
 */
@Component({
  selector: 'ds-icon-clock',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M10 18a8 8 0 1 0 0-16 8 8 0 0 0 0 16m1-12a1 1 0 1 0-2 0v4a1 1 0 0 0 .3.7l2.82 2.84a1 1 0 1 0 1.42-1.42L11 9.6z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconClockComponent extends DsIconBase {}
