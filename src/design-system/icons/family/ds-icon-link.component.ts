// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Two chain links hooked into each other, tinted by the text colour. The second is the first
 * turned by half around the centre at 10, 10, apart from rounding, so a change to one link has to
 * be repeated on the other.
 */
@Component({
  selector: 'ds-icon-link',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M12.59 4.59A2 2 0 1 1 15.4 7.4l-3 3a2 2 0 0 1-2.82 0 1 1 0 0 0-1.42 1.42 4 4 0 0 0 5.66 0l3-3a4 4 0 0 0-5.66-5.66l-1.5 1.5A1 1 0 1 0 11.1 6.1zm-5 5a2 2 0 0 1 2.82 0 1 1 0 1 0 1.42-1.42 4 4 0 0 0-5.66 0l-3 3a4 4 0 1 0 5.66 5.66l1.5-1.5A1 1 0 1 0 8.9 13.9l-1.5 1.5a2 2 0 1 1-2.8-2.8z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconLinkComponent extends DsIconBase {}
