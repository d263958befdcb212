// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Shows a solid disc with three square dots cut out by the even-odd rule. It is sized `h-6 w-6`
 * and centred instead of filling its host; the `max-` classes cap it in a smaller one.
 */
@Component({
  selector: 'ds-icon-more',
  template:
    '<svg viewBox="0 0 24 24" class="h-6 w-6 m-auto max-h-full max-w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M12 21.6a9.6 9.6 0 1 0 0-19.2 9.6 9.6 0 0 0 0 19.2M8.4 10.8H6v2.4h2.4zm9.6 0h-2.4v2.4H18zm-7.2 0h2.4v2.4h-2.4z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconMoreComponent extends DsIconBase {}
