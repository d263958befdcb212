// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws three discs of radius 2.4 joined by two bars: the left one at (4, 8) branches to (12, 4)
 * and (12, 12). Discs and bars form one continuous outline.
 */
@Component({
  selector: 'ds-icon-share',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M12 6.4a2.4 2.4 0 1 0-2.38-2.1L5.67 6.27a2.4 2.4 0 1 0 0 3.46l3.95 1.97a2.4 2.4 0 1 0 .71-1.43L6.38 8.3a2 2 0 0 0 0-.6l3.95-1.97c.43.41 1.02.67 1.67.67"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconShareComponent extends DsIconBase {}
