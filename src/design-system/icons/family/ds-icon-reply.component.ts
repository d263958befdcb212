// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow that points left, with a tail that bends down on the right and ends at y 17. The
 * bend runs between arcs of radius 7 and 5, which keeps the tail 2 units thick.
 */
@Component({
  selector: 'ds-icon-reply',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M7.7 3.3a1 1 0 0 1 0 1.4L5.42 7H11a7 7 0 0 1 7 7v2a1 1 0 1 1-2 0v-2a5 5 0 0 0-5-5H5.41l2.3 2.3a1 1 0 1 1-1.42 1.4l-4-4a1 1 0 0 1 0-1.4l4-4a1 1 0 0 1 1.42 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconReplyComponent extends DsIconBase {}
