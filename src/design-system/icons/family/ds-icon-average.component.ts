// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a circle with a slanted line through it as strokes; the path sets its fill to none, since
 * it would otherwise take the fill of the svg and turn into a disc.
 */
@Component({
  selector: 'ds-icon-average',
  template:
    '<svg viewBox="0 0 206.44835 226.77165" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="17.2" d="M103.2 54.9a58.5 58.5 0 1 1 0 117 58.5 58.5 0 0 1 0-117M38.7 186.5l129-146.2"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconAverageComponent extends DsIconBase {}
