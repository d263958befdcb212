// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a circular pair of arrows as strokes, with the heads at the top right and bottom left. The
 * group sets the stroke once for its three paths, and its `fill="none"` keeps the open arcs from
 * being filled.
 */
@Component({
  selector: 'ds-icon-synced',
  template:
    '<svg viewBox="0 0 13 12" class="h-full w-full" fill="currentColor" aria-hidden="true"><g fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.32"><path d="M1.55 6A4.95 4.95 0 0 1 6.5 1.05a5.4 5.4 0 0 1 3.7 1.5l1.25 1.25"/><path d="M11.45 1.05V3.8H8.7M11.45 6a4.95 4.95 0 0 1-4.95 4.95 5.4 5.4 0 0 1-3.7-1.5L1.54 8.2"/><path d="M4.3 8.2H1.55v2.75"/></g></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconSyncedComponent extends DsIconBase {}
