// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws four arrows that point from the middle to the corners, each a part of its own in one path;
 * they lie mirrored around (8, 8), so the edge at 2.4 answers to 16 - 2.4 = 13.6, and a change to
 * one corner needs the same in the others.
 */
@Component({
  selector: 'ds-icon-arrows-expand',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M2.4 3.2a.8.8 0 0 1 .8-.8h3.2a.8.8 0 0 1 0 1.6H5.13l1.84 1.83a.8.8 0 0 1-1.14 1.14L4 5.13V6.4a.8.8 0 0 1-1.6 0zm7.2.8a.8.8 0 1 1 0-1.6h3.2a.8.8 0 0 1 .8.8v3.2a.8.8 0 1 1-1.6 0V5.13l-1.83 1.84a.8.8 0 1 1-1.14-1.14L10.87 4zM2.4 9.6a.8.8 0 1 1 1.6 0v1.27l1.83-1.84a.8.8 0 0 1 1.14 1.14L5.13 12H6.4a.8.8 0 1 1 0 1.6H3.2a.8.8 0 0 1-.8-.8zm10.4-.8a.8.8 0 0 1 .8.8v3.2a.8.8 0 0 1-.8.8H9.6a.8.8 0 1 1 0-1.6h1.27l-1.84-1.83a.8.8 0 0 1 1.14-1.14L12 10.87V9.6a.8.8 0 0 1 .8-.8"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconArrowsExpandComponent extends DsIconBase {}
