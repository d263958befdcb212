// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a tick as one filled outline with ends rounded by a radius of 1, so a thinner or bolder
 * tick needs a new path, not another stroke width.
 */
@Component({
  selector: 'ds-icon-check',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M16.7 5.3a1 1 0 0 1 0 1.4l-8 8a1 1 0 0 1-1.4 0l-4-4a1 1 0 0 1 1.4-1.4L8 12.58l7.3-7.3a1 1 0 0 1 1.4 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCheckComponent extends DsIconBase {}
