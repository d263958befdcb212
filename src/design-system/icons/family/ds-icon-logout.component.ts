// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Arrow pointing right, away from a vertical bar, as for leaving a session. The bar ends at x 3.2
 * and the arrow's shaft starts at 4.8, so the two pieces stay apart and evenodd cuts nothing.
 */
@Component({
  selector: 'ds-icon-logout',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M2.4 2.4a.8.8 0 0 0-.8.8v9.6a.8.8 0 1 0 1.6 0V3.2a.8.8 0 0 0-.8-.8m8.23 7.43a.8.8 0 0 0 1.14 1.14l2.4-2.4a.8.8 0 0 0 0-1.14l-2.4-2.4a.8.8 0 1 0-1.14 1.14l1.04 1.03H5.6a.8.8 0 1 0 0 1.6h6.07z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconLogoutComponent extends DsIconBase {}
