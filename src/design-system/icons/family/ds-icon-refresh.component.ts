// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two curved arrows chasing each other, the second being the first turned by half a circle.
 * Both are filled outlines 2 units thick, from arcs of radius 7 and 5, so a stroke width would not
 * control them.
 */
@Component({
  selector: 'ds-icon-refresh',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4 2a1 1 0 0 1 1 1v2.1a7 7 0 0 1 11.6 2.57 1 1 0 1 1-1.88.66A5 5 0 0 0 6 7h3a1 1 0 0 1 0 2H4a1 1 0 0 1-1-1V3a1 1 0 0 1 1-1m0 9.06a1 1 0 0 1 1.28.6A5 5 0 0 0 14 13h-3a1 1 0 1 1 0-2h5a1 1 0 0 1 1 1v5a1 1 0 1 1-2 0v-2.1a7 7 0 0 1-11.6-2.57 1 1 0 0 1 .6-1.27"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconRefreshComponent extends DsIconBase {}
