// Written by scripts/icons.mjs from icons.json: change the table there.
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

/**
 * Person on a laptop screen with a speech bubble at the upper right, all in strokes 3.5 units
 * wide. The screen's outline is left open where the bubble sits. The viewBox starts at y 5, so
 * resetting that to 0 would move the drawing down.
 */
@Component({
  selector: 'ds-icon-laptop-with-person-and-speech-bubble',
  template:
    '<svg viewBox="0 5 48 48" class="h-full w-full" fill="currentColor" aria-hidden="true"><path fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="3.5" d="M25 14H11a4 4 0 0 0-4 4v22m34-13v13M3 46h42m-30-6v-2.5a6.5 6.5 0 0 1 6.5-6.5h1a6.5 6.5 0 0 1 6.5 6.5V40m-7-19.5a3.75 3.75 0 1 1 0 7.5 3.75 3.75 0 0 1 0-7.5M33 9h9a3 3 0 0 1 3 3v6a3 3 0 0 1-3 3h-4l-5 4v-4a3 3 0 0 1-3-3v-6a3 3 0 0 1 3-3"/></svg>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconLaptopWithPersonAndSpeechBubbleComponent extends DsIconBase {}
