// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a graduation cap, with board, gown and tassel as parts of one path, in the text colour of
 * its surroundings; the class body is empty since its inputs come from DsIconBase, and aria-hidden
 * keeps the drawing from screen readers, so its meaning has to stand in text nearby.
 */
@Component({
  selector: 'ds-icon-academic-cap',
  template:
    '<svg viewBox="0 0 32 32" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M16.63 3.33a1.6 1.6 0 0 0-1.26 0l-11.2 4.8a1.6 1.6 0 0 0 0 2.94l4.23 1.81a2 2 0 0 1 .57-.41l6.4-2.74a1.6 1.6 0 1 1 1.26 2.94l-4.36 1.87 3.1 1.33a1.6 1.6 0 0 0 1.26 0l11.2-4.8a1.6 1.6 0 0 0 0-2.94zM5.3 15.03 8 16.2v6.57a14 14 0 0 0-1.68-.28 1.6 1.6 0 0 1-1.42-1.43 18 18 0 0 1 .4-6.02zm9.58 11.49a14 14 0 0 0-3.68-2.62v-6.34l2.9 1.25a4.8 4.8 0 0 0 3.8 0l8.8-3.77a18 18 0 0 1 .4 6.01 1.6 1.6 0 0 1-1.42 1.43 14.4 14.4 0 0 0-8.56 4.04 1.6 1.6 0 0 1-2.24 0M9.6 28.8a1.6 1.6 0 0 0 1.6-1.6v-3.3A14 14 0 0 0 8 22.76v4.44a1.6 1.6 0 0 0 1.6 1.6"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconAcademicCapComponent extends DsIconBase {}
