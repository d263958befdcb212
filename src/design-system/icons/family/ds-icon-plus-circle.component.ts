// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a solid disc of radius 6.4 with a plus sign cut out by the even-odd rule. The plus has no
 * colour of its own: whatever lies behind the icon shows through.
 */
@Component({
  selector: 'ds-icon-plus-circle',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M8 14.4A6.4 6.4 0 1 0 8 1.6a6.4 6.4 0 0 0 0 12.8m.8-8.8a.8.8 0 1 0-1.6 0v1.6H5.6a.8.8 0 1 0 0 1.6h1.6v1.6a.8.8 0 1 0 1.6 0V8.8h1.6a.8.8 0 1 0 0-1.6H8.8z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconPlusCircleComponent extends DsIconBase {}
