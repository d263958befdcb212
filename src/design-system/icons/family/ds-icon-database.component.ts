// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Database cylinder built from a top ellipse and two curved bands. Each band's upper edge follows
 * the curve above it at a distance of 1.6 units: the ellipse ends at y 6.4 and the next band
 * starts at 8.
 */
@Component({
  selector: 'ds-icon-database',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M2.4 9.6V12c0 1.33 2.5 2.4 5.6 2.4s5.6-1.07 5.6-2.4V9.6c0 1.33-2.5 2.4-5.6 2.4s-5.6-1.07-5.6-2.4"/><path d="M2.4 5.6V8c0 1.33 2.5 2.4 5.6 2.4s5.6-1.07 5.6-2.4V5.6C13.6 6.93 11.1 8 8 8S2.4 6.93 2.4 5.6"/><path d="M13.6 4c0 1.33-2.5 2.4-5.6 2.4S2.4 5.33 2.4 4 4.9 1.6 8 1.6s5.6 1.07 5.6 2.4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDatabaseComponent extends DsIconBase {}
