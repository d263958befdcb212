// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws an empty clipboard from two paths without holes: the clip ends at y 4 and the top of the
 * board dips to 6, so they read as separate parts.
 */
@Component({
  selector: 'ds-icon-clipboard',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M8 3a1 1 0 0 1 1-1h2a1 1 0 1 1 0 2H9a1 1 0 0 1-1-1"/><path d="M6 3a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2V5a2 2 0 0 0-2-2 3 3 0 0 1-3 3H9a3 3 0 0 1-3-3"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconClipboardComponent extends DsIconBase {}
