// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a calculator as strokes, where most keys are parts of zero length: the round line caps
 * turn each into a dot as wide as the stroke, 1.46 units, and with flat caps these keys would
 * vanish.
 */
@Component({
  selector: 'ds-icon-calculator',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.46" d="M7.5 5.83h5m0 8.34v-2.5m-2.5 2.5zm-2.5 0zm0-2.5zm2.5 0zm2.5-2.5zm-2.5 0zm-2.5 0zM5.84 17.5h8.34a1.67 1.67 0 0 0 1.66-1.67V4.17a1.67 1.67 0 0 0-1.66-1.67H5.83a1.67 1.67 0 0 0-1.66 1.67v11.66a1.67 1.67 0 0 0 1.66 1.67"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCalculatorComponent extends DsIconBase {}
