// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a cup with its stem and base as a filled path, and the two handles as strokes in a second
 * one. The handles set `fill="none"` because the `svg` fill would otherwise close and fill their
 * open curves.
 */
@Component({
  selector: 'ds-icon-trophy',
  template:
    '<svg viewBox="0 0 17 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M5.3 2h6.4a.8.8 0 0 1 .8.8v4a4 4 0 0 1-3.28 3.94v1.66h1.68a.8.8 0 1 1 0 1.6H6.1a.8.8 0 1 1 0-1.6h1.68v-1.66A4 4 0 0 1 4.5 6.8v-4a.8.8 0 0 1 .8-.8"/><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.2" d="M4.5 3.6h-2v1a2.6 2.6 0 0 0 2.4 2.6m7.6-3.6h2v1a2.6 2.6 0 0 1-2.4 2.6"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconTrophyComponent extends DsIconBase {}
