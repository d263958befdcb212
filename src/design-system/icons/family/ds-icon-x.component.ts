// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a cross from two stroked diagonals between 5 and 15. Open lines have no area to fill, so
 * the stroke alone makes them visible, with round ends.
 */
@Component({
  selector: 'ds-icon-x',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.67" d="M5 15 15 5M5 5l10 10"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconXComponent extends DsIconBase {}
