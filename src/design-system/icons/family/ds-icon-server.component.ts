// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two stacked rounded boxes as strokes, with `fill="none"` overriding the fill set on the
 * `svg`. The two bare `z` subpaths at the end have no length: they appear as small dots only
 * because the line caps are round.
 */
@Component({
  selector: 'ds-icon-server',
  template:
    '<svg viewBox="0 0 17 17" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.24" d="M3.54 8.5h9.92m-9.92 0a1.4 1.4 0 0 1-1.41-1.42V4.25a1.4 1.4 0 0 1 1.41-1.42h9.92a1.4 1.4 0 0 1 1.42 1.42v2.83a1.4 1.4 0 0 1-1.42 1.42m-9.92 0a1.4 1.4 0 0 0-1.41 1.42v2.83a1.4 1.4 0 0 0 1.41 1.42h9.92a1.4 1.4 0 0 0 1.42-1.42V9.92a1.4 1.4 0 0 0-1.42-1.42m-1.42-2.83zm0 5.66z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconServerComponent extends DsIconBase {}
