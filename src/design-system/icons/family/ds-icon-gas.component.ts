// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Fuel pump with a cut-out window and a hose on its right. The hose is a stroked line starting at
 * the body's edge, x 12; its fill is set to none because the root's currentColor would otherwise
 * fill the area inside the curve.
 */
@Component({
  selector: 'ds-icon-gas',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M3 4a2 2 0 0 1 2-2h5a2 2 0 0 1 2 2v12.4h.3a.8.8 0 0 1 0 1.6H2.7a.8.8 0 0 1 0-1.6H3zm2 .5v3.3c0 .3.2.5.5.5h4c.3 0 .5-.2.5-.5V4.5a.5.5 0 0 0-.5-.5h-4a.5.5 0 0 0-.5.5"/><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.5" d="M12 10.5h.7a1.3 1.3 0 0 1 1.3 1.3v2.7a1.5 1.5 0 0 0 3 0V7.8a1.5 1.5 0 0 0-.45-1.05L14.5 4.7"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconGasComponent extends DsIconBase {}
