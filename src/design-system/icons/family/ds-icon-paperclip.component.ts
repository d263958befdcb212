// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a paperclip as one filled outline, not as a stroked line. The wire's thickness is
 * therefore part of the path: the outer bend has radius 4.9 and the inner one 3.5, which leaves
 * 1.4 units.
 */
@Component({
  selector: 'ds-icon-paperclip',
  template:
    '<svg viewBox="0 0 13 12" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M5.1 1.8A2.1 2.1 0 0 0 3 3.9v2.8a3.5 3.5 0 0 0 7 0V3.9a.7.7 0 1 1 1.4 0v2.8a4.9 4.9 0 1 1-9.8 0V3.9a3.5 3.5 0 0 1 7 0v2.8a2.1 2.1 0 1 1-4.2 0V3.9a.7.7 0 0 1 1.4 0v2.8a.7.7 0 1 0 1.4 0V3.9a2.1 2.1 0 0 0-2.1-2.1"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconPaperclipComponent extends DsIconBase {}
