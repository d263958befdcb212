// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Solid disc with an exclamation mark cut through to the background. The dot winds the same way as
 * the disc, so without evenodd it would fill in and only the stroke above would remain.
 */
@Component({
  selector: 'ds-icon-exclamation-circle',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M14.4 8A6.4 6.4 0 1 1 1.6 8a6.4 6.4 0 0 1 12.8 0m-5.6 3.2a.8.8 0 1 1-1.6 0 .8.8 0 0 1 1.6 0M8 4a.8.8 0 0 0-.8.8V8a.8.8 0 1 0 1.6 0V4.8A.8.8 0 0 0 8 4"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconExclamationCircleComponent extends DsIconBase {}
