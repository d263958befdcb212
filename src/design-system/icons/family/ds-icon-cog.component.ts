// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a cog with eight rounded teeth and a round hole of radius 2.4 at (8, 8), opened by the
 * even-odd rule; the teeth belong to a single outline in relative steps, so a change to one of
 * them shifts all that follow until the path closes.
 */
@Component({
  selector: 'ds-icon-cog',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9.2 2.54c-.31-1.25-2.09-1.25-2.4 0a1.23 1.23 0 0 1-1.82.75c-1.1-.66-2.35.6-1.69 1.69.44.7.05 1.63-.75 1.83-1.25.3-1.25 2.08 0 2.38a1.23 1.23 0 0 1 .75 1.83c-.66 1.1.6 2.35 1.69 1.69a1.23 1.23 0 0 1 1.83.75c.3 1.25 2.08 1.25 2.38 0a1.23 1.23 0 0 1 1.83-.75c1.1.66 2.35-.6 1.69-1.69a1.23 1.23 0 0 1 .75-1.83c1.25-.3 1.25-2.08 0-2.38a1.23 1.23 0 0 1-.75-1.83c.66-1.1-.6-2.35-1.69-1.69a1.23 1.23 0 0 1-1.83-.75M8 10.4a2.4 2.4 0 1 0 0-4.8 2.4 2.4 0 0 0 0 4.8"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCogComponent extends DsIconBase {}
