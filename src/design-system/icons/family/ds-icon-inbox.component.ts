// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Inbox tray: a rounded frame with a window cut out of it. The window's lower edge dips from y
 * 14.4 to 16.8 in the middle, which forms the tray's lip above the solid base.
 */
@Component({
  selector: 'ds-icon-inbox',
  template:
    '<svg viewBox="0 0 25 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M6.5 3.6A2.4 2.4 0 0 0 4.1 6v12a2.4 2.4 0 0 0 2.4 2.4h12a2.4 2.4 0 0 0 2.4-2.4V6a2.4 2.4 0 0 0-2.4-2.4zm0 2.4h12v8.4h-2.4l-1.2 2.4h-4.8l-1.2-2.4H6.5z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconInboxComponent extends DsIconBase {}
