// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Warning triangle with a see-through exclamation mark. Its numbers are those of
 * ds-icon-exclamation times 1.2, on a 24-unit box instead of 20 (2.4 against 2 for the corner
 * radius), so at equal size the two look alike.
 */
@Component({
  selector: 'ds-icon-exclamation-triangle',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9.9 3.72a2.4 2.4 0 0 1 4.2 0l6.69 11.9a2.4 2.4 0 0 1-2.1 3.58H5.3a2.4 2.4 0 0 1-2.09-3.58zm3.3 11.88a1.2 1.2 0 1 1-2.4 0 1.2 1.2 0 0 1 2.4 0M12 6a1.2 1.2 0 0 0-1.2 1.2v3.6a1.2 1.2 0 0 0 2.4 0V7.2A1.2 1.2 0 0 0 12 6"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconExclamationTriangleComponent extends DsIconBase {}
