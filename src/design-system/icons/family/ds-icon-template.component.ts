// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a page layout of three rounded blocks: a header across the full width, a large block below
 * on the left and a narrow one on the right. The gaps between them are 1.6 units wide both ways.
 */
@Component({
  selector: 'ds-icon-template',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M2.4 3.2a.8.8 0 0 1 .8-.8h9.6a.8.8 0 0 1 .8.8v1.6a.8.8 0 0 1-.8.8H3.2a.8.8 0 0 1-.8-.8zm0 4.8a.8.8 0 0 1 .8-.8H8a.8.8 0 0 1 .8.8v4.8a.8.8 0 0 1-.8.8H3.2a.8.8 0 0 1-.8-.8zm8.8-.8a.8.8 0 0 0-.8.8v4.8a.8.8 0 0 0 .8.8h1.6a.8.8 0 0 0 .8-.8V8a.8.8 0 0 0-.8-.8z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconTemplateComponent extends DsIconBase {}
