// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two upright rounded bars, at x 4.1 to 7.7 and 9.3 to 12.9. The gap of 1.6 between them is
 * centred on 8.5, the middle of the 17-unit wide box.
 */
@Component({
  selector: 'ds-icon-pause',
  template:
    '<svg viewBox="0 0 17 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M5.3 2.8h1.2A1.2 1.2 0 0 1 7.7 4v8a1.2 1.2 0 0 1-1.2 1.2H5.3A1.2 1.2 0 0 1 4.1 12V4a1.2 1.2 0 0 1 1.2-1.2m5.2 0h1.2A1.2 1.2 0 0 1 12.9 4v8a1.2 1.2 0 0 1-1.2 1.2h-1.2A1.2 1.2 0 0 1 9.3 12V4a1.2 1.2 0 0 1 1.2-1.2"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconPauseComponent extends DsIconBase {}
