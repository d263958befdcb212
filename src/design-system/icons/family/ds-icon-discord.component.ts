// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Discord logo in the current text colour, with the eyes left transparent. No fill-rule is set, so
 * the default nonzero rule applies and the eyes are holes only because they are traced clockwise
 * while the head runs counterclockwise. Redrawing an eye in the other direction would fill it in.
 */
@Component({
  selector: 'ds-icon-discord',
  template:
    '<svg viewBox="0 0 16 16" class="h-full w-full" fill="currentColor" aria-hidden="true"><path d="M13.54 2.91a13 13 0 0 0-3.25-1l-.05.02c-.15.25-.3.57-.41.83a12 12 0 0 0-3.66 0 7 7 0 0 0-.41-.83l-.05-.03a13 13 0 0 0-3.26 1.01l-.02.02a13.5 13.5 0 0 0-2.36 9.1l.02.05c1.37 1 2.7 1.61 4 2.02l.05-.02q.46-.63.82-1.33a.05.05 0 0 0-.03-.07 9 9 0 0 1-1.25-.6.05.05 0 0 1 0-.08l.24-.2h.05a9.5 9.5 0 0 0 8.05 0h.05l.25.2a.05.05 0 0 1 0 .08 8 8 0 0 1-1.26.6l-.02.07q.36.69.81 1.33l.06.02c1.3-.4 2.63-1.02 4-2.02l.02-.04c.33-3.45-.56-6.45-2.36-9.1zm-8.2 7.31c-.78 0-1.43-.72-1.43-1.61S4.55 7 5.35 7s1.45.73 1.43 1.6c0 .9-.63 1.62-1.43 1.62m5.32 0c-.79 0-1.43-.72-1.43-1.61S9.86 7 10.66 7c.81 0 1.45.73 1.44 1.6 0 .9-.63 1.62-1.44 1.62"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconDiscordComponent extends DsIconBase {}
