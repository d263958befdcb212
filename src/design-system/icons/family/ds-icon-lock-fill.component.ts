// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Closed padlock as a solid shape, without a keyhole. The opening under the shackle is traced in
 * the same direction as the outline, so evenodd is what keeps it from filling in.
 */
@Component({
  selector: 'ds-icon-lock-fill',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M5 9V7a5 5 0 0 1 10 0v2a2 2 0 0 1 2 2v5a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-5a2 2 0 0 1 2-2m8-2v2H7V7a3 3 0 0 1 6 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconLockFillComponent extends DsIconBase {}
