// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an arrow that points left, whose line turns back on the right and ends below the head.
 * Head and line are separate strokes that share the group's settings, including the `fill="none"`
 * that keeps the bend open.
 */
@Component({
  selector: 'ds-icon-uturn',
  template:
    '<svg viewBox="0 0 14 14" class="h-full w-full" fill="currentColor" aria-hidden="true"><g fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.48"><path d="M5.15 8.23 2.07 5.15l3.08-3.08"/><path d="M2.07 5.15h6.47a3.4 3.4 0 0 1 3.4 3.4 3.4 3.4 0 0 1-3.4 3.38H6.38"/></g></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconUturnComponent extends DsIconBase {}
