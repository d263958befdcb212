// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a speech bubble with its tail at the lower left and three square dots cut out; each dot is
 * 1.52 wide, and they start 3.04 apart, at 3.2, 6.24 and 9.28.
 */
@Component({
  selector: 'ds-icon-chat',
  template:
    '<svg viewBox="0 0 14 12" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M13.08 6c0 2.94-2.72 5.32-6.08 5.32a7 7 0 0 1-3.1-.74l-2.98.74 1.02-2.37A5 5 0 0 1 .92 6C.92 3.06 3.64.68 7 .68S13.08 3.06 13.08 6m-8.36-.76H3.2v1.52h1.52zm6.08 0H9.28v1.52h1.52zm-4.56 0h1.52v1.52H6.24z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconChatComponent extends DsIconBase {}
