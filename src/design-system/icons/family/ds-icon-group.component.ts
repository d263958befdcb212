// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Three people side by side, the middle one larger, with a head radius of 2.4 against 1.6. The
 * bodies all end at y 14.4 and stand 1.6 units apart, so they read as separate figures.
 */
@Component({
  selector: 'ds-icon-group',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M10.4 4.8a2.4 2.4 0 1 1-4.8 0 2.4 2.4 0 0 1 4.8 0m4 1.6a1.6 1.6 0 1 1-3.2 0 1.6 1.6 0 0 1 3.2 0M11.2 12a3.2 3.2 0 0 0-6.4 0v2.4h6.4zM4.8 6.4a1.6 1.6 0 1 1-3.2 0 1.6 1.6 0 0 1 3.2 0m8 8V12a5 5 0 0 0-.6-2.32 2.4 2.4 0 0 1 3 2.32v2.4zm-9-4.72A5 5 0 0 0 3.2 12v2.4H.8V12a2.4 2.4 0 0 1 3-2.32"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconGroupComponent extends DsIconBase {}
