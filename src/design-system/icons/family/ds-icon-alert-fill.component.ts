// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a filled octagon with an exclamation mark cut out of it: bar and dot lie inside the outer
 * shape, so the even-odd rule leaves them open and the background shows through, whatever the text
 * colour is.
 */
@Component({
  selector: 'ds-icon-alert-fill',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M15.31 2a2 2 0 0 1 1.41.59l4.69 4.69A2 2 0 0 1 22 8.69v6.62a2 2 0 0 1-.59 1.41l-4.69 4.69a2 2 0 0 1-1.41.59H8.69a2 2 0 0 1-1.41-.59l-4.69-4.69A2 2 0 0 1 2 15.31V8.69a2 2 0 0 1 .59-1.41l4.69-4.69A2 2 0 0 1 8.69 2zM12 6.5a1.1 1.1 0 0 0-1.1 1.1v5a1.1 1.1 0 0 0 2.2 0v-5A1.1 1.1 0 0 0 12 6.5m0 8.7a1.2 1.2 0 1 0 0 2.4 1.2 1.2 0 0 0 0-2.4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconAlertFillComponent extends DsIconBase {}
