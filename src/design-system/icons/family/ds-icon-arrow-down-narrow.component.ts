// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow down as one filled outline in a box of 16; the shaft is 1.6 units wide, a tenth
 * of the box, and this thickness grows and shrinks with the icon.
 */
@Component({
  selector: 'ds-icon-arrow-down-narrow',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M13.37 8.23a.8.8 0 0 1 0 1.14l-4.8 4.8a.8.8 0 0 1-1.14 0l-4.8-4.8a.8.8 0 1 1 1.14-1.14l3.43 3.44V2.4a.8.8 0 0 1 1.6 0v9.27l3.43-3.44a.8.8 0 0 1 1.14 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowDownNarrowComponent extends DsIconBase {}
