// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Arrow leaving a box through its open top right corner. The box is traced as a band, along its
 * outer edge and back along the inner one, so it looks hollow without needing a fill rule.
 */
@Component({
  selector: 'ds-icon-external-link',
  template:
    '<svg viewBox="0 0 20 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M11 3a1 1 0 1 0 0 2h2.59l-6.3 6.3a1 1 0 1 0 1.42 1.4L15 6.42V9a1 1 0 1 0 2 0V4a1 1 0 0 0-1-1z"/><path d="M5 5a2 2 0 0 0-2 2v8a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2v-3a1 1 0 1 0-2 0v3H5V7h3a1 1 0 0 0 0-2z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconExternalLinkComponent extends DsIconBase {}
