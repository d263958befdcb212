// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a thick ring with a diagonal tail at the lower right. No `fill-rule` is set, so the ring's
 * hole depends on the inner circle running in the opposite direction to the outer one.
 */
@Component({
  selector: 'ds-icon-quillory',
  template:
    '<svg viewBox="0 0 19 18" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M9.25.1a8.55 8.55 0 1 0 0 17.1 8.55 8.55 0 0 0 0-17.1m0 3.69a4.86 4.86 0 1 1 0 9.72 4.86 4.86 0 0 1 0-9.72m-.54 6.93 7.02 7.2 2.61-2.61-7.02-7.2z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconQuilloryComponent extends DsIconBase {}
