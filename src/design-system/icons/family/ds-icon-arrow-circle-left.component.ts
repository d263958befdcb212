// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a disc with an arrow to the left cut out of it by the even-odd rule; the radius of 6.4
 * around (8, 8) leaves a margin of 1.6 on each side.
 */
@Component({
  selector: 'ds-icon-arrow-circle-left',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M8 14.4A6.4 6.4 0 1 0 8 1.6a6.4 6.4 0 0 0 0 12.8m.57-8.23a.8.8 0 0 0-1.14-1.14l-2.4 2.4a.8.8 0 0 0 0 1.14l2.4 2.4a.8.8 0 0 0 1.14-1.14L7.53 8.8h2.87a.8.8 0 1 0 0-1.6H7.53z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowCircleLeftComponent extends DsIconBase {}
