// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a ring with a bar from upper left to lower right: two round segments of radius 6 are cut
 * from a disc of radius 8, and the bar is what remains.
 */
@Component({
  selector: 'ds-icon-ban',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M13.48 14.89A6 6 0 0 1 5.1 6.52zm1.41-1.41L6.52 5.1a6 6 0 0 1 8.37 8.37zM18 10a8 8 0 1 1-16 0 8 8 0 0 1 16 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconBanComponent extends DsIconBase {}
