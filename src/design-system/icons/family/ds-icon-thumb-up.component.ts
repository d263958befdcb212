// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a raised thumb in two solid pieces: a rounded bar for the cuff, ending at x 4, and the
 * hand, starting at x 4.8. The 0.8 gap is all that separates them, since both have the same
 * colour.
 */
@Component({
  selector: 'ds-icon-thumb-up',
  template:
    '<svg viewBox="0 0 16 17" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M1.6 8.9a1.2 1.2 0 1 1 2.4 0v4.8a1.2 1.2 0 0 1-2.4 0zm3.2-.13v4.34a1.6 1.6 0 0 0 .88 1.43l.04.02a3 3 0 0 0 1.43.34h4.34a1.6 1.6 0 0 0 1.57-1.29l.96-4.8a1.6 1.6 0 0 0-1.57-1.91H9.6V3.7A1.6 1.6 0 0 0 8 2.1a.8.8 0 0 0-.8.8v.53a3.2 3.2 0 0 1-.64 1.92l-1.12 1.5a3.2 3.2 0 0 0-.64 1.92"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconThumbUpComponent extends DsIconBase {}
