// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws two arrows side by side, the left one pointing up and the right one down. Their shafts are
 * centred on x 4.8 and 11.2, which puts both at the same distance from the middle of the box.
 */
@Component({
  selector: 'ds-icon-switch-vertical',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M4 9.6a.8.8 0 1 0 1.6 0V5.13l1.03 1.04a.8.8 0 0 0 1.14-1.14l-2.4-2.4a.8.8 0 0 0-1.14 0l-2.4 2.4a.8.8 0 0 0 1.14 1.14L4 5.13zm8-3.2a.8.8 0 1 0-1.6 0v4.47L9.37 9.83a.8.8 0 0 0-1.14 1.14l2.4 2.4a.8.8 0 0 0 1.14 0l2.4-2.4a.8.8 0 0 0-1.14-1.14L12 10.87z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconSwitchVerticalComponent extends DsIconBase {}
