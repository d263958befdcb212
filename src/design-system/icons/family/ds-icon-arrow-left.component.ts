// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow to the left as a filled outline, the shaft between y 9 and 11, so its thickness
 * is part of the path and no stroke width changes it.
 */
@Component({
  selector: 'ds-icon-arrow-left',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9.7 16.7a1 1 0 0 1-1.4 0l-6-6a1 1 0 0 1 0-1.4l6-6a1 1 0 0 1 1.4 1.4L5.42 9H17a1 1 0 1 1 0 2H5.41l4.3 4.3a1 1 0 0 1 0 1.4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowLeftComponent extends DsIconBase {}
