// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Open eye in which a transparent ring surrounds the pupil. Evenodd cuts a circle of radius 4 out
 * of the eye shape, and a separate path puts the pupil of radius 2 back in its centre.
 */
@Component({
  selector: 'ds-icon-eye',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M10 12a2 2 0 1 0 0-4 2 2 0 0 0 0 4"/><path fill-rule="evenodd" d="M.46 10a10 10 0 0 1 19.08 0A10 10 0 0 1 .46 10M14 10a4 4 0 1 1-8 0 4 4 0 0 1 8 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconEyeComponent extends DsIconBase {}
