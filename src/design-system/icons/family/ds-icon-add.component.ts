// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a plus sign as one closed outline, its bars 2 units wide and reaching from 3 to 17, so it
 * sits centred in the box of 20.
 */
@Component({
  selector: 'ds-icon-add',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M10 3a1 1 0 0 1 1 1v5h5a1 1 0 1 1 0 2h-5v5a1 1 0 1 1-2 0v-5H4a1 1 0 1 1 0-2h5V4a1 1 0 0 1 1-1"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconAddComponent extends DsIconBase {}
