// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow up in the same cropped view as the small arrow down and mirrors it at y 8: the
 * 8.234 there becomes 16 - 8.234 = 7.766 here.
 */
@Component({
  selector: 'ds-icon-arrow-up-small',
  template:
    '<svg viewBox="2 2 12 12" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4.234 7.766a.8.8 0 0 1 0-1.132l3.2-3.2a.8.8 0 0 1 1.132 0l3.2 3.2a.8.8 0 0 1-1.132 1.132L8.8 5.93V12a.8.8 0 1 1-1.6 0V5.931L5.366 7.766a.8.8 0 0 1-1.132 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowUpSmallComponent extends DsIconBase {}
