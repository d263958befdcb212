// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Isometric box made of three separate faces in one path, tinted by the surrounding text colour.
 * The edges between faces are empty space, not strokes: the left face ends at x 10.8 and the right
 * one starts at 13.2, leaving 2.4 units.
 */
@Component({
  selector: 'ds-icon-cube',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M13.2 20.4a1.2 1.2 0 0 0 1.74 1.07l4.8-2.4A1.2 1.2 0 0 0 20.4 18v-6.92a1.2 1.2 0 0 0-1.74-1.07l-4.8 2.4a1.2 1.2 0 0 0-.66 1.07zm5.05-12.87a1.2 1.2 0 0 0 0-2.14l-5.71-2.86a1.2 1.2 0 0 0-1.08 0L5.75 5.39a1.2 1.2 0 0 0 0 2.14l5.71 2.86a1.2 1.2 0 0 0 1.08 0zM5.34 10.01a1.2 1.2 0 0 0-1.74 1.07V18a1.2 1.2 0 0 0 .66 1.07l4.8 2.4a1.2 1.2 0 0 0 1.74-1.07v-6.92a1.2 1.2 0 0 0-.66-1.07z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCubeComponent extends DsIconBase {}
