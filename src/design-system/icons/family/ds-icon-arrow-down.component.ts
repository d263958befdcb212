// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow down in a box of 20, with a shaft from x 9 to 11 that starts at y 2 and a head
 * whose sides run at 45 degrees.
 */
@Component({
  selector: 'ds-icon-arrow-down',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M16.7 10.3a1 1 0 0 1 0 1.4l-6 6a1 1 0 0 1-1.4 0l-6-6a1 1 0 1 1 1.4-1.4L9 14.58V3a1 1 0 0 1 2 0v11.59l4.3-4.3a1 1 0 0 1 1.4 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowDownComponent extends DsIconBase {}
