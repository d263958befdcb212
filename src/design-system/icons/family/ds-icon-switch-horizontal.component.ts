// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two arrows, the upper one pointing right and the lower one left. They are the same shape
 * turned by half a circle around (10, 10), so a change to one needs the mirrored change in the
 * other.
 */
@Component({
  selector: 'ds-icon-switch-horizontal',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M8 5a1 1 0 1 0 0 2h5.59l-1.3 1.3a1 1 0 0 0 1.42 1.4l3-3a1 1 0 0 0 0-1.4l-3-3a1 1 0 1 0-1.42 1.4L13.6 5zm4 10a1 1 0 1 0 0-2H6.41l1.3-1.3a1 1 0 1 0-1.42-1.4l-3 3a1 1 0 0 0 0 1.4l3 3a1 1 0 0 0 1.42-1.4L6.4 15z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconSwitchHorizontalComponent extends DsIconBase {}
