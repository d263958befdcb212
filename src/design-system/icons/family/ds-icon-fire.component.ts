// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Flame with a smaller flame cut out of its base, through which the background shows. Both rest on
 * round arcs centred on x 8, the outer of radius 5.6 and the inner of 2.4, so move them together
 * to keep the icon balanced.
 */
@Component({
  selector: 'ds-icon-fire',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9.92 2.04a.8.8 0 0 0-1.16-.3c-.28.18-.5.44-.66.7q-.25.4-.46.9c-.26.63-.49 1.4-.67 2.18a25 25 0 0 0-.49 2.86 2 2 0 0 1-.76-.85 5 5 0 0 1-.31-2.12.8.8 0 0 0-1.37-.57A5.6 5.6 0 0 0 2.4 8.8a5.6 5.6 0 1 0 9.56-3.96c-.47-.47-.78-.79-1.08-1.17a10 10 0 0 1-.96-1.63M9.7 12.1a2.4 2.4 0 0 1-4.1-1.7s.7.4 2 .4c0-.8.4-3.2 1-3.6.4.8.63 1.03 1.1 1.5a2.4 2.4 0 0 1 .7 1.7 2.4 2.4 0 0 1-.7 1.7"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconFireComponent extends DsIconBase {}
