// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a cloud with an arrow up: within the cloud the arrow is a notch, and from y 26 a second
 * path continues its shaft in solid colour, with the same edges at x 18.5 and 22.5.
 */
@Component({
  selector: 'ds-icon-cloud-upload',
  template:
    '<svg viewBox="0 0 41 40" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M11.5 26a7 7 0 0 1-.74-13.96 8 8 0 1 1 15.5-3.95A9 9 0 1 1 27.5 26h-5v-7.17l2.59 2.58a2 2 0 0 0 2.82-2.83l-6-6a2 2 0 0 0-2.82 0l-6 6a2 2 0 0 0 2.82 2.83l2.59-2.58V26z"/><path d="M18.5 26h4v10a2 2 0 1 1-4 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconCloudUploadComponent extends DsIconBase {}
