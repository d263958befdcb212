// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws a report sheet with three rising bars on a rounded tile. The tile has a fixed light grey,
 * so only the sheet follows the text colour; the bars are even-odd holes through which the tile
 * shows.
 */
@Component({
  selector: 'ds-icon-tax-report',
  template:
    '<svg viewBox="0 0 48 48" class="h-full w-full" fill="currentColor" aria-hidden="true"><rect width="48" height="48" fill="#E2E2E2" rx="8"/><path fill-rule="evenodd" d="M18 12a3 3 0 0 0-3 3v18a3 3 0 0 0 3 3h12a3 3 0 0 0 3-3V20.12a3 3 0 0 0-.88-2.12L27 12.88a3 3 0 0 0-2.12-.88zm3 15a1.5 1.5 0 1 0-3 0v4.5a1.5 1.5 0 1 0 3 0zm3-4.5a1.5 1.5 0 0 1 1.5 1.5v7.5a1.5 1.5 0 1 1-3 0V24a1.5 1.5 0 0 1 1.5-1.5m6-1.5a1.5 1.5 0 1 0-3 0v10.5a1.5 1.5 0 1 0 3 0z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconTaxReportComponent extends DsIconBase {}
