// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a three-quarter disc and a separate top-right slice. The slice's corner is at (7.4, 4.6)
 * instead of the centre (6, 6), which leaves a 1.4 gap on both sides.
 */
@Component({
  selector: 'ds-icon-pie-chart',
  template:
    '<svg viewBox="0 0 12 12" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M.4 6A5.6 5.6 0 0 1 6 .4V6h5.6A5.6 5.6 0 1 1 .4 6"/><path d="M7.4.576A5.61 5.61 0 0 1 11.424 4.6H7.4z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconPieChartComponent extends DsIconBase {}
