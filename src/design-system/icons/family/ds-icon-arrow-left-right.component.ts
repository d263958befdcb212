// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two opposed arrows, left above right, as strokes without a fill; unlike icons with h-full
 * and w-full, it keeps a fixed size in the middle and only shrinks when the box is smaller.
 */
@Component({
  selector: 'ds-icon-arrow-left-right',
  template:
    '<svg viewBox="0 0 24 24" class="h-4 w-4 m-auto max-h-full max-w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="2" d="M8 3 4 7l4 4M4 7h16m-4 14 4-4-4-4m4 4H4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowLeftRightComponent extends DsIconBase {}
