// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two chevrons to the left in one path: the second starts 6 units left of the first and
 * repeats its shape, and as they do not overlap, the even-odd rule cuts nothing out.
 */
@Component({
  selector: 'ds-icon-chevron-double-left',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M15.7 15.7a1 1 0 0 1-1.4 0l-5-5a1 1 0 0 1 0-1.4l5-5a1 1 0 1 1 1.4 1.4L11.42 10l4.3 4.3a1 1 0 0 1 0 1.4m-6 0a1 1 0 0 1-1.4 0l-5-5a1 1 0 0 1 0-1.4l5-5a1 1 0 0 1 1.4 1.4L5.42 10l4.3 4.3a1 1 0 0 1 0 1.4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconChevronDoubleLeftComponent extends DsIconBase {}
