// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Solid disc with a minus sign cut through to the background. Disc and bar are both traced
 * counterclockwise, so without evenodd the bar would fill in and leave a plain disc.
 */
@Component({
  selector: 'ds-icon-minus-circle',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M8 14.4A6.4 6.4 0 1 0 8 1.6a6.4 6.4 0 0 0 0 12.8M5.6 7.2a.8.8 0 0 0 0 1.6h4.8a.8.8 0 1 0 0-1.6z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconMinusCircleComponent extends DsIconBase {}
