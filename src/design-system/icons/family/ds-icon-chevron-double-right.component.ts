// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two chevrons to the right as two paths, which start 6 units apart at x 10.3 and 4.3; both
 * take the even-odd rule from the group around them, not from attributes of their own.
 */
@Component({
  selector: 'ds-icon-chevron-double-right',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><g fill-rule="evenodd"><path d="M10.3 15.7a1 1 0 0 1 0-1.4l4.29-4.3-4.3-4.3a1 1 0 1 1 1.42-1.4l5 5a1 1 0 0 1 0 1.4l-5 5a1 1 0 0 1-1.42 0"/><path d="M4.3 15.7a1 1 0 0 1 0-1.4L8.58 10l-4.3-4.3A1 1 0 0 1 5.7 4.3l5 5a1 1 0 0 1 0 1.4l-5 5a1 1 0 0 1-1.42 0"/></g></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconChevronDoubleRightComponent extends DsIconBase {}
