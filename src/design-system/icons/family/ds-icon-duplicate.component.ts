// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Two overlapping sheets, as for a copy action. The back sheet is drawn only as an L-shaped strip
 * 2 units wide, and the front one starts 2 units further in, which keeps them apart.
 */
@Component({
  selector: 'ds-icon-duplicate',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M7 9a2 2 0 0 1 2-2h6a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2z"/><path d="M5 3a2 2 0 0 0-2 2v6a2 2 0 0 0 2 2V5h8a2 2 0 0 0-2-2z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDuplicateComponent extends DsIconBase {}
