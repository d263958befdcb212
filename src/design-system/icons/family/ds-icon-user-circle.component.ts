// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a solid disc with a head and shoulders cut out by the even-odd rule. The lower edge of the
 * shoulders follows a circle of radius 7.2, which leaves a 2.4 rim inside the disc's 9.6.
 */
@Component({
  selector: 'ds-icon-user-circle',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M21.6 12a9.6 9.6 0 1 1-19.2 0 9.6 9.6 0 0 1 19.2 0m-7.2-3.6a2.4 2.4 0 1 1-4.8 0 2.4 2.4 0 0 1 4.8 0M12 13.2a6 6 0 0 0-5.46 3.5A7.2 7.2 0 0 0 12 19.2a7.2 7.2 0 0 0 5.46-2.5A6 6 0 0 0 12 13.2"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconUserCircleComponent extends DsIconBase {}
