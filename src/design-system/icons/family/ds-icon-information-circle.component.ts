// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Solid disc with a lowercase i cut through to the background. The dot is traced in the same
 * direction as the disc, so it stays open only because of evenodd; the stem would survive without
 * it.
 */
@Component({
  selector: 'ds-icon-information-circle',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M18 10a8 8 0 1 1-16 0 8 8 0 0 1 16 0m-7-4a1 1 0 1 1-2 0 1 1 0 0 1 2 0M9 9a1 1 0 0 0 0 2v3a1 1 0 0 0 1 1h1a1 1 0 1 0 0-2v-3a1 1 0 0 0-1-1z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconInformationCircleComponent extends DsIconBase {}
