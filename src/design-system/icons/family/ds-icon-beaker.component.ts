// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a flask with liquid in it: the even-odd rule cuts out the space above the liquid, and the
 * wavy lower edge of that hole is the surface; the box is 17 by 16, so the middle lies at x 8.5.
 */
@Component({
  selector: 'ds-icon-beaker',
  template:
    '<svg viewBox="0 0 17 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M6.1 1.6a.8.8 0 0 0-.57 1.37l.57.56v3a.8.8 0 0 1-.23.57l-3.2 3.2a2.4 2.4 0 0 0 1.7 4.1h8.27a2.4 2.4 0 0 0 1.7-4.1l-3.2-3.2a.8.8 0 0 1-.24-.56v-3l.57-.57a.8.8 0 0 0-.57-1.37zm1.6 4.94V3.2h1.6v3.34a2.4 2.4 0 0 0 .7 1.7l.82.82a3 3 0 0 0-1.73.08l-.38.12a3.2 3.2 0 0 1-2.02 0l-.45-.15-.1-.03.86-.85a2.4 2.4 0 0 0 .7-1.7"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconBeakerComponent extends DsIconBase {}
