// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Bulleted list of three rows, all stroked. The bullets are subpaths of zero length that show up
 * only because round line caps turn them into dots 1.6 units wide; butt caps would make them
 * disappear.
 */
@Component({
  selector: 'ds-icon-list',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.6" d="M2 3.33zM2 8zm0 4.67zm3.33-9.34H14M5.33 8H14m-8.67 4.67H14"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconListComponent extends DsIconBase {}
