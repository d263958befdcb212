// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Glowing bulb assembled from seven separate pieces: five rays, the glass and the base. Gaps of
 * 0.8 units keep them apart, for example between the glass ending at y 11.2 and the base starting
 * at 12, so no fill-rule is needed.
 */
@Component({
  selector: 'ds-icon-light-bulb',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M8.8 2.4a.8.8 0 1 0-1.6 0v.8a.8.8 0 1 0 1.6 0zm3.73 2.2a.8.8 0 0 0-1.14-1.13l-.56.57a.8.8 0 0 0 1.13 1.13zM14.4 8a.8.8 0 0 1-.8.8h-.8a.8.8 0 1 1 0-1.6h.8a.8.8 0 0 1 .8.8M4.04 5.17a.8.8 0 1 0 1.13-1.13l-.56-.57a.8.8 0 0 0-1.14 1.14zM4 8a.8.8 0 0 1-.8.8h-.8a.8.8 0 1 1 0-1.6h.8A.8.8 0 0 1 4 8m2.4 4.8V12h3.2v.8a1.6 1.6 0 1 1-3.2 0m3.2-1.6a1 1 0 0 1 .38-.69 3.2 3.2 0 1 0-3.96 0c.21.17.37.42.38.69z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconLightBulbComponent extends DsIconBase {}
