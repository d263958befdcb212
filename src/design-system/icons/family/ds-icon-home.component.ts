// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * House drawn as an outline, with a door in the middle. Text colour reaches it through stroke, not
 * fill; the path's own fill of none is needed, since it would otherwise inherit currentColor and
 * turn into a solid shape.
 */
@Component({
  selector: 'ds-icon-home',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="1.46" d="m2.5 10 1.67-1.67m0 0L10 2.5l5.83 5.83m-11.66 0v8.34a.83.83 0 0 0 .83.83h2.5m8.33-9.17L17.5 10m-1.67-1.67v8.34a.83.83 0 0 1-.83.83h-2.5m-5 0a.83.83 0 0 0 .83-.83v-3.34a.83.83 0 0 1 .84-.83h1.66a.83.83 0 0 1 .84.83v3.34a.83.83 0 0 0 .83.83m-5 0h5"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconHomeComponent extends DsIconBase {}
