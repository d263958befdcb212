// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a presentation board on two splayed legs, with a chart line cut out of the board by the
 * even-odd rule. The line rises from the lower left, dips at x 8 and then climbs to its highest
 * point on the right.
 */
@Component({
  selector: 'ds-icon-presentation-chart-line',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M2.4 2.4a.8.8 0 0 0 0 1.6v6.4A1.6 1.6 0 0 0 4 12h2.07l-1.04 1.03a.8.8 0 1 0 1.14 1.14L8 12.33l1.83 1.84a.8.8 0 0 0 1.14-1.14L9.93 12H12a1.6 1.6 0 0 0 1.6-1.6V4a.8.8 0 1 0 0-1.6zm9.37 3.77a.8.8 0 0 0-1.14-1.14L8 7.67 6.97 6.63a.8.8 0 0 0-1.14 0l-1.6 1.6a.8.8 0 1 0 1.14 1.14L6.4 8.33l1.03 1.04a.8.8 0 0 0 1.14 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconPresentationChartLineComponent extends DsIconBase {}
