// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a person in a suit from two paths, a round head and a body, where the even-odd rule turns
 * the tie inside the body into a hole that shows the background.
 */
@Component({
  selector: 'ds-icon-agent-x',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M12 2.5a4.25 4.25 0 1 1 0 8.5 4.25 4.25 0 0 1 0-8.5"/><path fill-rule="evenodd" d="M9.6 13.2 12 16l2.4-2.8c3.7.8 6.1 3.4 6.1 6.8 0 .8-.6 1.5-1.5 1.5H5c-.9 0-1.5-.7-1.5-1.5 0-3.4 2.4-6 6.1-6.8M12 16l-1 1.2.6 1-.9 3.3h2.6l-.9-3.3.6-1z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconAgentXComponent extends DsIconBase {}
