// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a solid five-pointed star as a single outline. Arcs of radius 1 round off the five tips
 * and also the five inner corners, so changing one point alone would make the star uneven.
 */
@Component({
  selector: 'ds-icon-star',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M9.05 2.93a1 1 0 0 1 1.9 0l1.07 3.29a1 1 0 0 0 .95.69h3.46a1 1 0 0 1 .6 1.8l-2.8 2.04a1 1 0 0 0-.37 1.12l1.07 3.3a1 1 0 0 1-1.54 1.11l-2.8-2.03a1 1 0 0 0-1.18 0l-2.8 2.03a1 1 0 0 1-1.54-1.12l1.07-3.29a1 1 0 0 0-.36-1.12l-2.8-2.03a1 1 0 0 1 .59-1.81h3.46a1 1 0 0 0 .95-.69z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconStarComponent extends DsIconBase {}
