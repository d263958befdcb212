// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a calendar sheet with two rings on top and a slot below them; the slot, from y 5.6 to 7.2,
 * lies inside the sheet, so the even-odd rule leaves it open.
 */
@Component({
  selector: 'ds-icon-calendar',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4.8 1.6a.8.8 0 0 0-.8.8v.8h-.8a1.6 1.6 0 0 0-1.6 1.6v8a1.6 1.6 0 0 0 1.6 1.6h9.6a1.6 1.6 0 0 0 1.6-1.6v-8a1.6 1.6 0 0 0-1.6-1.6H12v-.8a.8.8 0 1 0-1.6 0v.8H5.6v-.8a.8.8 0 0 0-.8-.8m0 4a.8.8 0 0 0 0 1.6h6.4a.8.8 0 1 0 0-1.6z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCalendarComponent extends DsIconBase {}
