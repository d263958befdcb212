// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Page with a three-bar chart cut out of it. The bars share a base at y 25.6 and their tops rise
 * by 3.2 units, at 17.6, 14.4 and 11.2. Without evenodd the two outer bars would fill in.
 */
@Component({
  selector: 'ds-icon-document-report',
  template:
    '<svg viewBox="0 0 32 32" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M9.6 3.2a3.2 3.2 0 0 0-3.2 3.2v19.2a3.2 3.2 0 0 0 3.2 3.2h12.8a3.2 3.2 0 0 0 3.2-3.2V11.86a3.2 3.2 0 0 0-.94-2.26L19.2 4.14a3.2 3.2 0 0 0-2.26-.94zm3.2 16a1.6 1.6 0 1 0-3.2 0V24a1.6 1.6 0 1 0 3.2 0zm3.2-4.8a1.6 1.6 0 0 1 1.6 1.6v8a1.6 1.6 0 1 1-3.2 0v-8a1.6 1.6 0 0 1 1.6-1.6m6.4-1.6a1.6 1.6 0 1 0-3.2 0V24a1.6 1.6 0 1 0 3.2 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDocumentReportComponent extends DsIconBase {}
