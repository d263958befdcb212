// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a chevron that points down, about 10 units wide and 6 high; it is centred in the box of
 * 20, so it has more free space above and below than beside it.
 */
@Component({
  selector: 'ds-icon-chevron-down',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M5.3 7.3a1 1 0 0 1 1.4 0l3.3 3.29 3.3-3.3a1 1 0 1 1 1.4 1.42l-4 4a1 1 0 0 1-1.4 0l-4-4a1 1 0 0 1 0-1.42"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconChevronDownComponent extends DsIconBase {}
