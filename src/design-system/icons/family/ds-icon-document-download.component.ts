// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Page with a downward arrow cut out by the evenodd rule. The viewBox is 25 by 24, so the page is
 * centred on x 12.5, not 12, and a square parent leaves a thin margin above and below.
 */
@Component({
  selector: 'ds-icon-document-download',
  template:
    '<svg viewBox="0 0 25 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M7.7 2.4a2.4 2.4 0 0 0-2.4 2.4v14.4a2.4 2.4 0 0 0 2.4 2.4h9.6a2.4 2.4 0 0 0 2.4-2.4V8.9a2.4 2.4 0 0 0-.7-1.7l-4.1-4.1a2.4 2.4 0 0 0-1.7-.7zm6 7.2a1.2 1.2 0 1 0-2.4 0v4.3l-1.55-1.55a1.2 1.2 0 1 0-1.7 1.7l3.6 3.6a1.2 1.2 0 0 0 1.7 0l3.6-3.6a1.2 1.2 0 0 0-1.7-1.7L13.7 13.9z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDocumentDownloadComponent extends DsIconBase {}
