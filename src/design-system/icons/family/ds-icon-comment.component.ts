// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Speech bubble with two text lines cut out of it. The lower line winds the same way as the
 * bubble, so without the evenodd rule it would fill in, while the upper one would stay open.
 */
@Component({
  selector: 'ds-icon-comment',
  template:
    '<svg viewBox="0 0 10 10" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9.8 6.8V2A1.2 1.2 0 0 0 8.6.8H1.4A1.2 1.2 0 0 0 .2 2v4.8A1.2 1.2 0 0 0 1.4 8h1.8L5 9.8 6.8 8h1.8a1.2 1.2 0 0 0 1.2-1.2M2 3.2a.6.6 0 0 1 .6-.6h4.8a.6.6 0 1 1 0 1.2H2.6a.6.6 0 0 1-.6-.6M2.6 5a.6.6 0 1 0 0 1.2h1.8a.6.6 0 1 0 0-1.2z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCommentComponent extends DsIconBase {}
