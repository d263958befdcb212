// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a solid disc with a cross cut out by the even-odd rule. The cross spans 5.6 to 10.4 in
 * both directions, centred on the disc, and shows whatever lies behind the icon.
 */
@Component({
  selector: 'ds-icon-x-circle',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M8 14.4A6.4 6.4 0 1 0 8 1.6a6.4 6.4 0 0 0 0 12.8M6.97 5.83a.8.8 0 0 0-1.14 1.14L6.87 8 5.83 9.03a.8.8 0 1 0 1.14 1.14L8 9.13l1.03 1.04a.8.8 0 0 0 1.14-1.14L9.13 8l1.04-1.03a.8.8 0 0 0-1.14-1.14L8 6.87z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconXCircleComponent extends DsIconBase {}
