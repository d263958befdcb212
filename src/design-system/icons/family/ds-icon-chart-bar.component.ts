// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Draws three bars that rise from left to right on a shared base at y 20.4; their tops lie at 12,
 * 7.2 and 3.6, so a bar made taller needs both a higher start and longer sides.
 */
@Component({
  selector: 'ds-icon-chart-bar',
  template:
    '<svg viewBox="0 0 25 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M2.9 13.2A1.2 1.2 0 0 1 4.1 12h2.4a1.2 1.2 0 0 1 1.2 1.2v6a1.2 1.2 0 0 1-1.2 1.2H4.1a1.2 1.2 0 0 1-1.2-1.2zm7.2-4.8a1.2 1.2 0 0 1 1.2-1.2h2.4a1.2 1.2 0 0 1 1.2 1.2v10.8a1.2 1.2 0 0 1-1.2 1.2h-2.4a1.2 1.2 0 0 1-1.2-1.2zm7.2-3.6a1.2 1.2 0 0 1 1.2-1.2h2.4a1.2 1.2 0 0 1 1.2 1.2v14.4a1.2 1.2 0 0 1-1.2 1.2h-2.4a1.2 1.2 0 0 1-1.2-1.2z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconChartBarComponent extends DsIconBase {}
