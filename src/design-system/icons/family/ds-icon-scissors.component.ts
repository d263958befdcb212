// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws open scissors with the finger rings on the left. The first path has both rings, with
 * even-odd holes, and one whole blade. The second is only the far part of the other blade, set
 * apart so that it seems to pass behind.
 */
@Component({
  selector: 'ds-icon-scissors',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4.4 1.6a2.8 2.8 0 1 0 1.33 5.26L6.87 8 5.73 9.14a2.8 2.8 0 1 0 1.13 1.13l6.5-6.5a.8.8 0 0 0-1.13-1.14L8 6.87 6.86 5.73A2.8 2.8 0 0 0 4.4 1.6M3.2 4.4a1.2 1.2 0 1 1 2.4 0 1.2 1.2 0 0 1-2.4 0m0 7.2a1.2 1.2 0 1 1 2.4 0 1.2 1.2 0 0 1-2.4 0"/><path d="M10.26 9.13a.8.8 0 0 0-1.13 1.13l3.1 3.1a.8.8 0 0 0 1.14-1.13z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconScissorsComponent extends DsIconBase {}
