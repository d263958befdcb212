// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a solid shield with a tick cut out of it. The tick is a closed shape inside the shield's
 * outline, so without the even-odd rule its visibility would depend on the drawing direction.
 */
@Component({
  selector: 'ds-icon-shield-check',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M1.73 4A9.6 9.6 0 0 0 8 1.56 9.6 9.6 0 0 0 14.27 4 9.6 9.6 0 0 1 8 14.65 9.6 9.6 0 0 1 1.73 4m9.24 2.97a.8.8 0 0 0-1.14-1.14L7.2 8.47 6.17 7.43a.8.8 0 0 0-1.14 1.14l1.6 1.6a.8.8 0 0 0 1.14 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconShieldCheckComponent extends DsIconBase {}
