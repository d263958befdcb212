// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a bin whose lid and body form one outline, with two upright slots cut out by the even-odd
 * rule. The slots lie at x 7 to 9 and 11 to 13, evenly around the centre.
 */
@Component({
  selector: 'ds-icon-trash',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9 2a1 1 0 0 0-.9.55L7.39 4H4a1 1 0 0 0 0 2v10a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2V6a1 1 0 1 0 0-2h-3.38l-.73-1.45A1 1 0 0 0 11 2zM7 8a1 1 0 0 1 2 0v6a1 1 0 1 1-2 0zm5-1a1 1 0 0 0-1 1v6a1 1 0 1 0 2 0V8a1 1 0 0 0-1-1"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconTrashComponent extends DsIconBase {}
