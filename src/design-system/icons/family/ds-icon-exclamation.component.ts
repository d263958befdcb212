// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Rounded warning triangle on a 20-unit box, with the exclamation mark cut out of it. The mark's
 * dot depends on evenodd to stay open, because it is traced in the same direction as the triangle.
 */
@Component({
  selector: 'ds-icon-exclamation',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M8.26 3.1a2 2 0 0 1 3.48 0l5.58 9.92A2 2 0 0 1 15.58 16H4.42a2 2 0 0 1-1.74-2.98zM11 13a1 1 0 1 1-2 0 1 1 0 0 1 2 0m-1-8a1 1 0 0 0-1 1v3a1 1 0 0 0 2 0V6a1 1 0 0 0-1-1"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconExclamationComponent extends DsIconBase {}
