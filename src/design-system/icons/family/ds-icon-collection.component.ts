// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Shows a stack of two bars over a rounded box. The h-5 w-5 classes fix its size instead of
 * filling the parent, m-auto centres it, and the max classes shrink it in a smaller parent.
 */
@Component({
  selector: 'ds-icon-collection',
  template:
    '<svg viewBox="0 0 20 20" class="h-5 w-5 m-auto max-h-full max-w-full" fill="currentColor" aria-hidden="true"><path d="M7 3a1 1 0 0 0 0 2h6a1 1 0 1 0 0-2zM4 7a1 1 0 0 1 1-1h10a1 1 0 1 1 0 2H5a1 1 0 0 1-1-1m-2 4a2 2 0 0 1 2-2h12a2 2 0 0 1 2 2v4a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCollectionComponent extends DsIconBase {}
