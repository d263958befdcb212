// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Flag with a notched right edge on a pole at the left. Cloth and pole are one continuous outline
 * without holes, so evenodd makes no difference. The notch reaches in from x 27.72 to 23.52.
 */
@Component({
  selector: 'ds-icon-flag',
  template:
    '<svg viewBox="0 0 33 33" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4.95 9.9A4.95 4.95 0 0 1 9.9 4.95h16.5a1.65 1.65 0 0 1 1.32 2.64l-4.2 5.61 4.2 5.61a1.65 1.65 0 0 1-1.32 2.64H9.9a1.65 1.65 0 0 0-1.65 1.65v4.95a1.65 1.65 0 1 1-3.3 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconFlagComponent extends DsIconBase {}
