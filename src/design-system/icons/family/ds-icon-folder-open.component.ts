// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Open folder made of a back panel and a front flap, each its own path. The back panel's lower
 * edge curves around the flap at a distance of 1.2 units, and that empty strip separates them.
 */
@Component({
  selector: 'ds-icon-folder-open',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M2.4 7.2a2.4 2.4 0 0 1 2.4-2.4h4.8L12 7.2h4.8a2.4 2.4 0 0 1 2.4 2.4v1.2H9.6A3.6 3.6 0 0 0 6 14.4v1.8a1.8 1.8 0 0 1-3.6 0z"/><path d="M7.2 14.4A2.4 2.4 0 0 1 9.6 12h9.6a2.4 2.4 0 0 1 2.4 2.4v2.4a2.4 2.4 0 0 1-2.4 2.4H2.4h2.4a2.4 2.4 0 0 0 2.4-2.4z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconFolderOpenComponent extends DsIconBase {}
