// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws three colour strips fanned out from the lower left, with a pin hole in the upright one.
 * Only the visible parts of the two rear strips are drawn, because under the even-odd rule
 * overlaps would become holes.
 */
@Component({
  selector: 'ds-icon-swatch',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M3.2 1.6a1.6 1.6 0 0 0-1.6 1.6V12a2.4 2.4 0 1 0 4.8 0V3.2a1.6 1.6 0 0 0-1.6-1.6zM4 12.8a.8.8 0 1 0 0-1.6.8.8 0 0 0 0 1.6m4-1.4 3.92-3.93a1.6 1.6 0 0 0 0-2.26l-1.13-1.13a1.6 1.6 0 0 0-2.26 0L8 4.61zm4.8 3H7.26l4.8-4.8h.74a1.6 1.6 0 0 1 1.6 1.6v1.6a1.6 1.6 0 0 1-1.6 1.6"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconSwatchComponent extends DsIconBase {}
