// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Small minus sign, 10 units wide in a 20-unit box. Like ds-icon-collection it keeps a fixed h-5
 * w-5 size, centred, and shrinks only when the parent is smaller.
 */
@Component({
  selector: 'ds-icon-minus-sm',
  template:
    '<svg viewBox="0 0 20 20" class="h-5 w-5 m-auto max-h-full max-w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M5 10a1 1 0 0 1 1-1h8a1 1 0 1 1 0 2H6a1 1 0 0 1-1-1"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconMinusSmComponent extends DsIconBase {}
