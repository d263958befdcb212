// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a briefcase in two paths with a curved gap between lid and lower part; the even-odd rule
 * on the first opens the handle and the clasp, while the second has no holes, and both curves must
 * change together to keep the gap even.
 */
@Component({
  selector: 'ds-icon-briefcase',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4.8 4.8V4a2.4 2.4 0 0 1 2.4-2.4h1.6A2.4 2.4 0 0 1 11.2 4v.8h1.6a1.6 1.6 0 0 1 1.6 1.6v2.86A18 18 0 0 1 8 10.4a18 18 0 0 1-6.4-1.14V6.4a1.6 1.6 0 0 1 1.6-1.6zM6.4 4a.8.8 0 0 1 .8-.8h1.6a.8.8 0 0 1 .8.8v.8H6.4zm.8 4a.8.8 0 0 1 .8-.8.8.8 0 1 1 0 1.6.8.8 0 0 1-.8-.8"/><path d="M1.6 10.95v1.85a1.6 1.6 0 0 0 1.6 1.6h9.6a1.6 1.6 0 0 0 1.6-1.6v-1.85A20 20 0 0 1 8 12q-3.37-.02-6.4-1.05"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconBriefcaseComponent extends DsIconBase {}
