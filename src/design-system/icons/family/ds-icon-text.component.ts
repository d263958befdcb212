// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a page with a slanted top-right corner and two lines of text, all as one stroked path. The
 * path needs its own `fill="none"`, or the page would be filled and hide the lines.
 */
@Component({
  selector: 'ds-icon-text',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.17" d="M6 8h4m-4 2.67h4M11.33 14H4.67a1.33 1.33 0 0 1-1.34-1.33V3.33A1.33 1.33 0 0 1 4.67 2h3.72a.7.7 0 0 1 .47.2l3.61 3.6a.7.7 0 0 1 .2.48v6.39A1.33 1.33 0 0 1 11.33 14"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconTextComponent extends DsIconBase {}
