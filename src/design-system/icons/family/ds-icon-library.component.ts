// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Building front with a pediment and three columns, the columns being holes. The two outer ones
 * wind the same way as the building and would fill in without evenodd, whereas the middle one
 * winds the other way.
 */
@Component({
  selector: 'ds-icon-library',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M10.5 2.13a1 1 0 0 0-1 0l-7 4A1 1 0 0 0 3 8v7a1 1 0 1 0 0 2h14a1 1 0 1 0 0-2V8a1 1 0 0 0 .5-1.87zM6 9a1 1 0 0 0-1 1v3a1 1 0 1 0 2 0v-3a1 1 0 0 0-1-1m3 1a1 1 0 0 1 2 0v3a1 1 0 1 1-2 0zm5-1a1 1 0 0 0-1 1v3a1 1 0 1 0 2 0v-3a1 1 0 0 0-1-1"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconLibraryComponent extends DsIconBase {}
