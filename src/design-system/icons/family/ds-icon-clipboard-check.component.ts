// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a clipboard with a tick cut out of the board; the clip is a path of its own, and the board
 * dips to y 4.8 below it, so a gap of 1.6 keeps the two apart.
 */
@Component({
  selector: 'ds-icon-clipboard-check',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M7.2 1.6a.8.8 0 0 0 0 1.6h1.6a.8.8 0 1 0 0-1.6z"/><path fill-rule="evenodd" d="M3.2 4a1.6 1.6 0 0 1 1.6-1.6 2.4 2.4 0 0 0 2.4 2.4h1.6a2.4 2.4 0 0 0 2.4-2.4A1.6 1.6 0 0 1 12.8 4v8.8a1.6 1.6 0 0 1-1.6 1.6H4.8a1.6 1.6 0 0 1-1.6-1.6zm7.77 4.57a.8.8 0 0 0-1.14-1.14L7.2 10.07 6.17 9.03a.8.8 0 0 0-1.14 1.14l1.6 1.6a.8.8 0 0 0 1.14 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconClipboardCheckComponent extends DsIconBase {}
