// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Row of three equal dots, the usual sign for a menu of further actions. Their centres sit at x
 * 4.8, 12 and 19.2, so a radius of 2.4 leaves one radius between neighbours.
 */
@Component({
  selector: 'ds-icon-dots-horizontal',
  template:
    '<svg viewBox="0 0 24 24" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M7.2 12a2.4 2.4 0 1 1-4.8 0 2.4 2.4 0 0 1 4.8 0m7.2 0a2.4 2.4 0 1 1-4.8 0 2.4 2.4 0 0 1 4.8 0m4.8 2.4a2.4 2.4 0 1 0 0-4.8 2.4 2.4 0 0 0 0 4.8"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDotsHorizontalComponent extends DsIconBase {}
