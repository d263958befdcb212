// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

@Component({
  selector: 'ds-icon-quillory',
  template:
    '<svg viewBox="0 0 19 18" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M9 .3a8.7 8.7 0 1 0 0 17.4A8.7 8.7 0 0 0 9 .3M9 4a5 5 0 1 1 0 10A5 5 0 0 1 9 4"/><path d="m11.2 8.9 7.4 7.4-2.5 1.7-7.2-6.8z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconQuilloryComponent extends DsIconBase {}
