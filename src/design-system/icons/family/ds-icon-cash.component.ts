// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a banknote in front of another, of which only the upper left edge shows; the round hole of
 * radius 2 sits at (12, 12), the middle of the front note.
 */
@Component({
  selector: 'ds-icon-cash',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4 4a2 2 0 0 0-2 2v4a2 2 0 0 0 2 2V6h10a2 2 0 0 0-2-2zm2 6a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2v4a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2zm6 4a2 2 0 1 0 0-4 2 2 0 0 0 0 4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCashComponent extends DsIconBase {}
