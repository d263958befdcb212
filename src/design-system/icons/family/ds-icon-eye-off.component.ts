// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Eye crossed by a diagonal slash, in two paths. The first holds the slash joined to the upper
 * right of the eye, with evenodd cutting out part of the iris; the second adds the lower left
 * remainder, set off by a gap.
 */
@Component({
  selector: 'ds-icon-eye-off',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M3.7 2.3a1 1 0 0 0-1.4 1.4l14 14a1 1 0 0 0 1.4-1.4l-1.47-1.48A10 10 0 0 0 19.54 10 10 10 0 0 0 10 3a10 10 0 0 0-4.51 1.07zm4.27 4.25 1.51 1.52a2 2 0 0 1 2.45 2.45l1.52 1.51a4 4 0 0 0-5.48-5.48"/><path d="M12.45 16.7 9.75 14a4 4 0 0 1-3.74-3.75L2.34 6.58A10 10 0 0 0 .46 10a10 10 0 0 0 12 6.7"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconEyeOffComponent extends DsIconBase {}
