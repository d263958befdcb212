// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a ribbon with a notch at its foot in a box of 12 by 20, so in a square host it fills the
 * height and 60 percent of the width.
 */
@Component({
  selector: 'ds-icon-bookmark',
  template:
    '<svg viewBox="0 0 12 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M1 4a2 2 0 0 1 2-2h6a2 2 0 0 1 2 2v14l-5-2.5L1 18z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconBookmarkComponent extends DsIconBase {}
