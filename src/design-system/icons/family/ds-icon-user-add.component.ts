// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a person, as a round head over a half disc for the shoulders, with a plus sign on the
 * right. The plus is centred on (12, 7.2) and stays clear of both shapes.
 */
@Component({
  selector: 'ds-icon-user-add',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M6.4 7.2a2.4 2.4 0 1 0 0-4.8 2.4 2.4 0 0 0 0 4.8m0 1.6a4.8 4.8 0 0 1 4.8 4.8H1.6a4.8 4.8 0 0 1 4.8-4.8m6.4-3.2a.8.8 0 1 0-1.6 0v.8h-.8a.8.8 0 1 0 0 1.6h.8v.8a.8.8 0 1 0 1.6 0V8h.8a.8.8 0 1 0 0-1.6h-.8z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconUserAddComponent extends DsIconBase {}
