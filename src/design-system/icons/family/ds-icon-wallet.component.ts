// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a wallet from two open strokes. The first traces the top flap, the right edge and the
 * clasp; the second adds the left side and the bottom, then rises to meet the right edge below the
 * clasp.
 */
@Component({
  selector: 'ds-icon-wallet',
  template:
    '<svg viewBox="0 0 25 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><g fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.75"><path d="M19.5 7V4a1 1 0 0 0-1-1h-13a2 2 0 0 0 0 4h15a1 1 0 0 1 1 1v4h-3a2 2 0 0 0 0 4h3a1 1 0 0 0 1-1v-2a1 1 0 0 0-1-1"/><path d="M3.5 5v14a2 2 0 0 0 2 2h15a1 1 0 0 0 1-1v-4"/></g></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconWalletComponent extends DsIconBase {}
