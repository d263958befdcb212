// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a solid picture frame with a mountain outline cut out of it. The even-odd rule opens the
 * hole, whose peaks are at (8, 7) and (13, 9).
 */
@Component({
  selector: 'ds-icon-photograph',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4 3a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V5a2 2 0 0 0-2-2zm12 12H4l4-8 3 6 2-4z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconPhotographComponent extends DsIconBase {}
