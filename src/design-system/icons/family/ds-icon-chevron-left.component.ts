// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a chevron that points left, from about x 7 to 13 and y 5 to 15: the shape of the one that
 * points down, turned by a quarter.
 */
@Component({
  selector: 'ds-icon-chevron-left',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M12.7 5.3a1 1 0 0 1 0 1.4L9.42 10l3.3 3.3a1 1 0 0 1-1.42 1.4l-4-4a1 1 0 0 1 0-1.4l4-4a1 1 0 0 1 1.42 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconChevronLeftComponent extends DsIconBase {}
