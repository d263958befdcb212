// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Closed folder as a single solid silhouette. The tab's top edge lies at y 4.8 and slopes down to
 * the body's edge at 7.2; there are no holes, so no fill-rule is needed.
 */
@Component({
  selector: 'ds-icon-folder',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M2.4 7.2a2.4 2.4 0 0 1 2.4-2.4h6l2.4 2.4h6a2.4 2.4 0 0 1 2.4 2.4v7.2a2.4 2.4 0 0 1-2.4 2.4H4.8a2.4 2.4 0 0 1-2.4-2.4z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconFolderComponent extends DsIconBase {}
