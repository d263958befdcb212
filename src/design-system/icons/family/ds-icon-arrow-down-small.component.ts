// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow down that fills more of its box, because the view starts at (2, 2) and spans 12
 * units: x 8 is still the middle, as 2 + 6 = 8.
 */
@Component({
  selector: 'ds-icon-arrow-down-small',
  template:
    '<svg viewBox="2 2 12 12" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M11.766 8.234a.8.8 0 0 1 0 1.132l-3.2 3.2a.8.8 0 0 1-1.132 0l-3.2-3.2a.8.8 0 1 1 1.132-1.132L7.2 10.07V4a.8.8 0 0 1 1.6 0v6.069l1.834-1.835a.8.8 0 0 1 1.132 0"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowDownSmallComponent extends DsIconBase {}
