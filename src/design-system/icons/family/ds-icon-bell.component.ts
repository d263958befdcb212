// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a bell and its clapper as two parts of one path; the bell ends at y 14 and the clapper
 * starts at 15, which keeps a gap between them.
 */
@Component({
  selector: 'ds-icon-bell',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M10 2a6 6 0 0 0-6 6v3.59l-.7.7A1 1 0 0 0 4 14h12a1 1 0 0 0 .7-1.7l-.7-.71V8a6 6 0 0 0-6-6m0 16a3 3 0 0 1-3-3h6a3 3 0 0 1-3 3"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconBellComponent extends DsIconBase {}
