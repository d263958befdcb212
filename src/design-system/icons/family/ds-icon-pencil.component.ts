// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a pencil pointing to the lower left, in two solid pieces: the rounded end and the shaft.
 * The slanted gap between them is simply left undrawn.
 */
@Component({
  selector: 'ds-icon-pencil',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M13.59 3.59A2 2 0 1 1 16.4 6.4l-.79.8-2.83-2.83zm-2.21 2.2L3 14.17V17h2.83l8.38-8.38z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconPencilComponent extends DsIconBase {}
