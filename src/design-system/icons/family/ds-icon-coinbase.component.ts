// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Renders the Coinbase mark as a white ring-shaped C on a blue disc. Both shapes carry their own
 * fill, so the currentColor on the root never shows and text colour has no effect.
 */
@Component({
  selector: 'ds-icon-coinbase',
  template:
    '<svg viewBox="0 0 32 32" class="h-full w-full" fill="currentColor" aria-hidden="true"><circle cx="16" cy="16" r="16" fill="#1D58EC"/><path fill="white" d="M16 21.6a5.6 5.6 0 1 1 5.29-7.47h5.75a11.2 11.2 0 1 0 0 3.74h-5.75A5.6 5.6 0 0 1 16 21.6"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCoinbaseComponent extends DsIconBase {}
