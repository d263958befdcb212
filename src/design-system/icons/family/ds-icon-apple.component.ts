// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an apple with a bite on its right and a loose leaf above; both are parts of one path and
 * stay apart, as the leaf ends near y 5.2 and the dip below it lies at 6.17.
 */
@Component({
  selector: 'ds-icon-apple',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M10.11 6.17c-.7 0-1.8-.8-2.97-.78a4.4 4.4 0 0 0-3.72 2.26c-1.58 2.76-.4 6.83 1.14 9.07.76 1.09 1.66 2.32 2.85 2.28 1.14-.05 1.56-.74 2.95-.74 1.37 0 1.76.74 2.97.71 1.23-.02 2-1.11 2.75-2.21a10 10 0 0 0 1.25-2.56 3.97 3.97 0 0 1-.47-7.06 4.2 4.2 0 0 0-3.29-1.79c-1.5-.11-2.75.82-3.46.82m2.54-2.3A4 4 0 0 0 13.58 1c-.9.04-2 .6-2.65 1.36a3.8 3.8 0 0 0-.95 2.79c1 .08 2.03-.52 2.67-1.28"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconAppleComponent extends DsIconBase {}
