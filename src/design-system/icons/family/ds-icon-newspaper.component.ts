// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a newspaper from two paths. The first is the front page, where the even-odd rule leaves a
 * picture block and a text line open; the second is the narrow page edge to its right.
 */
@Component({
  selector: 'ds-icon-newspaper',
  template:
    '<svg viewBox="0 0 16 17" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M1.6 4.5a1.6 1.6 0 0 1 1.6-1.6h6.4a1.6 1.6 0 0 1 1.6 1.6v8a1.6 1.6 0 0 0 1.6 1.6H3.2a1.6 1.6 0 0 1-1.6-1.6zm2.4.8h4.8v3.2H4zm4.8 4.8H4v1.6h4.8z"/><path d="M12 6.1h.8a1.6 1.6 0 0 1 1.6 1.6v4.4a1.2 1.2 0 0 1-2.4 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconNewspaperComponent extends DsIconBase {}
