// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a large four-pointed star with two small plus signs to its left, centred on (5, 5) and (5,
 * 15). The shapes do not overlap, which matters here: under the even-odd rule a shared area would
 * turn into a hole.
 */
@Component({
  selector: 'ds-icon-sparkles',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M5 2a1 1 0 0 1 1 1v1h1a1 1 0 0 1 0 2H6v1a1 1 0 0 1-2 0V6H3a1 1 0 0 1 0-2h1V3a1 1 0 0 1 1-1m0 10a1 1 0 0 1 1 1v1h1a1 1 0 1 1 0 2H6v1a1 1 0 1 1-2 0v-1H3a1 1 0 1 1 0-2h1v-1a1 1 0 0 1 1-1m7-10a1 1 0 0 1 .97.74l1.18 4.46 3.35 1.93a1 1 0 0 1 0 1.74l-3.35 1.93-1.18 4.46a1 1 0 0 1-1.94 0L9.85 12.8 6.5 10.87a1 1 0 0 1 0-1.74L9.85 7.2l1.18-4.46A1 1 0 0 1 12 2"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconSparklesComponent extends DsIconBase {}
