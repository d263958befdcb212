// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Google's G in its four colours: blue for the right side and crossbar, then green at the bottom,
 * yellow at the left and red on top. Each path sets its own fill, so the root's currentColor and
 * the text colour have no effect.
 */
@Component({
  selector: 'ds-icon-google',
  template:
    '<svg viewBox="0 0 21 20" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="#4285F4" d="M20.18 10.23q0-1.08-.18-2.06h-9.5v3.9h5.43a4.7 4.7 0 0 1-2.03 3.04v2.54h3.27c1.91-1.76 3.01-4.35 3.01-7.42"/><path fill="#34A853" d="M10.5 20.08c2.72 0 5-.9 6.67-2.43L13.9 15.1a6.02 6.02 0 0 1-9.05-3.18H1.5v2.6a10.1 10.1 0 0 0 9 5.55"/><path fill="#FBBC05" d="M4.85 11.92a6 6 0 0 1 0-3.84v-2.6H1.5a10 10 0 0 0 0 9.04z"/><path fill="#EB4335" d="M10.5 3.93q2.25 0 3.86 1.5l2.89-2.88A9.7 9.7 0 0 0 10.5-.08c-3.94 0-7.34 2.26-9 5.56l3.35 2.6a6 6 0 0 1 5.65-4.15"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconGoogleComponent extends DsIconBase {}
