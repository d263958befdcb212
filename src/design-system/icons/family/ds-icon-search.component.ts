// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a magnifying glass with its handle to the lower right. The even-odd rule opens the lens:
 * radius 4.8 outside and 3.2 inside leave a rim of 1.6, the same thickness as the handle.
 */
@Component({
  selector: 'ds-icon-search',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M6.4 3.2a3.2 3.2 0 1 0 0 6.4 3.2 3.2 0 0 0 0-6.4M1.6 6.4a4.8 4.8 0 1 1 8.71 2.78l3.86 3.85a.8.8 0 0 1-1.14 1.14L9.18 10.3A4.8 4.8 0 0 1 1.6 6.4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconSearchComponent extends DsIconBase {}
