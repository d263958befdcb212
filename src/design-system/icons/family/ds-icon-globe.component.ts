// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Globe formed by cutting six panes out of a disc, which leaves the rim, two meridians and an
 * equator 1.4 units thick. Evenodd works whatever the order of the pieces, but the panes after the
 * disc start with relative moves, so shifting the start of one shifts those after it.
 */
@Component({
  selector: 'ds-icon-globe',
  template:
    '<svg viewBox="0 0 13 12" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M2.36 5.3h1.36a9 9 0 0 1 .59-2.88A4.2 4.2 0 0 0 2.36 5.3M6.5.4a5.6 5.6 0 1 0 0 11.2A5.6 5.6 0 0 0 6.5.4m0 1.4c-.05 0-.16.02-.33.18q-.25.25-.51.83c-.27.64-.47 1.5-.54 2.49h2.76a8 8 0 0 0-.54-2.49q-.26-.59-.51-.83c-.17-.16-.28-.18-.33-.18m2.78 3.5a10 10 0 0 0-.59-2.88 4.2 4.2 0 0 1 1.95 2.88zm-1.4 1.4H5.12c.07.99.27 1.85.54 2.49q.26.59.51.83c.17.16.28.18.33.18s.16-.02.33-.18q.25-.25.51-.83c.27-.64.47-1.5.54-2.49m.81 2.88c.32-.8.53-1.8.59-2.88h1.36A4.2 4.2 0 0 1 8.7 9.58m-4.38 0a9 9 0 0 1-.59-2.88H2.36A4.2 4.2 0 0 0 4.3 9.58"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconGlobeComponent extends DsIconBase {}
