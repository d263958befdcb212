// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a spanner with its jaw open to the upper right and its handle running to the lower left.
 * The notch belongs to the single outer outline, so no fill rule is needed.
 */
@Component({
  selector: 'ds-icon-repair',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M9.8 4.2a.67.67 0 0 0 0 .93l1.07 1.07a.67.67 0 0 0 .93 0l2.51-2.51a4 4 0 0 1-5.29 5.29l-4.6 4.6a1.41 1.41 0 0 1-2-2l4.6-4.6a4 4 0 0 1 5.3-5.3z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconRepairComponent extends DsIconBase {}
