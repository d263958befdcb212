// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Wrapped present: bow and lid in the first path, the two halves of the box in the second. The
 * ribbon is empty space between x 7.65 and 9.35, and the notch in the lid has to line up with it.
 */
@Component({
  selector: 'ds-icon-gift',
  template:
    '<svg viewBox="0 0 17 17" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill-rule="evenodd" d="M4.25 4.25a2.55 2.55 0 0 1 4.25-1.9 2.55 2.55 0 0 1 4.1 2.75h1a1.7 1.7 0 1 1 0 3.4H9.35v-.85a.85.85 0 1 0-1.7 0v.85H3.4a1.7 1.7 0 1 1 0-3.4h1q-.15-.4-.15-.85m3.4.85v-.85a.85.85 0 1 0-.85.85zm2.55 0a.85.85 0 1 0-.85-.85v.85z"/><path d="M7.65 9.35h-5.1v4.25a1.7 1.7 0 0 0 1.7 1.7h3.4zm1.7 5.95h3.4a1.7 1.7 0 0 0 1.7-1.7V9.35h-5.1z"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconGiftComponent extends DsIconBase {}
