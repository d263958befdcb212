// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Folder in the text colour with a plus drawn over it. The plus is a white stroke, not a hole as
 * in ds-icon-document-add, so it stays white whatever the text colour or background is.
 */
@Component({
  selector: 'ds-icon-folder-add',
  template:
    '<svg viewBox="0 0 16 17" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M3.2 3.7a1.6 1.6 0 0 0-1.6 1.6v6.8a1.6 1.6 0 0 0 1.6 1.6h9.6a1.6 1.6 0 0 0 1.6-1.6V6.9a1.6 1.6 0 0 0-1.6-1.6h-4L7.2 3.7z"/><path fill="none" stroke="white" stroke-linecap="round" stroke-width="1.28" d="M8 7.46v4m-2-2h4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconFolderAddComponent extends DsIconBase {}
