// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Lightning bolt as one closed outline without holes, so evenodd has no effect. The shape maps
 * onto itself when turned by half around the centre at 8, 8; an edit to one end needs its mirror
 * at the other.
 */
@Component({
  selector: 'ds-icon-lightning-bolt',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9.04.84a.8.8 0 0 1 .56.76v4h3.2a.8.8 0 0 1 .66 1.26l-5.6 8a.8.8 0 0 1-1.46-.46v-4H3.2a.8.8 0 0 1-.66-1.26l5.6-8a.8.8 0 0 1 .9-.3"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconLightningBoltComponent extends DsIconBase {}
